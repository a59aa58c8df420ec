/*
 * Turns the player's sound and music switches into decibels for the mixer's groups. Wishes such as
 * lowered guns, a muted theme or the music's level in a run are remembered even while the switch
 * is off, and are applied when it is turned on again. Each change therefore goes through a method
 * that looks at both the wish and the switch.
 */
#include "Scripts/GeneralServices/Audio/AudioVolumeController.hpp"

#include "Engine/Tween/Sequence.hpp"

namespace Game::inline Sounds {
namespace {

// Decibels.
constexpr float FULL_VOLUME = 0;
constexpr float MUTED_VOLUME = -80;
constexpr float SFX_VOLUME = -2;
constexpr float WEAPONS_VOLUME = -2;
constexpr float GunsLowered = 7, GunsFallSeconds = 0.08f, GunsRiseSeconds = 0.5f;
constexpr std::string_view GunsTween = "Guns";
constexpr float MUSIC_IN_GAME_VOLUME = -5;
constexpr float MUSIC_OUT_OF_GAME_VOLUME = -20;

constexpr std::pair<std::string_view, float> SoundGroups[] = {{"UI", FULL_VOLUME},
                                                              {"SFX", SFX_VOLUME},
                                                              {"Skills", FULL_VOLUME},
                                                              {"Overlap", FULL_VOLUME},
                                                              {"Weapons", WEAPONS_VOLUME}};

}  // namespace

void AudioVolumeController::Initialize() {
  // The present state is applied by hand, because the events tell only of later changes.
  ApplySfxState(_settings->IsSoundOn());
  ApplyMusicState(_settings->IsMusicOn());
  _onMusic = _settings->OnMusicStateChanged.Connect(this, &AudioVolumeController::ApplyMusicState);
  _onSound = _settings->OnSoundStateChanged.Connect(this, &AudioVolumeController::ApplySfxState);
}

void AudioVolumeController::ApplySfxState(bool on) {
  for (auto [group, volume] : SoundGroups) _audio->Set(group, on ? volume : MUTED_VOLUME);
  // The loop has just put the guns at their usual level. This brings back a lowering that is under
  // way, and does nothing when sound is off, so they stay muted.
  SetGunsBelow(_gunsBelow);
}

void AudioVolumeController::SetGunsBelow(float decibels) {
  _gunsBelow = decibels;
  if (_settings->IsSoundOn()) _audio->Set("Weapons", WEAPONS_VOLUME - decibels);
}

void AudioVolumeController::LowerGuns(float seconds) {
  auto set = [this](float decibels) { SetGunsBelow(decibels); };
  // A new call replaces the old sequence and starts from the level reached so far, so the guns
  // don't jump.
  KillTweensById(GunsTween);
  Sequence()
      .Append(TweenValue(_gunsBelow, GunsLowered, GunsFallSeconds, set))
      .Interval(seconds - GunsFallSeconds)
      .Append(TweenValue(GunsLowered, 0, GunsRiseSeconds, set))
      .Id(GunsTween)
      .Unscaled();
}

void AudioVolumeController::ApplyMusicState(bool on) {
  ApplyThemeMusicState(on);
  _audio->Set("Music", on ? _musicVolume : MUTED_VOLUME);
}

void AudioVolumeController::ApplyThemeMusicState(bool on) {
  _audio->Set("ThemeMusic", on && !_isThemeMusicMuted ? FULL_VOLUME : MUTED_VOLUME);
}

void AudioVolumeController::SetThemeMusicMuted(bool muted) {
  _isThemeMusicMuted = muted;
  ApplyThemeMusicState(_settings->IsMusicOn());
}

void AudioVolumeController::UpdateMusicVolume(bool inGame) {
  _musicVolume = inGame ? MUSIC_IN_GAME_VOLUME : MUSIC_OUT_OF_GAME_VOLUME;
  // With music off the level is only kept, for ApplyMusicState to use.
  if (_settings->IsMusicOn()) _audio->Set("Music", _musicVolume);
}

}  // namespace Game::inline Sounds
