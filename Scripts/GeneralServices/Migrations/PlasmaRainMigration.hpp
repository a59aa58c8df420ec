/*
 * Declares the reactor compensation for a single booster, which depends on whether it is unlocked
 * and on the level the player has reached. The amounts come from the configs, and the result goes
 * into the common progress.
 */
#pragma once
#include "Features/BoosterButton/IBoosterUnlockService.hpp"
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Migrations {

// Plasma rain came into the reactor later than the others.
class PlasmaRainMigration final : public IMigration {
 public:
  // Later than the 1.0.9 of ReactorMigration, which skips the plasma rain cards and leaves them to
  // this one.
  std::string_view Version() const override { return "1.1.2"; }
  std::string_view Description() const override {
    return "Reactor: PlasmaRain level and card compensation by reached level";
  }
  void Apply() override;

 private:
  Inject<IConfigService> _configs;
  Inject<IBoosterUnlockService> _boosters;
  Inject<IBattleProgress> _battle;
  Inject<ICommonProgress> _common;
};

}  // namespace Game::inline Migrations
