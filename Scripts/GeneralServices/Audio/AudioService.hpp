/*
 * Gives the game one entrance to its sounds and passes each call to the part that holds the state
 * for it. Effects go to the SfxPlayer and tunes to the MusicPlayer, while group levels, filters
 * for open windows and the game's pause have parts of their own. Nothing is remembered here, so a
 * change of behaviour belongs in those parts. Initialize must come first, since it sets the levels
 * and starts listening for pauses.
 */
#pragma once
#include "Scripts/GeneralServices/Audio/AudioVolumeController.hpp"
#include "Scripts/GeneralServices/Audio/GamePauseAudioHandler.hpp"
#include "Scripts/GeneralServices/Audio/MusicPlayer.hpp"
#include "Scripts/GeneralServices/Audio/PopupMusicFilter.hpp"

namespace Game::inline Sounds {

class AudioService final : public IAudioService {
 public:
  void Initialize() override;

  // The defaults stand only in IAudioService. A call through this class has to give all arguments.
  void PlaySound(SoundName sound, float delay, bool loop, MixerType mixer,
                 std::optional<float> volume) override {
    _sfx->PlaySound(sound, delay, loop, mixer, volume);
  }
  void TrySoftStopSound(SoundName sound) override { _sfx->TrySoftStopSound(sound); }
  void TryFadeOutSound(SoundName sound, float duration) override { _sfx->TryFadeOutSound(sound, duration); }
  void TryStopSound(SoundName sound) override { _sfx->TryStopSound(sound); }
  void StopFirstAddedSound(SoundName sound) override { _sfx->StopFirstAddedSound(sound); }
  void OverlapSound(SoundName sound, float startCutoffDuration, float delay, float fadeOutDuration,
                    int lowPass) override;

  bool IsMusicPlayed() const override { return _music->IsMusicPlayed(); }
  void PlayMusic(MusicSoundType music) override { _music->PlayMusic(music); }
  void UnpauseMusic(MusicSoundType music) override { _music->UnpauseMusic(music); }
  void PauseMusic() override { _music->PauseMusic(); }
  void StopMusic() override { _music->StopMusic(); }
  // This moves the level of a whole mixer group, apart from the volume that MusicPlayer fades on
  // its own channel, so the two add up.
  void UpdateMusicVolume(bool inGame) override { _volumes->UpdateMusicVolume(inGame); }
  void SetThemeMusicMuted(bool muted) override { _volumes->SetThemeMusicMuted(muted); }
  void PlayThemeMusic(MusicSoundType music, bool isLocalAsset) override {
    _music->PlayThemeMusic(music, isLocalAsset);
  }
  // The task is handed on, so the caller can wait until the theme has faded out.
  Task<> PauseThemeMusic() override { return _music->PauseThemeMusic(); }
  void SetBattle(bool isBattle) override { _music->SetBattle(isBattle); }
  void PlayMainMenuMusic() override { _music->PlayMainMenuMusic(); }
  Task<> PauseMainMenuMusic() override { return _music->PauseMainMenuMusic(); }
  Task<> PlayFinalTrainMovement() override { return _music->PlayFinalTrainMovement(); }

  // Pair it with PopupDisableFilter and pass the same flag to both.
  void PopupFilterSounds(bool muffleInGameplay) override { _popupFilter->PopupOpened(muffleInGameplay); }
  void PopupDisableFilter(bool muffleInGameplay) override { _popupFilter->PopupClosed(muffleInGameplay); }
  void ResetPopupFilter() override { _popupFilter->Reset(); }
  void SetGameplayState(bool isInGameplay) override { _popupFilter->SetGameplayState(isInGameplay); }

 private:
  Inject<SfxPlayer> _sfx;
  Inject<MusicPlayer> _music;
  Inject<AudioVolumeController> _volumes;
  Inject<MixerLowpassController> _lowpass;
  Inject<PopupMusicFilter> _popupFilter;
  // Needed only for Initialize. After that it reacts to pauses by itself.
  Inject<GamePauseAudioHandler> _pause;
};

}  // namespace Game::inline Sounds
