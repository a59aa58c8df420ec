#pragma once
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Migrations {

// Boosters used to have levels of their own. Now the reactor has them.
class ReactorMigration final : public IMigration {
 public:
  std::string_view Version() const override { return "1.0.9"; }
  std::string_view Description() const override {
    return "Reactor: booster levels and compensation by reached level";
  }
  void Apply() override;

  // Adds the ability if it is missing, and lifts it to the level that boosters had at this level of the
  // player.
  static ReactorAbilityData& RaiseAbility(ReactorData& reactor, BoosterType type, int playerLevel,
                                          IConfigService& configs);

 private:
  Inject<IConfigService> _configs;
  Inject<IBoosterUnlockService> _boosters;
  Inject<IBattleProgress> _battle;
  Inject<ICommonProgress> _common;
  Inject<ReactorTokensCurrencyService> _tokens;
};

}  // namespace Game::inline Migrations
