#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"

namespace Game {

Task<> WarmupState::Enter() {
  co_await Announce("Warming up graphics...");
  _figures = PictureGroup("figures");
  _arsenal = PictureGroup("arsenal");
  co_await All(_figures.Loaded(), _arsenal.Loaded());
  _iViewService->GetView<FinalCurtainUI>(ViewName::FinalCurtain)->HideImmediately();
  EnterState<ClassicGameState>();
}

}  // namespace Game
