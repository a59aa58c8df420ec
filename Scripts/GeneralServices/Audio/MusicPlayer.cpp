#include "Scripts/GeneralServices/Audio/MusicPlayer.hpp"

#include "Scripts/GeneralServices/Audio/AudioMixerGroups.hpp"

namespace Game::inline Sounds {
namespace {

// Seconds.
constexpr float THEME_FADE_IN_DURATION = 2.5f;
constexpr float THEME_FADE_OUT_DURATION = 2;
constexpr float MAIN_MENU_FADE_IN_DURATION = 1;
constexpr float MAIN_MENU_FADE_OUT_DURATION = 0.7f;
constexpr float FINAL_TRAIN_THEME_FADE_OUT_DURATION = 0.25f;

// The clip that was loaded with the place, if the row names one, else one that ships with the game.
std::shared_ptr<const AudioClip> ClipOf(const SoundData& music) {
  return music.AssetLoadContainerAudio.IsValid() ? music.AssetLoadContainerAudio.Get() : music.GetAudioClip();
}

}  // namespace

void MusicPlayer::FadeIn(SoundController& channel, float volume, float seconds) {
  channel.IsFadingOut = false;
  channel.Volume = 0;
  channel.FadeVolume(volume, seconds);
  channel.Resume();
}

Wait MusicPlayer::FadeOut(SoundController& channel, float seconds) {
  if (!channel.IsPlaying()) return Wait();
  channel.IsFadingOut = true;
  return channel.FadeVolume(0, seconds).OnDone([&channel] { channel.Pause(); });
}

// ---- music of a place

void MusicPlayer::PlayMusic(MusicSoundType music) {
  if (_musicType == music) return;
  _isMusicPlayed = true;
  SoundData* data = _catalogue->Get(music);
  auto clip = data ? ClipOf(*data) : nullptr;
  if (!clip) return;
  _music.PlaySound(*data, clip, AudioMixerGroups::Get(MixerType::Music), true);
  _musicType = music;
}

void MusicPlayer::UnpauseMusic(MusicSoundType music) {
  if (_musicType == music)
    _music.Resume();
  else
    PlayMusic(music);
}

void MusicPlayer::StopMusic() {
  _music.Stop();
  _musicType = MusicSoundType::None;
  _isMusicPlayed = false;
}

// ---- theme

void MusicPlayer::PlayThemeMusic(MusicSoundType music, bool isLocalAsset) {
  SoundData* data = _catalogue->Get(music);
  if (!data) return;
  if (_themeMusicType != music) {
    auto clip = isLocalAsset ? data->GetAudioClip() : ClipOf(*data);
    if (!clip) return;
    _themeMusic.PlaySound(*data, clip, AudioMixerGroups::ThemeMusic, music != MusicSoundType::WinScreen);
    _themeMusicType = music;
  }
  FadeIn(_themeMusic, data->Volume, THEME_FADE_IN_DURATION);
}

Task<> MusicPlayer::PauseThemeMusic() { co_await FadeOut(_themeMusic, THEME_FADE_OUT_DURATION); }

Task<> MusicPlayer::PlayFinalTrainMovement() {
  co_await FadeOut(_themeMusic, FINAL_TRAIN_THEME_FADE_OUT_DURATION);
  PlayThemeMusic(MusicSoundType::WinScreen, true);
  co_await _sfx->PlayToEnd(SoundType::TrainMovementFinal);
}

// ---- main menu

void MusicPlayer::PlayMainMenuMusic() {
  SoundData* data = _catalogue->Get(MusicSoundType::MainMenu);
  if (!data) return;
  if (!_mainMenuMusic.IsPlaying())
    _mainMenuMusic.PlaySound(*data, data->AudioClip.Get(), AudioMixerGroups::ThemeMusic, true);
  else if (!_mainMenuMusic.IsFadingOut)
    return;
  FadeIn(_mainMenuMusic, data->Volume, MAIN_MENU_FADE_IN_DURATION);
}

Task<> MusicPlayer::PauseMainMenuMusic() { co_await FadeOut(_mainMenuMusic, MAIN_MENU_FADE_OUT_DURATION); }

}  // namespace Game::inline Sounds
