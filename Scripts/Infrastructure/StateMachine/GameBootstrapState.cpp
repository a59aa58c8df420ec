/*
 * Fills the shared window holder with the pre-level panel, the game panel and the final curtain,
 * sets up the cards, enables the scene and hands over to the choice of the game mode. Later states
 * read these windows from the holder, so they have to be there first.
 */
#include "Scripts/Infrastructure/StateMachine/GameBootstrapState.hpp"

#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/Infrastructure/StateMachine/GameChooseGameModeState.hpp"

namespace Game {

Task<> GameBootstrapState::Enter() {
  _audioService->ResetPopupFilter();
  SetProgressText("Preparing interface...");
  IGameUIHolder& windows = *_gameplayUiHolder;
  windows.PreLevelPanel = _iViewService->GetView<KestrowPreLevelPanel>(_container, ViewName::PreLevelPanel);
  // Awaited, so the rest of the set-up waits until this panel is ready.
  co_await windows.PreLevelPanel->Initialize();
  windows.GamePanel = _iViewService->GetView<KestrowGamePanel>(_container, ViewName::KestrowGamePanel);
  windows.FinalCurtain = _iViewService->GetView<FinalCurtainUI>(ViewName::FinalCurtain);
  _cardsService->Initialize();
  _sceneService->ComponentsProvider()->EnableScene();
  EnterState<GameChooseGameModeState>();
}

}  // namespace Game
