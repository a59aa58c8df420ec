/*
 * Plays the music of a place, the theme and the main menu's tune on separate channels, and fades
 * between them. A theme may have a calm twin: both run at once and only one is heard, so that a
 * battle can swap them without losing the beat. Fading out ends in a pause, which lets a theme go
 * on where it was. Tasks that wait to change the theme are ended whenever it is faded anew.
 */
#include "Scripts/GeneralServices/Audio/MusicPlayer.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/GeneralServices/Audio/AudioMixerGroups.hpp"

namespace Game::inline Sounds {
namespace {

// Seconds.
constexpr float MUSIC_FADE_DURATION = 1;
constexpr float THEME_CHANGE_DURATION = 0.3f;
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
  // Silent before it resumes, so that no loud moment slips through.
  channel.Volume = 0;
  channel.FadeVolume(volume, seconds);
  channel.Resume();
}

Wait MusicPlayer::FadeOut(SoundController& channel, float seconds) {
  // A silent channel gives an empty wait, so callers needn't check first.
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
  // The type stays as it was, so a later call tries again.
  if (!clip) return;
  _music.PlaySound(*data, clip, AudioMixerGroups::Get(MixerType::Music), true);
  FadeIn(_music, data->Volume, MUSIC_FADE_DURATION);
  _musicType = music;
}

void MusicPlayer::UnpauseMusic(MusicSoundType music) {
  if (_musicType == music)
    _music.Resume();
  else
    PlayMusic(music);
}

void MusicPlayer::StopMusic() {
  _music.FadeVolume(0, MUSIC_FADE_DURATION).OnDone([this] { _music.Stop(); });
  _musicType = MusicSoundType::None;
  _isMusicPlayed = false;
}

// ---- theme

void MusicPlayer::PlayThemeMusic(MusicSoundType music, bool isLocalAsset) {
  SoundData* data = _catalogue->Get(music);
  if (!data) return;
  // The same theme isn't started again, only faded in.
  if (_themeMusicType != music) {
    auto clip = isLocalAsset ? data->GetAudioClip() : ClipOf(*data);
    if (!clip) return;
    // The victory's music must end by itself, since FollowVictory waits for that.
    _themeMusic.PlaySound(*data, clip, AudioMixerGroups::ThemeMusic, music != MusicSoundType::WinScreen);
    _themeMusicType = music;
    _themeVolume = data->Volume;
    PlayCalmTheme(*data);
  }
  FadeThemeIn(THEME_FADE_IN_DURATION);
}

void MusicPlayer::PlayCalmTheme(const SoundData& theme) {
  _calmTheme.Stop();
  for (size_t i = 0; i < theme.CalmClips.size() && i < theme.RandomClips.size(); ++i) {
    // Calm clips match the random clips by position, so the twin is found through the clip that
    // was picked for the theme.
    if (theme.RandomClips[i].Get() != _themeMusic.Clip) continue;
    const SoundData::Calm& calm = theme.CalmClips[i];
    if (!calm.Clip.Get()) return;
    _calmTheme.PlaySound(theme, calm.Clip.Get(), AudioMixerGroups::ThemeMusic, true);
    // A clip of 32 seconds with 16 bars gives 2 seconds a bar.
    _barSeconds = calm.Clip.Get()->Seconds() / calm.Bars;
  }
}

void MusicPlayer::FadeThemeIn(float seconds) {
  // A waiting change is needless now, as the fade below already follows the present state of
  // battle.
  _themeChange.End();
  bool isCalm = _calmTheme.IsPlaying() && !_isBattle;
  FadeIn(_themeMusic, isCalm ? 0 : _themeVolume, seconds);
  if (_calmTheme.IsPlaying()) FadeIn(_calmTheme, isCalm ? _themeVolume : 0, seconds);
}

Wait MusicPlayer::FadeThemeOut(float seconds) {
  _themeChange.End();
  _afterVictory.End();
  // Its wait can be dropped: both fades take equally long, and the theme's stands for the two.
  FadeOut(_calmTheme, seconds);
  return FadeOut(_themeMusic, seconds);
}

void MusicPlayer::SetBattle(bool isBattle) {
  if (std::exchange(_isBattle, isBattle) == isBattle) return;
  // Without a calm twin, or while the theme fades out, only the flag changes, and the next
  // FadeThemeIn reads it.
  if (_calmTheme.IsPlaying() && !_themeMusic.IsFadingOut)
    Run(_themeChange = ChangeThemeAtNextBar(), "The change of the theme");
}

Task<> MusicPlayer::ChangeThemeAtNextBar() {
  // Waits for the rest of the bar: at 7.5 seconds, with bars of 2, that is 0.5. The flag is read
  // after the wait, so the latest state counts.
  co_await RealSeconds(float(_barSeconds - std::fmod(_themeMusic.Place(), _barSeconds)));
  _themeMusic.FadeVolume(_isBattle ? _themeVolume : 0, THEME_CHANGE_DURATION);
  _calmTheme.FadeVolume(_isBattle ? 0 : _themeVolume, THEME_CHANGE_DURATION);
}

Task<> MusicPlayer::PauseThemeMusic() { co_await FadeThemeOut(THEME_FADE_OUT_DURATION); }

Task<> MusicPlayer::PlayFinalTrainMovement() {
  co_await FadeThemeOut(FINAL_TRAIN_THEME_FADE_OUT_DURATION);
  PlayThemeMusic(MusicSoundType::WinScreen, true);
  // Started after the victory's music, because it takes a theme that isn't playing for one that
  // has ended.
  Run(_afterVictory = FollowVictory(), "What follows the victory's music");
  co_await _sfx->PlayToEnd(SoundType::TrainMovementFinal);
}

// It isn't repeated, and the result may stay open for long.
Task<> MusicPlayer::FollowVictory() {
  co_await Until([this] { return !_themeMusic.IsPlaying(); });
  PlayMainMenuMusic();
}

// ---- main menu

void MusicPlayer::PlayMainMenuMusic() {
  SoundData* data = _catalogue->Get(MusicSoundType::MainMenu);
  if (!data) return;
  // The theme leaves in the same time as the menu's music enters, so they cross.
  FadeThemeOut(MAIN_MENU_FADE_IN_DURATION);
  // A silent channel starts afresh, one that fades out is brought back, and one that plays
  // normally is left alone.
  if (!_mainMenuMusic.IsPlaying())
    _mainMenuMusic.PlaySound(*data, data->AudioClip.Get(), AudioMixerGroups::ThemeMusic, true);
  else if (!_mainMenuMusic.IsFadingOut)
    return;
  FadeIn(_mainMenuMusic, data->Volume, MAIN_MENU_FADE_IN_DURATION);
}

Task<> MusicPlayer::PauseMainMenuMusic() { co_await FadeOut(_mainMenuMusic, MAIN_MENU_FADE_OUT_DURATION); }

}  // namespace Game::inline Sounds
