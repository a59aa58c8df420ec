#pragma once
#include "Features/Battle/BattleObservers.hpp"
#include "Features/Battle/PlayerAttackObserver.hpp"
#include "Features/Battle/SortingOrdersObserver.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Levels/Timeline/LevelTimelineHandler.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Stops/Stage/StageCompletedFlow.hpp"
#include "Features/Stops/Stage/StageController.hpp"
#include "Scripts/GeneralServices/Audio/AliveMobsLoopAudioController.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Battle {

enum class EnemyStageState { movingToPoint = 0, waitingForEnemies = 1, battle = 2, finished = 3 };

// A stage on which the train fights: brings raiders, drives them, and holds them still while the train's
// death is pending. The class for a kind of battle says how it runs and when it is won.
class BaseEnemyStageController : public StageController {
 public:
  static constexpr size_t MAX_ENEMIES_ON_SCENE = 100;

  bool TutorialSortingHold = false;  // a lesson has raised enemies, and their orders stay as they are

  BaseEnemyStageController();

  EnemyStageState State() const { return _state; }
  int KilledCount() const { return _killedCount; }
  // Enemies that couldn't be made, or left without having been killed.
  int LostCount() const { return _lostCount; }

  void Enter(std::shared_ptr<StageData> stageData) override;
  void Exit() override;
  void OnPlayerDied() override;
  void OnPlayerDeathPending() override;
  void OnPlayerRevived() override;

  // Nothing when the stage is full or this kind of enemy can't be made.
  MovableEnemy* SpawnEnemy(const EnemyCreateData& data);

  // ---- called by the observers
  virtual void Move();
  virtual void AttackCheck();
  virtual Targets GetAllEnemiesList() const;  // that the player may shoot at
  virtual void UpdateDamageNumbersEffects();
  void SetSortingOrder();

 protected:
  using EnemiesList = std::vector<Ref<MovableEnemy>>;

  // For the spawn timeline.
  void SpawnEnemy(const SpawnData& data);
  void KillAllEnemies();
  virtual void OnDied(MovableEnemy& enemy);
  virtual void ResetAttack();  // when the enemies' attacks end
  AttackList TrainIfAlive() const;
  // Pays for the battle and ends the stage.
  Task<> StageCompleted();

  EnemyStageState _state = EnemyStageState::movingToPoint;
  EnemiesList _enemiesList;  // alive, in the order in which they came
  LevelTimelineHandler::EnemiesByGroup _enemiesPerSpawnGroup;
  std::optional<LevelTimelineHandler> _levelTimelineHandler;
  PlayerAttackObserver _playerAttack{*this};
  std::string _spawnError;  // why the last enemy that failed couldn't be made; only the first is logged

  Inject<IUpdateRunnerService> _updateRunnerService;
  Inject<EnemiesDamageNumbersService> _damageNumbersService;

 private:
  void SubscribeUpdatable();
  void PreExitActions();
  void StopEnemies(bool forGood);
  MovableEnemy* TryCreate(const EnemyCreateData& data);
  void Lose(const MovableEnemy& enemy);

  EnemyAttackObserver _enemyAttackObserver;
  EnemyMoveFixedUpdate _enemyMoveFixedUpdate{*this};
  DamageNumbersObserver _damageNumbersObserver{*this};
  Connections _enemyEvents;
  int _killedCount = 0, _lostCount = 0;
  bool _playerAttackWasActive = false;
  bool _isPausedByDeathPending = false;

  Inject<IEnemyFactory> _enemyFactory;
  Inject<IEnemyRuntimeRegistry> _enemyRegistry;
  Inject<ICameraService> _cameraService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<SortingOrdersObserver> _sortingOrdersObserver;
  Inject<StageCompletedFlow> _stageCompletedFlow;
  InjectIfBound<IPassengersAbilityInfoService> _passengersAbilityInfoService;
  InjectIfBound<IPlayerWeaponService> _playerWeaponService;
  InjectIfBound<AliveMobsLoopAudioController> _aliveMobsLoopAudioController;
  Inject<IVibrationService> _vibrationService;
};

}  // namespace Game::inline Battle
