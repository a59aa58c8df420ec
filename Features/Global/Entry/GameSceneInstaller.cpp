/*
 * Fills the container of the game scene and builds the scene's first objects. Install lets each
 * feature bind what it needs in the scene, then binds the scene service, the state machine and the
 * hook that confirms its initialisation. Build makes a root with two children, one for the level
 * and one for the damage numbers, and hands the level to the components provider.
 */
#include "Features/Global/Entry/GameSceneInstaller.hpp"

#include "Features/Battle/BattleInstaller.hpp"
#include "Features/Buffs/BuffsInstaller.hpp"
#include "Features/Cards/CardsInstaller.hpp"
#include "Features/Enemies/EnemiesInstaller.hpp"
#include "Features/Global/Entry/KestrowStateMachineInitializedConfirmation.hpp"
#include "Features/Gym/GymService.hpp"
#include "Features/Infrastructure/DamageNumbers/DamageNumbersUI.hpp"
#include "Features/LevelHud/LevelHudInstaller.hpp"
#include "Features/Levels/LevelsInstaller.hpp"
#include "Features/Pages/PagesInstaller.hpp"
#include "Features/Passengers/PassengersInstaller.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "Features/Rewards/RewardsInstaller.hpp"
#include "Features/Shop/ShopInstaller.hpp"
#include "Features/Stops/Revive/ReviveInstaller.hpp"
#include "Features/Stops/Stage/StagesInstaller.hpp"
#include "Features/Weapons/WeaponsInstaller.hpp"
#include "Scripts/Features/Panels/PanelsInstaller.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"

namespace Game::inline Global {

// Eager services are made, and the initialise hooks are called, in this order.
void GameSceneInstaller::Install(Container& container) {
  // Moving a line here also moves its feature's eager services and hooks, so a feature that relies
  // on another at that moment has to come after it.
  TowerInstaller::InstallGameScene(container);
  PassengersInstaller::InstallGameScene(container);
  LevelsInstaller::InstallGameScene(container);
  WeaponsInstaller::InstallGameScene(container);
  RewardsInstaller::InstallGameScene(container);
  CardsInstaller::InstallGameScene(container);
  EnemiesInstaller::InstallGameScene(container);
  StagesInstaller::InstallGameScene(container);
  BattleInstaller::InstallGameScene(container);
  BuffsInstaller::InstallGameScene(container);
  LevelHudInstaller::InstallGameScene(container);
  PagesInstaller::InstallGameScene(container);
  PanelsInstaller::InstallGameScene(container);
  ReviveInstaller::InstallGameScene(container);
  ShopInstaller::InstallGameScene(container);
  GymInstaller::InstallGameScene(container);
  container.Bind<SceneService<KestrowGameSceneComponentsProvider>,
                 ISceneService<KestrowGameSceneComponentsProvider>>();

  // Eager, so it is made even if nothing asks for it, and after the eager services of the features
  // above.
  container.BindEager<GameStateMachine>();
  // A hook bound after this one would run when the machine has already been told that all is
  // ready.
  container.Bind<KestrowStateMachineInitializedConfirmation, IInitializable>();
}

// Inactive until the game's machine has made its windows.
void GameSceneInstaller::Build(Engine::Scene& scene) {
  SceneObject& root = scene.AddRoot("Game");
  root.SetActive(false);
  SceneObject& level = root.AddChild("Level");
  // Root is the child, not the scene's root, so what is placed under it stays apart from the
  // numbers.
  root.Add<KestrowGameSceneComponentsProvider>().Root = level;
  root.AddChild("Numbers").Add<DamageNumbersUI>();
}

}  // namespace Game::inline Global
