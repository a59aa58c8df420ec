#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline LevelCamera {

// Shakes the camera. Each shake ends where it began, and a new one ends those before it.
class IShakeCameraService {
 public:
  virtual ~IShakeCameraService() = default;

  // ---- strong ones
  virtual void GrenadeBoomShake() = 0;
  virtual void BossJumpShake() = 0;
  virtual void BossLongTrill() = 0;
  virtual void PlayerDeathShake() = 0;
  virtual void EnemyTowerDestroyShake() = 0;
  virtual void NuclearExplosionShake() = 0;

  // ---- light ones. The first two do nothing while a strong one runs.
  virtual void TapAim() = 0;
  virtual void AimShockWave() = 0;
  virtual void SampleShake(float duration, Vec2 strength, int vibrato, float randomness) = 0;
};

}  // namespace Game::inline LevelCamera
