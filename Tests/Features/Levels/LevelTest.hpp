/*
 * Sets up a playable first level for tests, with the real installers and services but no windows.
 * The constructor binds everything into one container, makes that container the global one, opens
 * the game scene, initializes the services and then runs frames until the level has been created.
 * A test derived from it therefore starts with the train in place and reaches services through
 * Get. Preferences are kept in memory, so nothing is carried from one test to the next.
 */
#pragma once
#include "Features/Enemies/EnemiesInstaller.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Levels/CleanUpService.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/LevelData.hpp"
#include "Features/Levels/LevelFinishProgressHandler.hpp"
#include "Features/Levels/LevelFrameInstaller.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/WeaponsInstaller.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {

// A train on the road, without windows.
struct LevelTest : testing::Test {
  LevelTest() {
    SetupGameLayers(world.Physics());
    container.BindExisting<Preferences>(preferences);
    WorldServicesInstaller::Install(container);
    ProgressInstaller::Install(container);
    GeneralServicesInstaller::Install(container);
    TowerInstaller::Install(container);
    LevelFrameInstaller::Install(container);
    WeaponsInstaller::Install(container);
    container.Bind<CleanUpService, ICleanUpService>();
    container.Bind<GameplayHolderService, ITowerHolder, ILevelContext, IGameUIHolder, ILevelAudioContext,
                   ILevelSessionState>();
    container.Bind<LevelFinishProgressHandler, ILevelFinishProgressHandler>();
    container.Bind<SceneService<KestrowGameSceneComponentsProvider>,
                   ISceneService<KestrowGameSceneComponentsProvider>>();
    TowerInstaller::InstallGameScene(container);
    LevelFrameInstaller::InstallGameScene(container);
    WeaponsInstaller::InstallGameScene(container);
    EnemiesInstaller::InstallGameScene(container);
    // Made global before the scene is opened and objects are added, so that code asking for the
    // game's container finds this one from the start.
    Container::SetGame(&container);

    SceneObject& root = world.Scenes().Open(SceneNames::GameScene, &container).AddRoot("Game");
    root.Add<KestrowGameSceneComponentsProvider>().Root = root.AddChild("Level");
    Get<Mirvex>().init();
    Get<ICameraService>().Initialize();
    Get<ILocalSaveService>().Initialize();
    // Backend, camera and saves have been started by hand just above, so the services in this loop
    // can already rely on them.
    for (IInitializable* service : container.All<IInitializable>()) service->Initialize();
    // Creation is a task that goes on over several frames, and nothing advances it but these
    // calls. There is no limit on their number, so a task that never ends would hang the test.
    Task<LevelData*> level = Get<ILevelFactory>().CreateLevel(1);
    while (!level.IsOver()) world.Frame();
  }
  // The global pointer is cleared before the members are destroyed, or it would go on pointing to
  // a dead container.
  ~LevelTest() override { Container::SetGame(nullptr); }

  template <class T>
  T& Get() {
    return container.Get<T>();
  }
  // Needs a tower in the holder, as the pointer is followed without a check.
  Tower& Train() { return *Get<ITowerHolder>().Tower; }
  float TrainHealth() { return Train().TowerHealthable->HealthComponent().Health(); }

  ConsoleRecorder console;
  World world;
  Preferences preferences{Preferences::InMemory};
  // Declared last and so destroyed first, while the world, the preferences and the console
  // recorder still exist for the services.
  Container container{"level"};
};

}  // namespace Game
