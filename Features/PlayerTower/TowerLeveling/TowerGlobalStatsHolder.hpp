/*
 * Puts the bonuses from train upgrades and hero skins behind one set of getters. Nothing is stored
 * here: each call asks the leveling or skin service again, so a purchase shows at once.
 */
#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"

namespace Game::inline PlayerTower {

// The bonuses that the player brings into each run, in percent.
class TowerGlobalStatsHolder {
 public:
  float HealthPercent() const { return _leveling->GetStatTotalPercent(TowerStatType::Health); }
  float DefPercent() const { return _leveling->GetStatTotalPercent(TowerStatType::Defense); }
  float DamagePercent() const { return _leveling->GetStatTotalPercent(TowerStatType::Attack); }
  // Skin bonuses are kept apart from the upgrade percents, so the caller decides how to combine
  // them.
  float SkinHealthPercent() const { return _skins->OwnedHealthBonusPercent(); }
  float SkinDamagePercent() const { return _skins->OwnedDamageBonusPercent(); }

 private:
  Inject<ITowerLevelingService> _leveling;
  Inject<IHeroSkinService> _skins;
};

}  // namespace Game::inline PlayerTower
