/*
 * Runs the sandbox inside the game scene, without that scene's own state machine. Enter keeps the
 * loading routine in a member; Load brings up the scene, its panel and a level, then StartSession
 * creates the player and starts the session. Exit ends the loading wherever it stands and takes
 * the scene down again. _hasScene tells it whether there is anything to take down.
 */
#include "Scripts/Infrastructure/StateMachine/GymGameState.hpp"

#include "Features/Aim/TapAimService.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Global/Entry/GameSceneInstaller.hpp"
#include "Features/Gym/GymService.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/ICleanUpService.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "packages/builds/BuildEnvironmentConfig.hpp"

namespace Game {

Task<> GymGameState::Enter() {
  // Outside development builds the sandbox passes on to the normal game before it has loaded
  // anything.
  if (!BuildEnvironmentConfig::Instance().IsDevelopment()) co_return EnterState<ClassicGameState>();
  // Kept in _loading so that Exit can end it in the middle of a wait.
  co_await (_loading = Load());
}

Task<> GymGameState::Load() {
  co_await Announce("Loading the sandbox...");
  _sceneLoader->Define(SceneNames::GameScene, GameSceneInstaller::Scene());
  co_await _sceneLoader->LoadSceneFromAssets(SceneNames::GameScene);
  // Set only after the load has succeeded, and before the scene is changed, so that Exit undoes
  // even a half-finished setup.
  _hasScene = true;

  Container& scene = *Container::Game();
  scene.Get<ILevelContext>().IsSandbox = true;
  scene.Get<ILevelFinishProgressHandler>().ResetProgress();  // of an unfinished run
  scene.Get<IEnemyDropCurrency>().SetEnabled(false);
  ShowTapArea(scene);
  scene.Get<ISceneService<KestrowGameSceneComponentsProvider>>().ComponentsProvider()->EnableScene();
  // The level has to exist before StartSession, which dereferences CurrentLevel.
  co_await scene.Get<ILevelFactory>().CreateLevel(scene.Get<IGeneralProgressService>().LevelShowNumber());
  StartSession(scene);
}

void GymGameState::ShowTapArea(Container& scene) {
  auto* panel = _viewService->GetView<KestrowGamePanel>(scene, ViewName::KestrowGamePanel);
  scene.Get<IGameUIHolder>().GamePanel = panel;
  scene.Get<CountersPanelController>().OverrideCounters(ViewName::KestrowGamePanel, {});
  panel->ShowOnlyTapArea();
}

void GymGameState::StartSession(Container& scene) {
  scene.Get<IPlayerOnTowerService>().CreateNew();
  scene.Get<TowerLevelingStatsApplier>().ApplyAllBeforeStart();
  // False, since there is no lobby to glide from: the camera is put in place at once.
  ShowRoad(scene.Get<CameraFollowService>(), *scene.Get<ILevelContext>().CurrentLevel, false);
  auto& aim = scene.Get<TapAimService>();
  aim.Initialize();
  // Exit has the matching Unsubscribe, which comes before the scene is unloaded and the service
  // goes with it.
  _updateRunnerService->Subscribe(aim);
  TellRunListeners(&IRunListener::RunStarted);
  auto& gym = scene.Get<GymService>();
  gym.PlaceTowerAtStart();
  gym.StartSession();
}

// Without its scene the sandbox has touched nothing, and a saved run stays.
void GymGameState::Exit() {
  // First, so that Load can't go on building while the rest is taken down.
  _loading.End();
  // The exchange also makes a second Exit harmless, which can come because StopMachine leaves the
  // state active.
  if (!std::exchange(_hasScene, false)) return;
  Container& scene = *Container::Game();
  scene.Get<GymService>().EndSession();
  scene.Get<CameraFollowService>().SetCustomYOffset(0);
  _updateRunnerService->Unsubscribe(scene.Get<TapAimService>());
  scene.Get<ICleanUpService>().CleanUp();
  scene.Get<ILevelFinishProgressHandler>().ResetProgress();
  scene.Get<ITowerPersistentDataService>().ClearProgress();
  _windowRegistry->CloseAll();
  _viewService->DestroyView(ViewName::KestrowGamePanel);
  // Exit can't wait, so the unloading goes on as a flow of the machine.
  StartFlow(_sceneLoader->UnloadSceneFromCached(SceneNames::GameScene), "Unloading the sandbox");
}

}  // namespace Game
