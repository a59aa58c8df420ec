#pragma once
#include "Features/BlockSelection/BlocksProbabilityConfig.hpp"
#include "Features/BlockSelection/DropProbability.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BlockSelection {

// Which slots the next block card can have.
class BlockSlotLayoutProbabilityService : public DropProbability<BlockSlotLayoutType> {
 public:
  explicit BlockSlotLayoutProbabilityService(const char* label = "SlotLayoutProbability") : _label(label) {}

  Weights GetProbability(const std::vector<BlockSlotLayoutType>& available) const;

 private:
  Inject<IConfigService> _configs;
  const char* _label;
};

// The same for the card that costs an ad.
class PremiumBlockSlotLayoutProbabilityService final : public BlockSlotLayoutProbabilityService {
 public:
  PremiumBlockSlotLayoutProbabilityService()
      : BlockSlotLayoutProbabilityService("PremiumSlotLayoutProbability") {}
};

}  // namespace Game::inline BlockSelection
