#pragma once
#include "Features/BlockSelection/BlocksProbabilityConfig.hpp"
#include "Features/BlockSelection/DropProbability.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BlockSelection {

// Which rarities the next block card can have, in the order of the table.
class BlockProbabilityService : public DropProbability<BlockRarityType> {
 public:
  BlockProbabilityService()
      : BlockProbabilityService("BlockProbability", &BlocksProbabilityConfig::BaseWeights,
                                &BlocksProbabilityParams::KCoef) {}

  Weights GetProbability() const;

 protected:
  using Rows = OrderedMap<int, Weights> BlocksProbabilityConfig::*;
  using Coefficient = float BlocksProbabilityParams::*;
  BlockProbabilityService(const char* label, Rows rows, Coefficient k) : _label(label), _rows(rows), _k(k) {}

 private:
  Inject<IConfigService> _configs;
  Inject<ITowerPersistentDataService> _train;
  const char* _label;
  Rows _rows;
  Coefficient _k;
};

// The same for the card that costs an ad.
class PremiumBlockProbabilityService final : public BlockProbabilityService {
 public:
  PremiumBlockProbabilityService()
      : BlockProbabilityService("PremiumBlockProbability", &BlocksProbabilityConfig::PremiumBaseWeights,
                                &BlocksProbabilityParams::PremiumKCoef) {}
};

}  // namespace Game::inline BlockSelection
