#pragma once
#include "Engine/Audio/Audio.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"

namespace Game::inline Sounds {

// Sets the levels of the mixer's groups by the player's switches, and the music's by where he is.
class AudioVolumeController {
 public:
  void Initialize();

  void SetThemeMusicMuted(bool muted);
  // Switching the music on puts it at its full level until the next call.
  void UpdateMusicVolume(bool inGame);

 private:
  void ApplySfxState(bool on);
  void ApplyMusicState(bool on);
  void ApplyThemeMusicState(bool on);

  Inject<Audio> _audio;
  Inject<GeneralSettingsService> _settings;
  Connection _onSound, _onMusic;
  bool _isThemeMusicMuted = false;
};

}  // namespace Game::inline Sounds
