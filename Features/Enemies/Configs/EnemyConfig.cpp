/*
 * Loads the list of kinds from the "Enemies" settings and finds a kind's row by linear search,
 * where the first match wins.
 */
#include "Features/Enemies/Configs/EnemyConfig.hpp"

#include "Engine/Data/Settings.hpp"

namespace Game::inline Enemies {

const EnemyConfig* EnemyConfigList::GetConfig(EnemyBalanceType type) const {
  auto found = std::ranges::find(Enemies, type, &EnemyConfig::EnemyType);
  return found != Enemies.end() ? &*found : nullptr;
}

EnemyConfigList EnemyConfigList::Load() { return LoadSettings<EnemyConfigList>("Enemies"); }

}  // namespace Game::inline Enemies
