#pragma once
#include "Engine/Audio/Audio.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"

namespace Game::inline Sounds {

// Sets the levels of the mixer's groups by the player's switches, and the music's by where he is.
class AudioVolumeController {
 public:
  void Initialize();

  void SetThemeMusicMuted(bool muted);
  void UpdateMusicVolume(bool inGame);
  // For so many seconds of real time, so that something else is understood.
  void LowerGuns(float seconds);

 private:
  void ApplySfxState(bool on);
  void SetGunsBelow(float decibels);
  void ApplyMusicState(bool on);
  void ApplyThemeMusicState(bool on);

  Inject<Audio> _audio;
  Inject<GeneralSettingsService> _settings;
  Connection _onSound, _onMusic;
  bool _isThemeMusicMuted = false;
  float _musicVolume = 0;  // while it is on, in decibels
  float _gunsBelow = 0;    // their usual level, in decibels
};

}  // namespace Game::inline Sounds
