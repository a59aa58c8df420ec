/*
 * Gives each event its own strength, duration and vibrato and sorts it into one of two tweens.
 * Shake ends both tweens before it starts a new one, while ShakeLightly first asks whether a
 * strong one still runs and then drops the light one.
 */
#pragma once
#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"

namespace Game::inline LevelCamera {

class ShakeCameraService final : public IShakeCameraService {
 public:
  // The values are strength in x and y, seconds, and vibrato: here the shake lasts 0.6 seconds.
  void GrenadeBoomShake() override { Shake(_powerCamShakeTween, {{0.0525f, 0.035f}, 0.6f, 8}); }
  void BossJumpShake() override { Shake(_powerCamShakeTween, {{0, 0.08f}, 0.5f, 10}); }
  void BossLongTrill() override { Shake(_powerCamShakeTween, {{0.035f, 0.07f}, 3, 20}); }
  void PlayerDeathShake() override { Shake(_powerCamShakeTween, {{0.1f, 0.1f}, 1.5f, 16}); }
  void EnemyTowerDestroyShake() override { Shake(_powerCamShakeTween, {{0.15f, 0.075f}, 1.3f, 14}); }
  void NuclearExplosionShake() override { Shake(_powerCamShakeTween, {{0.25f, 0.25f}, 3, 16}); }

  void TapAim() override { ShakeLightly({{0.1f, 0.1f}, 0.1f, 10}); }
  void AimShockWave() override { ShakeLightly({{0.03f, 0.03f}, 0.25f, 10}); }
  // Goes past ShakeLightly, so it ends a strong shake as well.
  void SampleShake(float duration, Vec2 strength, int vibrato, float randomness) override {
    Shake(_camShakeTween, {strength, duration, vibrato, randomness});
  }

 private:
  void Shake(Tween& kind, struct Engine::Shake shake);
  void ShakeLightly(const struct Engine::Shake& shake);

  Inject<ICameraService> _cameraService;
  // Empty when no settings are bound; strengths then stay unscaled.
  InjectIfBound<GeneralSettingsService> _settings;
  Tween _camShakeTween;       // light ones
  Tween _powerCamShakeTween;  // strong ones
};

}  // namespace Game::inline LevelCamera
