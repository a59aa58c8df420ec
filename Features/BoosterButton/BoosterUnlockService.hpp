#pragma once
#include <algorithm>

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BoosterButton {

class BoosterUnlockService final : public IBoosterUnlockService {
 public:
  std::vector<BoosterType> UnlockedBoosters() override {
    return _configs->Get<BoosterBalanceConfig>().GetDefaultBoosters();
  }
  bool IsUnlocked(BoosterType type) override {
    std::vector<BoosterType> types = UnlockedBoosters();
    return std::find(types.begin(), types.end(), type) != types.end();
  }

 private:
  Inject<IConfigService> _configs;
};

}  // namespace Game::inline BoosterButton
