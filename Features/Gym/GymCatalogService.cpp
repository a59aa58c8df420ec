/*
 * Turns configs into the flat lists of enemies and bosses that the sandbox offers. Each list is
 * filled on first use and kept, with pointers into configs that live as long as the service.
 * Boosters skip the lists and go straight to the activator of the run.
 */
#include "Features/Gym/GymCatalogService.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/BoosterButton/IBoosterActivator.hpp"

namespace Game::inline Gym {

const std::vector<GymEnemy>& GymCatalogService::Enemies() {
  if (!_enemies.empty()) return _enemies;
  for (const EnemyConfig& config : _enemyConfigList.Enemies) {
    const std::string name = EnumName(config.EnemyType);
    // The common look comes first, and its empty SkinId is what marks it.
    _enemies.push_back({name + " · " + COMMON_GROUP, name, COMMON_GROUP, &config, ""});
    for (const FactionSkin& skin : _factionSkinsConfig.Skins) {
      // A skin without an Id would pass for the common look, so it is left out, as are those
      // without any pictures listed.
      if (skin.EnemyType != config.EnemyType || skin.Id.empty() || skin.Skins.empty()) continue;
      const std::string faction = EnumName(skin.Faction);
      _enemies.push_back({name + " · " + faction + " · " + skin.Id, name, faction, &config, skin.Id});
    }
  }
  return _enemies;
}

const std::vector<GymBoss>& GymCatalogService::Bosses() {
  if (!_bosses.empty()) return _bosses;
  for (const LocationConfig* location : _levelSequenceService->Locations()) {
    if (location->Boss.empty()) continue;
    // Bosses are merged by name. One that appears in locations A, B and A again becomes a single
    // entry with the group A and the locations A and B.
    auto boss = std::ranges::find(_bosses, location->Boss, &GymBoss::Name);
    if (boss == _bosses.end())
      boss = _bosses.insert(boss, {std::string(GymBoss::KEY_PREFIX) + location->Boss,
                                   location->Boss,
                                   location->DisplayName,
                                   {},
                                   &_bossConfigs.Get(location->Boss)});
    if (std::ranges::count(boss->Locations, location->DisplayName) == 0)
      boss->Locations.push_back(location->DisplayName);
  }
  return _bosses;
}

void GymBoosterService::Activate(BoosterType type) { InGame<IBoosterActivator>()->Activate(type); }

}  // namespace Game::inline Gym
