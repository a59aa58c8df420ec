#include "Features/Stops/Revive/ReviveShieldService.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Stops {

void ReviveShieldService::Activate(float seconds) {
  if (!_towerHolder->Tower) return;
  _towerHolder->Tower->TowerHealthable->DamageComponent().Invulnerability().StartInvulnerability(seconds);
}

}  // namespace Game::inline Stops
