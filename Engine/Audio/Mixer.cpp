#include "Engine/Audio/Mixer.hpp"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Inaudible = 1e-4f;  // -80 dB
constexpr double HighestStep = 8;   // frames of a clip for one frame of the mix

// A volume that needs 3 ms for most of its way to the goal.
class Glide {
 public:
  Glide(float& value, float goal) : _value(value), _goal(goal) {}
  ~Glide() {
    if (std::abs(_goal - _value) < Inaudible / 10) _value = _goal;
  }
  float Next() { return _value += (_goal - _value) * Part; }

 private:
  static constexpr float Part = 1 / (0.003f * Mixer::Rate);
  float& _value;
  float _goal;
};

// The curve through four frames, between the middle two.
StereoFrame Between(const StereoFrame* f, float t) {
  StereoFrame slope = (f[2] - f[0]) * 0.5f;
  StereoFrame bend = f[0] - f[1] * 2.5f + f[2] * 2 - f[3] * 0.5f;
  StereoFrame twist = (f[3] - f[0]) * 0.5f + (f[1] - f[2]) * 1.5f;
  return ((twist * t + bend) * t + slope) * t + f[1];
}

// A voice that has ended for the game may lag behind it here: so near its end it isn't cut off any more.
bool RingsOut(const MixSettings::Voice& voice) {
  constexpr double Seconds = 0.15;
  const AudioClip& clip = voice.reader->Clip();
  return !voice.loop && clip.Length() - voice.reader->Place() < Seconds * clip.Rate();
}

}  // namespace

Mixer::Mixer() {
  _volumes.fill(1);
  _sounding.reserve(256);
}

void Mixer::Follow(MixSettings& settings) {
  std::lock_guard guard(_lock);
  std::swap(settings, _handedOver);
  _isNew = true;
}

void Mixer::Reset() {
  _sounding.clear();
  _wishes.voices.clear();
  _handedOver.voices.clear();
  _isNew = false;
}

void Mixer::Render(StereoFrame* frames, int count) {
  TakeWishes();
  for (int done = 0; done < count; done += Piece) MixPiece(frames + done, std::min(Piece, count - done));
}

void Mixer::TakeWishes() {
  {
    std::lock_guard guard(_lock);
    if (!_isNew) return;
    std::swap(_wishes, _handedOver);
    _isNew = false;
  }
  for (Sounding& voice : _sounding) voice.wanted = false;
  for (const MixSettings::Voice& wish : _wishes.voices) {
    auto same = [&](const Sounding& voice) { return voice.wish.reader == wish.reader; };
    auto found = std::find_if(_sounding.begin(), _sounding.end(), same);
    if (found == _sounding.end()) {
      _sounding.push_back(Begin(wish));
    } else {
      found->wish = wish;
      found->wanted = true;
    }
  }
  std::erase_if(_sounding, [](const Sounding& voice) { return voice.over && !voice.wanted; });
  for (Sounding& voice : _sounding)
    if (!voice.wanted && !RingsOut(voice.wish)) voice.wish.volume = 0;
}

Mixer::Sounding Mixer::Begin(const MixSettings::Voice& wish) {
  Sounding voice{wish};
  voice.wait = int(wish.delay * Rate);
  // Its first moment is never softened. But loops, which begin within a wave, and sounds that go on after a
  // silence fade in.
  voice.volume = wish.reader->Place() == 0 && !wish.loop && !wish.paused ? wish.volume : 0;
  wish.reader->Read(&voice.last[1], 3, wish.loop);
  return voice;
}

void Mixer::Add(Sounding& voice, StereoFrame* bus, int count) {
  const MixSettings::Voice& wish = voice.wish;
  bool isStill = voice.wait > 0 || voice.volume == 0;
  if (isStill && !voice.wanted) voice.over = true;
  if (voice.over || (isStill && wish.paused)) return;

  int silent = std::min(voice.wait, count);
  voice.wait -= silent;
  bus += silent;
  count -= silent;

  ClipReader& reader = *wish.reader;
  double step = std::min(double(wish.pitch) * reader.Clip().Rate() / Rate, HighestStep);
  double end = voice.fraction + count * step;
  int passed = int(end);
  StereoFrame clip[4 + size_t(HighestStep) * Piece + 1];
  std::copy(voice.last.begin(), voice.last.end(), clip);
  voice.over = reader.Read(clip + 4, passed, wish.loop) < passed;

  Glide volume(voice.volume, wish.paused ? 0 : wish.volume);
  for (int i = 0; i < count; ++i) {
    double place = voice.fraction + i * step;
    bus[i] += Between(clip + int(place), float(place - int(place))) * volume.Next();
  }
  std::copy_n(clip + passed, 4, voice.last.begin());
  voice.fraction = end - passed;
}

void Mixer::MixPiece(StereoFrame* frames, int count) {
  std::fill(frames, frames + count, StereoFrame{});
  for (auto& bus : _buses) bus.fill({});
  for (Sounding& voice : _sounding)
    Add(voice, voice.wish.group < 0 ? frames : _buses[voice.wish.group].data(), count);
  // Children stand behind their parents, so each group is complete when its turn comes.
  for (int i = AudioGroupCount - 1; i >= 0; --i) {
    const AudioGroup& group = AudioGroups[i];
    StereoFrame* bus = _buses[i].data();
    if (!group.lowpass.empty()) _lowpasses[i].Process({bus, size_t(count)}, _wishes.groups[i].lowpass);
    StereoFrame* parent = group.parent < 0 ? frames : _buses[group.parent].data();
    Glide volume(_volumes[i], _wishes.groups[i].volume);
    for (int k = 0; k < count; ++k) parent[k] += bus[k] * volume.Next();
  }
  Glide volume(_volume, _wishes.volume);
  for (int k = 0; k < count; ++k) frames[k] = frames[k] * volume.Next();
  _limiter.Process({frames, size_t(count)});
}

}  // namespace Engine
