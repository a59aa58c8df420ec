#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Settings {

// The player's switches, kept in the preferences. All are on until he switches them off. Each write is told,
// also when nothing changed.
class GeneralSettingsService {
 public:
  bool IsSoundOn() const { return IsOn(SoundKey); }
  bool IsMusicOn() const { return IsOn(MusicKey); }
  bool IsVibroOn() const { return IsOn(VibrationKey); }
  void SetSoundOn(bool on) { Set(SoundKey, on, OnSoundStateChanged); }
  void SetMusicOn(bool on) { Set(MusicKey, on, OnMusicStateChanged); }
  void SetVibroOn(bool on) { Set(VibrationKey, on, OnVibroStateChanged); }

  Event<bool> OnSoundStateChanged, OnMusicStateChanged, OnVibroStateChanged;

 private:
  static constexpr std::string_view SoundKey = "Sound", MusicKey = "Music", VibrationKey = "Vibration";

  bool IsOn(std::string_view key) const { return _preferences->GetInt(key, 1) != 0; }
  void Set(std::string_view key, bool on, const Event<bool>& changed) {
    _preferences->SetInt(key, on);
    changed(on);
  }

  Inject<Preferences> _preferences;
};

}  // namespace Game::inline Settings
