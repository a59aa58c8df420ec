/*
 * Moves the cut-offs of the mixer's low-pass filters, either to a lasting state for the music or
 * down and back again for the main group. For the music the name of a knob is also the id of its
 * tween, so a new fade replaces the old one on that knob alone.
 */
#include "Scripts/GeneralServices/Audio/MixerLowpassController.hpp"

#include "Engine/Tween/Sequence.hpp"

namespace Game::inline Sounds {
namespace {

constexpr std::string_view MAIN_GROUP_LOWPASS = "MainGroupLowpass";
constexpr std::string_view MUSIC_LOWPASS = "MusicLowpass";
constexpr std::string_view THEME_MUSIC_LOWPASS = "ThemeMusicLowpass";

constexpr float DEFAULT_LOWPASS_CUTOFF = 22000;  // hertz: open
constexpr float MUFFLED_LOWPASS_CUTOFF = 2000;

// Starts from the knob's own value, so an interrupted fade goes on without a jump. The name is
// kept as a view and must outlive the tween, as the constants do.
Tween TweenKnob(Audio& audio, std::string_view knob, float value, float seconds) {
  return TweenValue([&audio, knob] { return audio.Get(knob); }, value, seconds,
                    [&audio, knob](float value) { audio.Set(knob, value); });
}

}  // namespace

void MixerLowpassController::SetMusicMuffled(bool muffled, float fadeDuration) {
  for (std::string_view knob : {MUSIC_LOWPASS, THEME_MUSIC_LOWPASS})
    FadeLowpass(knob, muffled ? MUFFLED_LOWPASS_CUTOFF : DEFAULT_LOWPASS_CUTOFF, fadeDuration);
}

void MixerLowpassController::FadeLowpass(std::string_view knob, float cutoff, float duration) {
  KillTweensById(knob);
  // Comes after the kill, or an older fade would overwrite the value.
  if (duration <= 0) return _audio->Set(knob, cutoff);
  TweenKnob(*_audio, knob, cutoff, duration).Id(knob).Unscaled();
}

void MixerLowpassController::PlayMainGroupDip(float cutoff, float fadeIn, float hold, float fadeOut) {
  Sequence()
      .Append(TweenKnob(*_audio, MAIN_GROUP_LOWPASS, cutoff, fadeIn))
      .Interval(hold)
      .Append(TweenKnob(*_audio, MAIN_GROUP_LOWPASS, DEFAULT_LOWPASS_CUTOFF, fadeOut));
}

}  // namespace Game::inline Sounds
