#pragma once

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BoosterButton {

class BoosterUnlockService final : public IBoosterUnlockService {
 public:
  std::vector<BoosterType> UnlockedBoosters() override {
    return _configs->Get<BoosterBalanceConfig>().GetDefaultBoosters();
  }
  bool IsUnlocked(BoosterType type) override { return Contains(UnlockedBoosters(), type); }

 private:
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline BoosterButton
