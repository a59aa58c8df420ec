#include "Scripts/GeneralServices/Audio/AudioVolumeController.hpp"

namespace Game::inline Sounds {
namespace {

// Decibels.
constexpr float FULL_VOLUME = 0;
constexpr float MUTED_VOLUME = -80;
constexpr float SFX_VOLUME = -2;
constexpr float WEAPONS_VOLUME = -2;
constexpr float MUSIC_IN_GAME_VOLUME = -5;
constexpr float MUSIC_OUT_OF_GAME_VOLUME = -20;

constexpr std::pair<std::string_view, float> SoundGroups[] = {{"UI", FULL_VOLUME},
                                                              {"SFX", SFX_VOLUME},
                                                              {"Skills", FULL_VOLUME},
                                                              {"Overlap", FULL_VOLUME},
                                                              {"Weapons", WEAPONS_VOLUME}};

}  // namespace

void AudioVolumeController::Initialize() {
  ApplySfxState(_settings->IsSoundOn());
  ApplyMusicState(_settings->IsMusicOn());
  _onMusic = _settings->OnMusicStateChanged.Connect(this, &AudioVolumeController::ApplyMusicState);
  _onSound = _settings->OnSoundStateChanged.Connect(this, &AudioVolumeController::ApplySfxState);
}

void AudioVolumeController::ApplySfxState(bool on) {
  for (auto [group, volume] : SoundGroups) _audio->Set(group, on ? volume : MUTED_VOLUME);
}

void AudioVolumeController::ApplyMusicState(bool on) {
  ApplyThemeMusicState(on);
  _audio->Set("Music", on ? FULL_VOLUME : MUTED_VOLUME);
}

void AudioVolumeController::ApplyThemeMusicState(bool on) {
  _audio->Set("ThemeMusic", on && !_isThemeMusicMuted ? FULL_VOLUME : MUTED_VOLUME);
}

void AudioVolumeController::SetThemeMusicMuted(bool muted) {
  _isThemeMusicMuted = muted;
  ApplyThemeMusicState(_settings->IsMusicOn());
}

void AudioVolumeController::UpdateMusicVolume(bool inGame) {
  if (_settings->IsMusicOn()) _audio->Set("Music", inGame ? MUSIC_IN_GAME_VOLUME : MUSIC_OUT_OF_GAME_VOLUME);
}

}  // namespace Game::inline Sounds
