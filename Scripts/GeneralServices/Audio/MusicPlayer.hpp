#pragma once
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"

namespace Game::inline Sounds {

// Plays music on three channels: what belongs to a place, the theme above it, and the track of the main menu.
// The latter two fade in and out in real time, and go on where they were paused.
class MusicPlayer {
 public:
  bool IsMusicPlayed() const { return _isMusicPlayed; }
  void PlayMusic(MusicSoundType music);
  void UnpauseMusic(MusicSoundType music);
  void PauseMusic() { _music.Pause(); }
  void StopMusic();

  void PlayThemeMusic(MusicSoundType music, bool isLocalAsset);
  Task<> PauseThemeMusic();
  void SetBattle(bool isBattle);

  void PlayMainMenuMusic();
  Task<> PauseMainMenuMusic();

  // The theme gives way to the victory's music while the train leaves, and that to the main menu's. Over when
  // the train has left.
  Task<> PlayFinalTrainMovement();

 private:
  static void FadeIn(SoundController& channel, float volume, float seconds);
  // Pauses it after the fade, unless something was started on it meanwhile.
  static Wait FadeOut(SoundController& channel, float seconds);

  void PlayCalmTheme(const SoundData& theme);
  void FadeThemeIn(float seconds);
  Wait FadeThemeOut(float seconds);
  Task<> ChangeThemeAtNextBar();
  Task<> FollowVictory();

  Inject<Audio> _audio;
  Inject<ISoundConfigProvider> _catalogue;
  Inject<SfxPlayer> _sfx;
  SoundController _music{*_audio}, _themeMusic{*_audio}, _mainMenuMusic{*_audio};
  SoundController _calmTheme{*_audio};  // runs beside the theme, of which only one is heard
  float _themeVolume = 1;
  double _barSeconds = 0;
  bool _isBattle = false;
  Task<> _themeChange, _afterVictory;
  MusicSoundType _musicType = MusicSoundType::None, _themeMusicType = MusicSoundType::None;
  bool _isMusicPlayed = false;
};

}  // namespace Game::inline Sounds
