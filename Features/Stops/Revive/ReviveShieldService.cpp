/*
 * Protects the tower for a number of seconds by making it invulnerable and activating its shield
 * for the same time, with the number of its blocks. Without a tower the call does nothing.
 */
#include "Features/Stops/Revive/ReviveShieldService.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Health/TowerShield.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Stops {

void ReviveShieldService::Activate(float seconds) {
  Tower* tower = _towerHolder->Tower.Get();
  if (!tower) return;
  tower->TowerHealthable->DamageComponent().Invulnerability().StartInvulnerability(seconds);
  tower->TowerShield->Activate(int(tower->Blocks->List.size()), seconds);
}

}  // namespace Game::inline Stops
