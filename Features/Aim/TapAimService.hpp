#pragma once
#include "Engine/Input/Input.hpp"
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Aim/AimPointerHint.hpp"
#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdatableState.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Aim {

// A tap on an enemy makes all guns of the train shoot at it; a tap on the empty road frees them. The game
// loop ticks it while the run goes on.
class TapAimService final : public IUpdatableState {
 public:
  Event<Healthable&, float> OnAimTargetHit;  // the target and the damage of each hit on it
  bool TutorialHintHold = false;             // a lesson shows its own hand

  void Initialize();
  void Update() override;

  // ---- the battle tells
  void UpdateTargets(const Targets& enemies) { _allEnemies = enemies; }  // each frame
  // What guns may choose from by themselves. When taps are switched off, open shields stand before their
  // owners.
  Targets GetWeaponTargets(const Targets& enemies) const;
  void SetAttackFlowFlag(bool isAttackFlow);

  void ResetAim();  // the train is about to die
  void ResetOnLevelEnd();

  BaseEnemy* Target() const { return _target.Get(); }
  const Targets& AllEnemies() const { return _allEnemies; }

  // What a tap at this place of the world does.
  void SetAim(Vec2 tap);

 private:
  void CheckTap();
  void BossCheckToBlowAim(Vec2 tap);
  void SetTargetToAllWeapons(BaseEnemy* target, bool isDamageMult);
  void Watch(BaseEnemy& target);
  void Forget();  // the target, but not what its marker shows
  void DropTarget();
  void OnTargetDied();
  void Vibrate(HapticPreset preset) const;

  Inject<ITowerHolder> _towerHolder;
  Inject<IGameUIHolder> _gameUIHolder;
  InjectIfBound<Input> _input;
  Inject<IEffectsService> _effectsService;
  InjectIfBound<IEnemyDropService> _enemyDropService;
  InjectIfBound<IAttackMultService> _attackMultService;
  Inject<IShakeCameraService> _shakeCameraService;
  Inject<IVibrationService> _vibrationService;
  Inject<IAudioService> _audioService;
  Inject<IAbTestService> _abTestService;

  Ref<BaseEnemy> _target;
  Connections _targetEvents;
  Targets _allEnemies;
  bool _isAttackFlow = false;
  bool _isTapAimDisabled = false;
  AimPointerHint _aimPointerHint;
};

}  // namespace Game::inline Aim
