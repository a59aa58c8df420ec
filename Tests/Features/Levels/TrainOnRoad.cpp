/*
 * Builds the game's services around a train on a road and lets the caller step a battle frame by
 * frame. The constructor installs the services, opens the game scene, initializes what the scene
 * needs and runs frames until the level has loaded, each step building on the one before. Raiders
 * are kept in one list, which AddRaider fills and FightOneFrame walks, so movement, strikes and
 * the guns' targets share one source.
 */
#include "Tests/Features/Levels/TrainOnRoad.hpp"

#include "Features/Global/Entry/GameSceneInstaller.hpp"
#include "Features/Global/Entry/ProjectInstaller.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"

namespace Game {

TrainOnRoad::TrainOnRoad(int level) {
  SetupGameLayers(world.Physics());
  // These three are members of this object and are bound before the installer runs, so that the
  // services it sets up can find them.
  project.BindExisting(preferences);
  project.BindExisting(audio);
  project.BindExisting(input);
  ProjectInstaller::Install(project);
  GameSceneInstaller::Install(game);
  Container::SetGame(&game);

  Scene& scene = world.Scenes().Open(SceneNames::GameScene, &game);
  GameSceneInstaller::Build(scene);
  scene.Roots().front()->SetActive(true);
  Get<Mirvex>().init();
  Get<IUpdateRunnerService>().Initialize();
  Get<ICameraService>().Initialize();
  Get<ILocalSaveService>().Initialize();
  for (IInitializable* service : project.All<IInitializable>()) service->Initialize();

  // Loading takes any number of frames. Time stands meanwhile, so that one seed gives one battle.
  world.Clock().SetTimeScale(0);
  Task<LevelData*> task = Get<ILevelFactory>().CreateLevel(level);
  while (!task.IsOver()) world.Frame();
  world.Clock().SetTimeScale(1);
  world.Clock().ForgiveNextFrame();
}

// The scene ends while its services are still there.
TrainOnRoad::~TrainOnRoad() {
  world.Scenes().Close();
  Container::SetGame(nullptr);
}

Tower& TrainOnRoad::Train() { return *Get<ITowerHolder>().Tower; }

void TrainOnRoad::SetTrain(Tower& train) { Get<ITowerHolder>().Tower = train; }

float TrainOnRoad::TrainHealth() { return Train().TowerHealthable->HealthComponent().Health(); }

void TrainOnRoad::AddWagon(int id) {
  const BlockCachedConfig& wagon = *Get<IBlockConfigService>().GetBlockConfigByID(id);
  Get<TowerBuilderService>().CreateNewBlock(Train(), wagon, false);
}

MovableEnemy& TrainOnRoad::AddRaider(EnemyBalanceType type, float x, RoadType road, float speed) {
  EnemyCreateData data{.SpawnXPos = x};
  data.SpawnData.enemyType = type;
  data.SpawnData.roadType = road;
  data.SpawnData.speed = speed;
  MovableEnemy& raider = *Get<IEnemyFactory>().Create(data);
  // Each further raider on a road gets a lower order: the first raider of all gets the road's own,
  // the third its road's minus 2. Destroyed raiders stay in the list as empty refs, so the size
  // keeps growing and no two raiders on one road share an order.
  int order = OrderInLayerConstants::GetRoadSortingOrder(int(raider.RoadType)) - int(raiders.size());
  raider.Object().Get<SortingGroupComponent>().SetSortingOrder(order);
  return *raiders.emplace_back(raider);
}

// Counts 60 frames to the second and drops the fraction, so 0.5 s is 30 frames. The guns' attack
// flow is still on afterwards.
void TrainOnRoad::Fight(float seconds) {
  Get<IWeaponsRuntimeController>().StartAttackFlow();
  for (int frame = 0; frame < int(seconds * 60); ++frame) FightOneFrame();
}

void TrainOnRoad::FightOneFrame() {
  AttackList train;
  // With a dead train the list stays empty: raiders still move and check, but have nothing to
  // strike.
  if (Train().TowerHealthable->IsAlive()) train = {*Train().TowerHealthable};
  Targets alive;
  for (const Ref<MovableEnemy>& raider : raiders) {
    if (!raider) continue;
    raider->Move();
    if (world.Clock().Frame() % 3 == 0) raider->AttackCheck(train);
    // Asked after the move and the strike, so that the guns are given the raiders as this frame
    // leaves them.
    if (raider->IsAlive()) alive.push_back(raider);
  }
  Get<IWeaponsRuntimeController>().UpdateAvailableTargets(alive);
  world.Frame();
}

}  // namespace Game
