#pragma once
#include "Engine/Storage/Preferences.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Settings {

// The player's switches, kept in the preferences. All are on until he switches them off. Each write is told,
// also when nothing changed.
class GeneralSettingsService {
 public:
  GeneralSettingsService() {
    for (std::string_view key : {ShakeKey, FlashKey})
      if (!_preferences->Has(key)) _preferences->SetNumber(key, 1);
  }

  bool IsSoundOn() const { return IsOn(SoundKey); }
  bool IsMusicOn() const { return IsOn(MusicKey); }
  bool IsVibroOn() const { return IsOn(VibrationKey); }
  void SetSoundOn(bool on) { Set(SoundKey, on, OnSoundStateChanged); }
  void SetMusicOn(bool on) { Set(MusicKey, on, OnMusicStateChanged); }
  void SetVibroOn(bool on) { Set(VibrationKey, on, OnVibroStateChanged); }

  // From 0 to 1, for those whom it makes unwell. They stand in the preferences file only.
  float ShakeStrength() const { return Strength(ShakeKey); }
  float FlashStrength() const { return Strength(FlashKey); }

  Event<bool> OnSoundStateChanged, OnMusicStateChanged, OnVibroStateChanged;

 private:
  static constexpr std::string_view SoundKey = "Sound", MusicKey = "Music", VibrationKey = "Vibration";
  static constexpr std::string_view ShakeKey = "ShakeStrength", FlashKey = "FlashStrength";

  bool IsOn(std::string_view key) const { return _preferences->GetInt(key, 1) != 0; }
  float Strength(std::string_view key) const {
    return std::clamp(float(_preferences->GetNumber(key, 1)), 0.0f, 1.0f);
  }
  void Set(std::string_view key, bool on, const Event<bool>& changed) {
    _preferences->SetInt(key, on);
    changed(on);
  }

  Inject<Preferences> _preferences;
};

}  // namespace Game::inline Settings
