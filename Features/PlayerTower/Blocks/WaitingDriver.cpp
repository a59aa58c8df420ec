/*
 * Animates the dressed figure and looks each frame whether the fighting hero is on the tower, to
 * destroy itself then; without the service it stays.
 */
#include "Features/PlayerTower/Blocks/WaitingDriver.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"

namespace Game::inline PlayerTower {

void WaitingDriver::OnDressed(SceneObject& figure) {
  figure.Add<Animator>("crew");
  KeepFromFlashing(Object());
}

void WaitingDriver::EveryFrame() {
  if (_hero && _hero->CurrentMainPlayerOnTower) Object().Destroy();
}

}  // namespace Game::inline PlayerTower
