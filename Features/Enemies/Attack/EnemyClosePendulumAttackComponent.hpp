#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/Ease.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// How a raider swings in to the train and back. Lengths are units, times are seconds.
struct EnemyClosePendulumAttackData {
  float CooldownPositionOffset = 3;  // of his place of rest, from the train
  float StartMoveToSpeed = 4;        // the first time
  float MoveToSpeed = 4;
  float AttackDuration = 3;
  float MoveBackSpeed = 1.5f;
  float CooldownDuration = 2;
  Ease StartForwardMoveEase = Ease::Linear;
  Ease ForwardMoveEase = Ease::InSine;
  Ease BackMoveEase = Ease::Linear;
  bool IsShakeCamOnAttackNeed = false;
};

class EnemyClosePendulumAttackComponent final : public Component {
 public:
  // ---- set by the template
  EnemyClosePendulumAttackData Data;
  Ref<SceneObject> AttackPoint;  // what has to reach the train
  std::vector<Ref<ParticleSystem>> _attackParticles, _movementParticles;

  Event<> AttackEventCalled;  // with each blow that the clip shows

  void ShakeCamera() { _shakeCameraService->BossJumpShake(); }
  void SetAttackParticlesState(bool state) { Emit(_attackParticles, state); }
  void SetMovementParticlesState(bool state) { Emit(_movementParticles, state); }

 private:
  static void Emit(const std::vector<Ref<ParticleSystem>>& systems, bool state) {
    for (const Ref<ParticleSystem>& system : systems) state ? system->Play() : system->StopEmitting();
  }

  Inject<IShakeCameraService> _shakeCameraService;
};

}  // namespace Game::inline Enemies
