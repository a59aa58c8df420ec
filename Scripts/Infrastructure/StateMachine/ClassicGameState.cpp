/*
 * Brings up the game's scene and starts the game's own state machine in it; leaving the state
 * takes both down. Load notes in _hasScene that the scene stands, and Exit reads this to know how
 * much there is to undo.
 */
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"

#include "Features/Global/Entry/GameSceneInstaller.hpp"
#include "Scripts/Infrastructure/StateMachine/GameBootstrapState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameOnlyCleanupState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"

namespace Game {

// Kept in a member so that Exit can end the loading while Enter still waits for it.
Task<> ClassicGameState::Enter() { co_await (_loading = Load()); }

Task<> ClassicGameState::Load() {
  co_await Announce("Loading game scene...");
  _sceneLoader->Define(SceneNames::GameScene, GameSceneInstaller::Scene());
  co_await _sceneLoader->LoadSceneFromAssets(SceneNames::GameScene);
  _hasScene = true;
  co_await Until([this] {
    class GameStateMachine* machine = _gameModesService->GameStateMachine();
    return machine && machine->Initialized();
  });
  GameStateMachine& game = *_gameModesService->GameStateMachine();
  // The machine gets its new token before it enters a state.
  game.SetupNewToken();
  game.EnterState<GameBootstrapState>();
  TryToUnloadLoadingScene();
}

// Undoes what has been done so far: the state may be left while its scene loads.
void ClassicGameState::Exit() {
  _loading.End();
  // Nothing below applies before the scene has loaded. The exchange also makes a second Exit stop
  // here.
  if (!std::exchange(_hasScene, false)) return;
  GameStateMachine& game = *_gameModesService->GameStateMachine();
  // The cleanup is entered before the machine stops and while the scene still stands.
  if (game.ActiveState()) game.EnterState<GameOnlyCleanupState>();
  game.StopMachine();
  _windowRegistry->CloseAll();
  ClosePanels();
  _audioService->ResetPopupFilter();
  // Exit can't wait, so the unloading runs on by itself.
  StartFlow(_sceneLoader->UnloadSceneFromCached(SceneNames::GameScene), "Unloading the game's scene");
}

void ClassicGameState::ClosePanels() {
  _iViewService->DestroyView(ViewName::PreLevelPanel);
  _iViewService->DestroyView(ViewName::KestrowGamePanel);
}

void ClassicGameState::TryToUnloadLoadingScene() {
  // The loading scene is there the first time only, and UnloadScene throws for a scene that isn't
  // open.
  if (_sceneLoader->HasActiveScene(SceneNames::LoadingScene))
    _sceneLoader->UnloadScene(SceneNames::LoadingScene);
}

}  // namespace Game
