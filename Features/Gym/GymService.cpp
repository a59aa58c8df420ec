/*
 * Runs the sandbox session in the game's scene: it starts and ends the controller and the panel,
 * changes the train through the game's own services and hands work on targets to the controller. A
 * session is on exactly as long as the controller exists, so calls about targets check for it
 * first. Additions to the train pass a refusal check, then go to the service concerned, and
 * OnTrainChanged tells the listeners. A reset tears the tower down like the end of a run and
 * builds a new one, after which ReadyTrain ties health, god mode and hero fire to it again.
 */
#include "Features/Gym/GymService.hpp"

#include "Engine/Scene/Template.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Gym/GymPresetService.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Levels/TowerFactory.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Features/Gym/GymPanel.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline Gym {
namespace {

constexpr float StartDistance = 15;   // units from the station, which would hide the road
constexpr float GroundMargin = 0.8f;  // units that are seen under the lower road
constexpr int PanelOrder = 500;       // over the game's interface, under the debug menu

}  // namespace

void GymInstaller::Install(Container& container) {
  container.Bind<GymCatalogService>();
  container.Bind<GymBoosterService>();
  container.Bind<GymPresetService>();
}

// These two live with the game's scene, while the presets are bound in the other step. That's why
// the preset service holds the gym as InGame and not as Inject.
void GymInstaller::InstallGameScene(Container& container) {
  container.Bind<GymBuffs>();
  container.Bind<GymService>();
}

// ---- the session

void GymService::PlaceTowerAtStart() {
  Train().Object().Move({StartDistance, 0});
  _cameraFollowService->ForceUpdateCameraPosition();
}

void GymService::StartSession() {
  _heroFireEnabled = true, _godMode = false;
  // The follow's offset is taken out, so that FitCameraAbove can work out a new one from a fixed
  // base: a camera at 3 with an offset of -1 gives 4.
  _cameraBaseY = _cameraService->CurrentPos().y - _cameraFollowService->CurrentYOffset;
  // Makes this the current container while the controller and the panel are created.
  Container::Scope scope(&_container);
  _controller = std::make_unique<GymController>();
  // Connected before Enter, so that an attack flow that starts during it already reaches the
  // hero's weapon.
  _controller->OnAttackFlowStarted.Always([this] { ApplyHeroFire(); });
  _controller->Enter(std::make_shared<StageData>());
  ReadyTrain();
  _panelObject = Instantiate({"GymPanel", [](SceneObject&) {}}, {.InScene = &Train().Object().GetScene()});
  AddCanvas(*_panelObject, "canvas", CanvasKind::Overlay, PanelOrder).Object().Add<GymPanel>();
}

void GymService::EndSession() {
  // The panel goes first, while the controller is still there. Resetting the controller turns
  // IsActive false, which makes spawns that still wait for pictures give up. The checks allow for
  // a session that never started.
  if (_panelObject) _panelObject->Destroy();
  if (_controller) _controller->Exit();
  _controller.reset();
  _catalog->ReleasePictures();
}

void GymService::ExitToClassic() { Run(LeaveSoon(), "Leaving the sandbox"); }

Task<> GymService::LeaveSoon() {
  co_await NextFrame();
  // Asked again after the wait, since the session may have ended by other means within that frame.
  if (IsActive()) _container.Get<MainStateMachine>().EnterState<ClassicGameState>();
}

// Finds the camera height at which the lowest visible point of the road sits at the given fraction
// of the screen. With a half height of 5, a lowest point of -3 and a fraction of 0.4, that is -3 +
// 5 * 0.2 = -2; from a base of 1 the offset becomes -3. With a fraction of 0 it would be +1, which
// is capped to 0, so the camera is lowered but not raised.
void GymService::FitCameraAbove(float bottomScreenFraction) {
  if (!IsActive()) return;
  const float halfHeight = _cameraService->MainCamera().View().Size().y / 2;
  const float lowest =
      _levelContext->CurrentLevel->roads->GetRoadByType(RoadType::Lower).TopYPoint - GroundMargin;
  _cameraFollowService->SetCustomYOffset(
      std::min(0.0f, lowest + halfHeight * (1 - 2 * bottomScreenFraction) - _cameraBaseY));
}

// ---- what the train is made of

int GymService::MaxWagons() const { return int(Train().blockRoots.size()); }

int GymService::GetInstalledWeaponCount(BlockWeaponType type) const {
  return int(std::ranges::count(_train->GetAllBlockWeapons(), type, &BlockWeaponData::BlockWeaponType));
}

int GymService::GetSeatedCount(const PassengerConfig& config) const {
  return int(std::ranges::count_if(_train->GetCurrentPassengers(false), [&](const auto& seated) {
    return seated->passengerConfigId == config.Id;
  }));
}

GymRefusal GymService::TryAddWagon(const BlockCachedConfig& config) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  if (WagonsCount() >= MaxWagons()) return fmt::format("No room: all {} wagons are taken", MaxWagons());
  _towerBuilderService->CreateNewBlock(Train(), config, false);
  OnTrainChanged();
  return {};
}

