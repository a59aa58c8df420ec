/*
 * Passes subscriptions on to a component in the permanent scene, whose frame and physics callbacks
 * do the ticking. Initialize creates that component and must come before the first Add; while the
 * component exists, another call changes nothing.
 */
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerService.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline UpdateRunner {

void UpdateRunnerService::Initialize() {
  if (!_runner)
    _runner = World::Current().Scenes().Permanent().AddRoot("[UpdateRunner]").Add<UpdateRunnerComponent>();
}

// The way in for both Add overloads, so that a subscription made too early throws instead of being
// lost.
UpdateRunnerComponent& UpdateRunnerService::Runner() {
  if (!_runner) throw std::logic_error("the update runner ticks nobody before its Initialize");
  return *_runner;
}

void UpdateRunnerService::Add(IUpdatableState& subscriber) { Runner().UpdateActions.Add(subscriber); }
void UpdateRunnerService::Add(IFixedUpdatableState& subscriber) {
  Runner().FixedUpdateActions.Add(subscriber);
}

// At the program's end the runner may be gone before those it ticked.
void UpdateRunnerService::Remove(IUpdatableState& subscriber) {
  if (_runner) _runner->UpdateActions.Remove(subscriber);
}
void UpdateRunnerService::Remove(IFixedUpdatableState& subscriber) {
  if (_runner) _runner->FixedUpdateActions.Remove(subscriber);
}

}  // namespace Game::inline UpdateRunner
