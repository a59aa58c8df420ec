/*
 * Waits for the pictures of the figures and hides the final curtain, then enters the classic game.
 * The group stays in a member after that.
 */
#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"

namespace Game {

Task<> WarmupState::Enter() {
  co_await Announce("Warming up graphics...");
  _figures = PictureGroup("figures");
  co_await _figures.Loaded();
  _iViewService->GetView<FinalCurtainUI>(ViewName::FinalCurtain)->HideImmediately();
  EnterState<ClassicGameState>();
}

}  // namespace Game
