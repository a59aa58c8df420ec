/*
 * Collects base weights for the layouts on offer and lets the base class balance them by their
 * past drops.
 */
#include "Features/BlockSelection/BlockSlotLayoutProbabilityService.hpp"

namespace Game::inline BlockSelection {
namespace {

constexpr float FallbackWeight = 20;  // of a layout that the table doesn't name

}  // namespace

BlockSlotLayoutProbabilityService::Weights BlockSlotLayoutProbabilityService::GetProbability(
    const std::vector<BlockSlotLayoutType>& available) const {
  const BlocksProbabilityConfig& config = _configs->Get<BlocksProbabilityConfig>();
  Weights base;
  int drops = 0;
  for (BlockSlotLayoutType layout : available) {
    const float* weight = config.SlotTypeWeights.Find(layout);
    base[layout] = weight ? *weight : FallbackWeight;
    // Drops of layouts not on offer stay out of the total. A layout listed twice would keep one
    // weight but count its drops twice, so each should come once.
    drops += Drops(layout);
  }
  float k = config.BlocksProbabilityParams.SlotTypeKCoef;
  return Balance(
      base, drops, k, _label,
      FillText("  Available: {0}  |  K: {1}  |  Drops among available: {2}", available.size(), k, drops));
}

}  // namespace Game::inline BlockSelection