GymRefusal GymService::TryAddWeapon(BlockWeaponType type, int evoIndex) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  // Checked before the evolution is touched, so a refusal for lack of room leaves the mounted guns
  // as they were.
  if (FreeWeaponSlots() == 0) return "No free gun slot";
  evoIndex = std::clamp(evoIndex, 0, MaxWeaponEvo);
  // The evolution belongs to the kind, not to one gun. When it changes, the guns of that kind
  // already mounted are detached and built again from their data, so that they match the new one;
  // when it's the same, they stay in place.
  if (evoIndex != GetWeaponEvo(type)) {
    _blockWeaponEvoService->SetEvoLevelIndex(type, evoIndex);
    for (const auto& gun : _train->GetAllBlockWeapons()) {
      if (gun->BlockWeaponType != type) continue;
      _container.Get<ITowerViewService>().DetachFromTower(_train->GetExistingSlotAddress(*gun));
      _blockWeaponService->CreateExistingBlockWeapon(gun);
    }
  }
  const bool isMounted = _blockWeaponService->CreateNewBlockWeaponAndAttach(type) != nullptr;
  // Told even when the new gun failed, since the evolution of the others may have changed.
  OnTrainChanged();
  return isMounted ? GymRefusal() : "The gun can't be built";
}

GymRefusal GymService::TryAddPassenger(const IPassengerHolder::Entry& config) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  if (FreePassengerSeats() == 0) return "No free seat";
  // The hero's own config is turned away before the service is asked, as the train has its hero
  // already. The reason given depends on the passenger's type.
  if (config == _passengerHolder->MainHeroConfig() || !_passengerService->CreateNewPassenger(config))
    return config->ConfigData->passengerType == PassengerType::mysterious ? "Nobody on board to copy"
                                                                          : "This passenger can't board";
  if (_controller) _controller->ReassertAttackFlow();  // in a run nobody boards during a battle
  OnTrainChanged();
  return {};
}

void GymService::ResetPassengers() {
  for (const auto& passenger : _train->GetCurrentPassengers(false))
    _passengerService->DestroyPassenger(passenger);
  OnTrainChanged();
}

// For all that hangs on a train, its end is the end of a run.
void GymService::DestroyTrain() {
  // The order matters: targets, aim and attacks are dealt with while the tower still stands, and
  // listeners hear of the end before its view goes. RunReset follows once view, passengers'
  // effects and buffs have been cleared.
  KillAllTargets();
  _container.Get<TapAimService>().ResetAim();
  TellRunListeners(&IRunListener::RunEnded);
  _container.Get<IAttackPoolService>().Cleanup();
  _container.Get<IBulletsService>().ReleaseAll();
  // Objects lent from pools go back before the tower's view is destroyed, or they could be
  // destroyed along with it. Inactive ones are lent too, hence the search option.
  for (auto* lent : Train().Object().FindAllBelow<IPooledObject>(Search::WithInactive)) lent->TryToRelease();
  _container.Get<ITowerViewService>().DestroyTowerView();
  _container.Get<IPassengerResolver>().CleanUp();
  _buffs->DeleteAll();
  TellRunListeners(&IRunListener::RunReset);
}

void GymService::RebuildTrain(bool restoreLoadout) {
  std::vector<std::pair<BlockWeaponType, int>> evolutions;  // they end with the buffs
  for (BlockWeaponType type : _train->GetCurrentBlockWeaponTypes())
    evolutions.emplace_back(type, GetWeaponEvo(type));
  DestroyTrain();
  _towerHolder->Tower = _container.Get<TowerFactory>().CreateTower(*_levelContext->CurrentLevel);
  _container.Get<IAttackPoolService>().Setup();
  PlaceTowerAtStart();
  // The train's stored data outlives the tower object. Restoring builds the new tower from it,
  // with evolutions set first so that guns are built at their level; otherwise the data is cleared
  // and a main block and a hero are made from nothing.
  if (restoreLoadout) {
    for (auto [type, evolution] : evolutions) _blockWeaponEvoService->SetEvoLevelIndex(type, evolution);
    for (const auto& passenger : _train->GetCurrentPassengers(false)) passenger->PassengerConfig = nullptr;
    _towerBuilderService->RestoreTower(Train());  // with its hero
  } else {
    _train->ClearProgress();
    _container.Get<IExpService>().Reset();
    _towerBuilderService->CreateNewBlock(Train(), _blockConfigService->GetMainBlockConfig(), true);
    _playerOnTowerService->CreateNew();
  }
  _container.Get<TowerLevelingStatsApplier>().ApplyAllBeforeStart();
  // Pairs with the RunEnded and RunReset sent by DestroyTrain, and is sent when the new train has
  // its blocks and starting stats.
  TellRunListeners(&IRunListener::RunStarted);
  ReadyTrain();
  OnTrainChanged();
}

