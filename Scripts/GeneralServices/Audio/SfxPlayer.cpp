/*
 * Plays effects on voices from a pool. PlaySound and PlayToEnd look up the sound's row, Begin
 * takes a free voice or makes one, and Count lists it under the sound's name, by which the limits
 * and the stops find it. A voice that doesn't loop gets a task in Ending that releases it when its
 * time is up; Release takes it off the list and makes it free again, after a stop as well.
 * OverlapSound leaves out Count, so its voices are in no list.
 */
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Audio/AudioMixerGroups.hpp"

namespace Game::inline Sounds {
namespace {

constexpr float SOFT_STOP_TIME = 0.025f;  // seconds

}  // namespace

void SfxPlayer::PlaySound(SoundName name, float delay, bool loop, MixerType mixer,
                          std::optional<float> volume) {
  SoundData* data = _catalogue->Get(name);
  if (!data) return;
  // A sound's first use makes its entry, whose lastStart of minus infinity lets it pass any
  // interval. The reference stays good through later insertions, as an unordered_map doesn't move
  // its elements.
  Sound& sound = _sounds[name.Text()];
  if (!CanPlay(*data, sound)) return;
  // The silenced voices stay in the list, so they still count towards MaxCount until they are
  // released.
  if (data->Extra.MuteSame)
    for (SoundController* other : sound.playing) other->Volume = 0;
  SoundController* voice = Begin(*data, mixer, loop, delay);
  if (!voice) return;
  // Comes after Begin, which sets the volume of the row.
  if (volume) voice->Volume = *volume;
  // Set only once a voice has begun, so a sound whose clip is missing doesn't hold back the next
  // try.
  sound.lastStart = World::Current().Clock().UnscaledTime();
  Count(name, *voice);
}

bool SfxPlayer::CanPlay(const SoundData& data, const Sound& sound) {
  float sinceLast = float(World::Current().Clock().UnscaledTime() - sound.lastStart);
  if (sinceLast < data.Extra.MinPlayInterval) return false;
  if (!data.Extra.LimitCount) return true;
  // Game time stands still in most windows, whose buttons shall be heard for all that.
  bool isPaused = World::Current().Clock().TimeScale() == 0;
  // The waits that release voices stand still with the game time. Voices that have run out would
  // then fill the limit, so in a pause only those that really play are counted.
  auto counts = [&](SoundController* voice) { return !isPaused || voice->IsPlaying(); };
  return std::ranges::count_if(sound.playing, counts) < data.Extra.MaxCount;
}

Task<> SfxPlayer::PlayToEnd(SoundName name) {
  SoundData* data = _catalogue->Get(name);
  SoundController* voice = data ? Begin(*data, MixerType::SFX) : nullptr;
  if (!voice) co_return;
  Count(name, *voice);
  co_await voice->Ending.Completed();
}

void SfxPlayer::OverlapSound(SoundName name) {
  if (SoundData* data = _catalogue->Get(name)) Begin(*data, MixerType::Overlap);
}

// ---- voices

void SfxPlayer::Count(SoundName name, SoundController& voice) {
  voice.Key = name.Text();
  _sounds[voice.Key].playing.push_back(&voice);
}

SoundController* SfxPlayer::Begin(const SoundData& data, MixerType mixer, bool loop, float delay) {
  auto clip = data.GetAudioClip();
  if (!clip) return nullptr;
  // Made only when none is free. The voices are held by unique_ptr, so pointers to them stay good
  // while _voices grows.
  if (_free.empty()) _free.push_back(_voices.emplace_back(std::make_unique<SoundController>(*_audio)).get());
  SoundController& voice = *_free.back();
  _free.pop_back();

  const ExtraSoundData& rules = data.Extra;
  float range = rules.PitchRandomPercent;
  voice.Pitch = range > 0 ? World::Current().SoundsDice().Number(1 - range, 1 + range) : 1.0f;
  voice.Key = {};
  voice.IsFadingOut = false;
  voice.PlaySound(data, clip, AudioMixerGroups::Get(mixer), loop, delay);
  if (!loop) {
    // A faster voice is done sooner: 1.1 seconds of clip at a pitch of 1.1 last 1 second. The
    // lower bound keeps a pitch near 0 from dividing by zero.
    float length = float(clip->Seconds()) / std::max(std::abs(voice.Pitch), 0.01f);
    if (rules.LowersGuns) _volumes->LowerGuns(length);
    // The delay is chosen as in SoundController::PlaySound; if the two differed, the voice would
    // be released too early or too late. Loops get no such task and keep their voice until they
    // are stopped.
    voice.Ending = ReleaseAfter(voice, (delay > 0 ? delay : rules.Delay) + length + rules.DelayAfter);
  }
  return &voice;
}

Task<> SfxPlayer::ReleaseAfter(SoundController& voice, float seconds) {
  co_await Seconds(seconds);
  Release(voice);
}

void SfxPlayer::Release(SoundController& voice) {
  if (!voice.Key.empty()) std::erase(_sounds[voice.Key].playing, &voice);
  // A fade that ran on would change the volume of the next sound on this voice, or release it
  // again when done.
  KillTweens(voice);
  voice.Stop();
  // After an early stop the timer is still waiting, and would otherwise cut off whatever the voice
  // plays next.
  voice.Ending.End();
  _free.push_back(&voice);
}

// ---- stopping

void SfxPlayer::TrySoftStopSound(SoundName name) {
  for (SoundController* voice : _sounds[name.Text()].playing)
    voice->FadeVolume(0, SOFT_STOP_TIME).OnDone([voice] { voice->Stop(); });
}

void SfxPlayer::TryFadeOutSound(SoundName name, float seconds) {
  if (seconds <= 0) return TryStopSound(name);
  // A voice that fades already keeps its first fade, so repeated calls don't put off its end.
  for (SoundController* voice : _sounds[name.Text()].playing)
    if (!std::exchange(voice->IsFadingOut, true))
      voice->FadeVolume(0, seconds).OnDone([this, voice] { Release(*voice); });
}

void SfxPlayer::TryStopSound(SoundName name) {
  // Needs the list itself and not a copy: each Release takes its voice out of it, which ends the
  // loop.
  auto& playing = _sounds[name.Text()].playing;
  while (!playing.empty()) Release(*playing.back());
}

void SfxPlayer::StopFirstAddedSound(SoundName name) {
  auto& playing = _sounds[name.Text()].playing;
  // Count appends, so the front is the oldest.
  if (!playing.empty()) Release(*playing.front());
}

std::vector<SoundController*> SfxPlayer::Playing() const {
  std::vector<SoundController*> all;
  for (auto& [name, sound] : _sounds) all.insert(all.end(), sound.playing.begin(), sound.playing.end());
  return all;
}

}  // namespace Game::inline Sounds
