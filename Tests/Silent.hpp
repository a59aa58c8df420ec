#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game {

struct NoEffects final : IEffectsService {
  EffectPlayer* GetEffect(EffectName) override { return nullptr; }
  EffectPlayer* GetUIEffect(EffectName) override { return nullptr; }
  Task<> Initialize() override { co_return; }
};

struct NoAudio : IAudioService {
  void Initialize() override {}
  void PlaySound(SoundName, float, bool, MixerType, std::optional<float>) override {}
  void TrySoftStopSound(SoundName) override {}
  void TryFadeOutSound(SoundName, float) override {}
  void TryStopSound(SoundName) override {}
  void StopFirstAddedSound(SoundName) override {}
  void OverlapSound(SoundName, float, float, float, int) override {}
  bool IsMusicPlayed() const override { return false; }
  void PlayMusic(MusicSoundType) override {}
  void UnpauseMusic(MusicSoundType) override {}
  void PauseMusic() override {}
  void StopMusic() override {}
  void UpdateMusicVolume(bool) override {}
  void SetThemeMusicMuted(bool) override {}
  void PlayThemeMusic(MusicSoundType, bool) override {}
  Task<> PauseThemeMusic() override { co_return; }
  void SetBattle(bool) override {}
  void PlayMainMenuMusic() override {}
  Task<> PauseMainMenuMusic() override { co_return; }
  Task<> PlayFinalTrainMovement() override { co_return; }
  void PopupFilterSounds(bool) override {}
  void PopupDisableFilter(bool) override {}
  void ResetPopupFilter() override {}
  void SetGameplayState(bool) override {}
};

struct NoShakes final : IShakeCameraService {
  void GrenadeBoomShake() override {}
  void BossJumpShake() override {}
  void BossLongTrill() override {}
  void PlayerDeathShake() override {}
  void EnemyTowerDestroyShake() override {}
  void NuclearExplosionShake() override {}
  void TapAim() override {}
  void AimShockWave() override {}
  void SampleShake(float, Vec2, int, float) override {}
};

struct NoAbFlags final : IAbTestService {
  bool IsEnabled(AbFeature) override { return false; }
};

// Effects, audio, vibration, shakes and A/B flags that do nothing, for small tests. What is made while it
// lives finds them, and a test's own container takes it as its parent.
struct SilentServices : Container {
  SilentServices() : Container("silent") {
    Bind<NoEffects, IEffectsService>();
    Bind<NoAudio, IAudioService>();
    Bind<VibrationService, IVibrationService>();
    Bind<NoShakes, IShakeCameraService>();
    Bind<NoAbFlags, IAbTestService>();
  }

 private:
  Scope _scope{this};
};

}  // namespace Game
