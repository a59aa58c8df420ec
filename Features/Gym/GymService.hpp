#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Gym/GymBuffs.hpp"
#include "Features/Gym/GymCatalogService.hpp"
#include "Features/Gym/GymController.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline Gym {

// The one way into the sandbox for its panel and its presets. A service of the game's scene, in which
// GymGameState begins and ends the one session.
class GymService {
 public:
  static constexpr int MaxWeaponEvo = IBlockWeaponEvoService::MaxEvoLevelIndex;
  using Passengers = std::vector<IPassengerHolder::Entry>;

  Event<> OnTrainChanged;

  // ---- the session
  void PlaceTowerAtStart();
  void StartSession();
  void EndSession();
  void ExitToClassic();  // in the next frame, since it ends whoever asks for it
  bool IsActive() const { return _controller != nullptr; }
  GymCatalogService& Catalog() const { return *_catalog; }
  GymDamageMeter* DamageMeter() const { return _controller ? &_controller->DamageMeter : nullptr; }
  // Lowers the camera until the lower road is seen above this part of the screen.
  void FitCameraAbove(float bottomScreenFraction);

  // ---- what the train is made of. A train that has fallen takes nothing more.
  int WagonsCount() const { return _train->BlocksCount(); }
  int MaxWagons() const;
  int FreeWeaponSlots() const { return int(_train->GetUnusedSlotsOfType(BlockSlotType::Weapon).size()); }
  int FreePassengerSeats() const { return _train->PassengerSlotsCount(); }
  const std::vector<BlockCachedConfig>& GetWagonConfigs() const {
    return _blockConfigService->GetAllBlocks();
  }
  const std::vector<BlockCachedConfig>& GetPremiumWagonConfigs() const {
    return _blockConfigService->GetAllPremiumBlocks();
  }
  const std::vector<BlockWeaponType>& GetAllWeaponTypes() const {
    return _blockWeaponService->AllWeaponTypes();
  }
  int GetInstalledWeaponCount(BlockWeaponType type) const;
  int GetWeaponEvo(BlockWeaponType type) const {
    return _blockWeaponEvoService->GetWeaponEvoLevelIndex(type);
  }
  int GetSeatedCount(const PassengerConfig& config) const;
  Passengers GetCommonPassengerConfigs() const { return _passengerHolder->GetAllCommons(); }
  Passengers GetSpecialPassengerConfigs() const { return _passengerHolder->GetAllSpecials(); }
  Passengers GetSocialPassengerConfigs() const {
    return _passengerHolder->GetSocialPassengers();
  }  // drawn anew

  GymRefusal TryAddWagon(const BlockCachedConfig& config);
  GymRefusal TryAddWeapon(BlockWeaponType type, int evoIndex);  // all guns of the kind get this evolution
  GymRefusal TryAddPassenger(const IPassengerHolder::Entry& config);
  void ResetTrainFull() { RebuildTrain(false); }
  void ResetBuffs() { RebuildTrain(true); }
  void ResetPassengers();

  // ---- its health
  GymRefusal RefuseIfFallen() const;
  std::pair<float, float> GetTowerHp() const;  // present and full
  GymRefusal HealTowerFull() { return SetTowerHpPercent(100); }
  GymRefusal SetTowerHpPercent(float percent);  // leaves at least 1
  GymRefusal DamageTower(float damage);

  // ---- modes
  bool GodMode() const { return _godMode; }
  void SetGodMode(bool enabled);
  bool HeroFireEnabled() const { return _heroFireEnabled; }
  void SetHeroFireEnabled(bool enabled);
  bool TargetsFrozen() const { return _controller && _controller->TargetsFrozen(); }
  void SetTargetsFrozen(bool state);
  bool TargetsInvulnerable() const { return _controller && _controller->TargetsInvulnerable(); }
  void SetTargetsInvulnerable(bool state);

  // ---- buffs
  GymBuffs& Buffs() const { return *_buffs; }
  GymRefusal TryGiveBuff(const GymBuffEntry& entry, int rarityIndex);

  // ---- targets. A spawn that fails throws its reason; a full scene only takes fewer.
  Task<int> SpawnEnemy(const GymEnemy& enemy, int balanceLevel, int stageNumber, RoadType roadType,
                       int count);
  Task<> SpawnBoss(const BossViewConfig& viewConfig, int balanceLevel);
  Task<bool> SpawnDummy(const GymEnemy& enemy, RoadType roadType);
  int AliveTargets() const { return _controller ? _controller->AliveCount() : 0; }
  void KillAllTargets();

 private:
  class Tower& Train() const { return *_towerHolder->Tower; }
  void DestroyTrain();
  void RebuildTrain(bool restoreLoadout);
  void ReadyTrain();
  void ApplyHeroFire();
  Task<> LeaveSoon();

  Container& _container = *Container::Current();
  Inject<GymCatalogService> _catalog;
  Inject<GymBuffs> _buffs;
  Inject<ITowerHolder> _towerHolder;
  Inject<ITowerPersistentDataService> _train;
  Inject<TowerBuilderService> _towerBuilderService;
  Inject<IBlockConfigService> _blockConfigService;
  Inject<IBlockWeaponService> _blockWeaponService;
  Inject<IBlockWeaponEvoService> _blockWeaponEvoService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerService> _passengerService;
  Inject<IPlayerOnTowerService> _playerOnTowerService;
  Inject<ILevelContext> _levelContext;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ICameraService> _cameraService;
  Inject<CameraFollowService> _cameraFollowService;

  std::unique_ptr<GymController> _controller;
  Ref<SceneObject> _panelObject;
  Connection _trainFalls;
  float _cameraBaseY = 0;  // without the follow's offset
  bool _heroFireEnabled = true, _godMode = false;
};

struct GymInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Gym
