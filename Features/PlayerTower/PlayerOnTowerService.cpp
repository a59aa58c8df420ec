/*
 * Keeps the hero known here and the one known to the tower's portal the same. CreateNew destroys
 * the present hero before it asks for another, and both ways of boarding end in Keep.
 */
#include "Features/PlayerTower/PlayerOnTowerService.hpp"

#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/PortalHandleComponent.hpp"

namespace Game::inline PlayerTower {

void PlayerOnTowerService::CreateNew() {
  if (!_passengerService) return;
  // The hero of an earlier train ends with it.
  if (CurrentMainPlayerOnTower && !CurrentMainPlayerOnTower->Object().IsBeingDestroyed())
    _passengerService->DestroyPassenger(CurrentMainPlayerOnTower->PassengerRuntimeData);
  if (auto* hero = _passengerService->CreateMainPlayer()) Keep(*hero);
}

void PlayerOnTowerService::Keep(BlockPassengerView& hero) {
  // Gives null for a view of another type, and then the portal has no hero either.
  CurrentMainPlayerOnTower = dynamic_cast<MainPlayerOnTower*>(&hero);
  _towerHolder->Tower->PortalHandle->MainPlayerOnTower = CurrentMainPlayerOnTower;
}

}  // namespace Game::inline PlayerTower
