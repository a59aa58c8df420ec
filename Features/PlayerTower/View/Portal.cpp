/*
 * Plays the opening or closing clip of a portal and then destroys its object.
 */
#include "Features/PlayerTower/View/Portal.hpp"

#include "Engine/Scene/SceneObject.hpp"

namespace Game::inline PlayerTower {

void Portal::OpenPortal(bool isStart, IAudioService* audioService) {
  if (isStart && audioService) audioService->PlaySound(UISoundType::Portal);
  Run(Play(isStart ? "open" : "close"), "A portal");
}

// Takes the name by value, as the coroutine still needs it after OpenPortal returns.
Task<> Portal::Play(std::string clip) {
  co_await _animation->Play(clip);
  Object().Destroy();
}

}  // namespace Game::inline PlayerTower