// Needed after each new tower, since the health bar, the death handler and invulnerability belong
// to the tower object. God mode and hero fire are kept in this service, so a reset doesn't lose
// them.
void GymService::ReadyTrain() {
  Train().TowerHealthable->HealthView()->ShowHealthBar();
  _trainFalls = Train().TowerHealthable->OnDied.Connect([this] {
    if (_controller) _controller->ReassertAttackFlow();
    Run(Train().View->TowerEffectsComponent->PlayBlockDestroyEffect(true), "The fall of the sandbox's train");
  });
  if (_controller) _controller->ReassertAttackFlow();
  ApplyHeroFire();
  SetGodMode(_godMode);
}

// ---- its health

GymRefusal GymService::RefuseIfFallen() const {
  return Train().TowerHealthable->IsAlive() ? GymRefusal() : "The train has fallen: reset it first";
}

std::pair<float, float> GymService::GetTowerHp() const {
  const HealthComponent& health = Train().TowerHealthable->HealthComponent();
  // Health may lie below zero after a heavy hit; it's shown as 0.
  return {std::max(health.Health().Value(), 0.0f), health.FullHealth()};
}

GymRefusal GymService::SetTowerHpPercent(float percent) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  TowerHealthable& tower = *Train().TowerHealthable;
  // With a full health of 500, 50 percent gives 250, 150 percent gives 500 and 0 percent gives 1,
  // so this call can't bring the train down.
  tower.HealthComponent().SetHealth(std::max(Clamp01(percent / 100) * GetTowerHp().second, 1.0f));
  tower.HealthView()->HealEffect();
  return {};
}

GymRefusal GymService::DamageTower(float damage) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  // Goes through TakeDamage, not SetHealth, so unlike the percentage above it can make the train
  // fall.
  Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(damage));
  return {};
}

// ---- modes

void GymService::SetGodMode(bool enabled) {
  GymController::ApplyInvulnerability(*Train().TowerHealthable, _godMode = enabled);
}

void GymService::SetHeroFireEnabled(bool enabled) {
  _heroFireEnabled = enabled;
  ApplyHeroFire();
}

void GymService::ApplyHeroFire() {
  const Ref<MainPlayerOnTower>& hero = _playerOnTowerService->CurrentMainPlayerOnTower;
  // Without a hero or a weapon nothing is lost: the wish stays in _heroFireEnabled and is applied
  // on the next call.
  if (!hero || !hero->weapon) return;
  const bool fires = _heroFireEnabled && _controller && _controller->AttackFlowActive();
  const AttackLogicType logic = fires ? AttackLogicType::Normal : AttackLogicType::Deactivated;
  // This runs on mode changes, attack flow starts and resets, so the logic is switched only when
  // it differs.
  if (hero->weapon->CurrentAttackLogicType() != logic) hero->weapon->SwitchAttackLogic(logic);
}

void GymService::SetTargetsFrozen(bool state) {
  if (_controller) _controller->SetTargetsFrozen(state);
}

void GymService::SetTargetsInvulnerable(bool state) {
  if (_controller) _controller->SetTargetsInvulnerable(state);
}

GymRefusal GymService::TryGiveBuff(const GymBuffEntry& entry, int rarityIndex) {
  if (GymRefusal fallen = RefuseIfFallen()) return fallen;
  return _buffs->TryGiveBuff(entry, rarityIndex);
}

// ---- targets. The session may end while their pictures are loaded.

Task<int> GymService::SpawnEnemy(const GymEnemy& enemy, int balanceLevel, int stageNumber, RoadType roadType,
                                 int count) {
  if (IsActive()) co_await _catalog->EnsureEnemyLoaded(*enemy.Config);
  if (!IsActive()) co_return 0;
  // Stages count from 1 and indexes from 0: stage 3 gives 2, and 0 or less gives 0.
  _levelProgressService->ChangeStageIndex(std::max(stageNumber - 1, 0));  // it only scales the enemies
  // Stops at the first spawn the controller doesn't make: 10 asked for with room for 4 gives 4.
  int spawned = 0;
  while (spawned < count && _controller->SpawnEnemy(enemy, std::max(balanceLevel, 1), roadType)) ++spawned;
  co_return spawned;
}

Task<> GymService::SpawnBoss(const BossViewConfig& viewConfig, int balanceLevel) {
  if (IsActive()) co_await _catalog->EnsureBossLoaded(viewConfig);
  if (IsActive()) co_await _controller->SpawnBoss(viewConfig, std::max(balanceLevel, 1));
}

Task<bool> GymService::SpawnDummy(const GymEnemy& enemy, RoadType roadType) {
  if (IsActive()) co_await _catalog->EnsureEnemyLoaded(*enemy.Config);
  if (!IsActive()) co_return false;
  // Puts back the first stage, so that the scaling of an earlier spawn doesn't carry over to the
  // dummy.
  _levelProgressService->ChangeStageIndex(0);
  co_return _controller->SpawnDummy(enemy, roadType) != nullptr;
}

void GymService::KillAllTargets() {
  if (_controller) _controller->KillAllTargets();
}

}  // namespace Game::inline Gym
