#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundName.hpp"

namespace Game::inline Sounds {

// All that the game plays. Lengths are seconds.
class IAudioService {
 public:
  virtual ~IAudioService() = default;

  // Start-up calls it once, before anything else.
  virtual void Initialize() = 0;

  // ---- effects. Without a volume the catalogue's counts.
  virtual void PlaySound(SoundName sound, float delay = 0, bool loop = false,
                         MixerType mixer = MixerType::SFX, std::optional<float> volume = {}) = 0;
  virtual void TrySoftStopSound(SoundName sound) = 0;  // all that play it, without a click
  virtual void TryFadeOutSound(SoundName sound, float duration) = 0;
  virtual void TryStopSound(SoundName sound) = 0;
  virtual void StopFirstAddedSound(SoundName sound) = 0;
  // Everything else is dull meanwhile.
  virtual void OverlapSound(SoundName sound, float startCutoffDuration, float delay, float fadeOutDuration,
                            int lowPass) = 0;

  // ---- music
  virtual bool IsMusicPlayed() const = 0;
  virtual void PlayMusic(MusicSoundType music) = 0;
  virtual void UnpauseMusic(MusicSoundType music) = 0;
  virtual void PauseMusic() = 0;
  virtual void StopMusic() = 0;
  virtual void UpdateMusicVolume(bool inGame) = 0;
  virtual void SetThemeMusicMuted(bool muted) = 0;
  virtual void PlayThemeMusic(MusicSoundType music, bool isLocalAsset = true) = 0;
  virtual Task<> PauseThemeMusic() = 0;
  // The theme is calm on the road, and whole from the next bar of a battle on.
  virtual void SetBattle(bool isBattle) = 0;
  virtual void PlayMainMenuMusic() = 0;
  virtual Task<> PauseMainMenuMusic() = 0;
  virtual Task<> PlayFinalTrainMovement() = 0;

  // ---- open windows muffle the music. Each that does so is counted.
  virtual void PopupFilterSounds(bool muffleInGameplay) = 0;
  virtual void PopupDisableFilter(bool muffleInGameplay) = 0;
  virtual void ResetPopupFilter() = 0;
  virtual void SetGameplayState(bool isInGameplay) = 0;
};

}  // namespace Game::inline Sounds
