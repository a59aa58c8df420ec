/*
 * Turns a clip from a data file into a table of curve pieces and moves time through it. ReadClip
 * has a Reader collect keys by part and channel, make a curve of each such line and cut the curves
 * into pieces at the key times. BoundClip::Pose picks the row for a time and evaluates one piece
 * for each track, so tracks and pieces must keep the same order. ClipTime walks over the events,
 * which it needs sorted by time.
 */
#include "Engine/Animation/Clip.hpp"

#include <algorithm>
#include <cmath>
#include <set>

#include "Engine/Data/JsonMath.hpp"
#include "Engine/Graphics/Pictures.hpp"

namespace Engine {
namespace {

constexpr std::string_view Members[] = {"length", "loop", "swap", "poses", "events"};

// What a pose may say about a part: one number for all its channels, or a list with one for each.
struct Word {
  std::string_view text;
  Channel first;
  int count;
};
constexpr Word Words[] = {{"turn", Channel::Turn, 1},
                          {"move", Channel::MoveX, 2},
                          {"scale", Channel::ScaleX, 2},
                          {"alpha", Channel::Alpha, 1}};

// The keys of one channel of one part, as they are collected from the poses.
struct Line {
  std::string part;
  Channel channel;
  std::vector<Curve::Key> keys;
};

class Reader {
 public:
  Reader(Clip& clip, const ClipRules& rules, std::vector<std::string>& parts)
      : _clip(clip), _rules(rules), _parts(parts) {}

  void Read(const DataReader& from) {
    if (!from.IsObject()) return from.Expected("a clip");
    if (auto loop = from.Find("loop")) ReadData(*loop, _clip.loop);
    if (auto poses = from.Find("poses"))
      for (size_t i = 0; i < poses->Count(); ++i) ReadPose((*poses)[i]);
    if (auto events = from.Find("events"))
      for (size_t i = 0; i < events->Count(); ++i) ReadEvent((*events)[i]);
    // Comes after poses and events, as a length in the file replaces the one that they have
    // stretched to their last time.
    if (auto length = from.Find("length")) ReadData(*length, _clip.length);
    // Keeps the length above zero, since ClipTime divides by it.
    _clip.length = std::max(_clip.length, 0.01f);
    // Needs the final length to find the half, and must add its keys before MakeTracks turns the
    // lines into curves.
    if (auto swap = from.Find("swap")) Swap(*swap);
    MakeTracks();
    for (size_t i = 0; i < from.Count(); ++i)
      if (std::find(std::begin(Members), std::end(Members), from[i].Key()) == std::end(Members))
        from[i].ExpectedKey();
  }

 private:
  void ReadPose(const DataReader& from) {
    if (!from.IsObject()) return from.Expected("a pose");
    Curve::Key key;
    if (auto at = from.Find("at")) ReadData(*at, key.time);
    if (auto ease = from.Find("ease")) ReadData(*ease, key.ease);
    _clip.length = std::max(_clip.length, key.time);
    for (size_t i = 0; i < from.Count(); ++i) {
      DataReader part = from[i];
      if (part.Key() == "at" || part.Key() == "ease") continue;
      if (part.IsObject())
        ReadPart(part, key);
      else
        Add(part, part.Key(), Words[0], key);
    }
  }

  void ReadPart(const DataReader& from, Curve::Key key) {
    std::string part(from.Key());
    if (auto ease = from.Find("ease")) ReadData(*ease, key.ease);
    for (size_t i = 0; i < from.Count(); ++i) {
      DataReader member = from[i];
      auto word =
          std::find_if(std::begin(Words), std::end(Words), [&](auto& w) { return w.text == member.Key(); });
      if (word != std::end(Words))
        Add(member, part, *word, key);
      else if (member.Key() == "color")
        AddColor(member, part, key);
      else if (member.Key() == "shown")
        AddShown(member, part, key);
      else if (member.Key() == "picture")
        AddPicture(member, part, key.time);
      else if (member.Key() != "ease")
        member.ExpectedKey();
    }
  }

  void Add(const DataReader& from, std::string_view part, const Word& word, Curve::Key key) {
    for (int i = 0; i < word.count; ++i) {
      // A bare number goes to each channel of the word: "scale": 2 sets both ScaleX and ScaleY to
      // 2, while "move": [4, -3] gives MoveX 4 and MoveY -3.
      ReadData(from.IsList() && from.Count() > size_t(i) ? from[size_t(i)] : from, key.value);
      auto channel = Channel(int(word.first) + i);
      // With mirrored rules a move of [4, -3] becomes -4, -3 and a turn of 30 becomes -30.
      bool mirrors = channel == Channel::MoveX || channel == Channel::Turn;
      if (mirrors && _rules.mirrored) key.value = -key.value;
      Keys(part, channel).push_back(key);
    }
  }

  void AddColor(const DataReader& from, std::string_view part, Curve::Key key) {
    Color color;
    ReadData(from, color);
    const std::pair<Channel, float> parts[] = {
        {Channel::Red, color.r}, {Channel::Green, color.g}, {Channel::Blue, color.b}};
    for (auto& [channel, value] : parts) {
      key.value = value;
      Keys(part, channel).push_back(key);
    }
  }

  void AddShown(const DataReader& from, std::string_view part, Curve::Key key) {
    bool shown = true;
    ReadData(from, shown);
    key.value = shown;
    Keys(part, Channel::Shown).push_back(key);
  }

  void AddPicture(const DataReader& from, std::string_view part, float at) {
    std::string name;
    ReadData(from, name);
    _clip.pictures.push_back({at, Number(part), &Pictures::Find(name)});
  }

  void ReadEvent(const DataReader& from) {
    if (!from.IsList() || from.Count() < 2) return from.Expected("a time and a name");
    ClipEvent event;
    ReadData(from[0], event.at);
    ReadData(from[1], event.name);
    if (from.Count() > 2) ReadData(from[2], event.number);
    _clip.length = std::max(_clip.length, event.at);
    _clip.events.push_back(event);
    std::sort(_clip.events.begin(), _clip.events.end(), [](auto& a, auto& b) { return a.at < b.at; });
  }

  // New names go to the end of the list, so the numbers handed out before stay right.
  int Number(std::string_view part) {
    auto index = std::ranges::find(_parts, part) - _parts.begin();
    if (index == std::ssize(_parts)) _parts.emplace_back(part);
    return int(index);
  }

  // The reference holds only until another line is added, as _lines may move then; callers use it
  // at once.
  std::vector<Curve::Key>& Keys(std::string_view part, Channel channel) {
    for (Line& line : _lines)
      if (line.part == part && line.channel == channel) return line.keys;
    return _lines.emplace_back(Line{std::string(part), channel, {}}).keys;
  }

  // Repeats lines of the first half in the second, for the partner of each part. With a length of
  // 1, keys of leg-front at 0 and 0.25 give leg-back keys at 0.5 and 0.75. Pictures and events
  // aren't among the lines, so they aren't repeated.
  void Swap(const DataReader& from) {
    std::vector<std::vector<std::string>> pairs;
    ReadData(from, pairs);
    // The comparison serves as the index: in the pair leg-front, leg-back it is 1 for leg-front,
    // which gives leg-back, and 0 the other way round. A part without a pair is its own partner.
    auto partner = [&](const std::string& part) {
      for (auto& pair : pairs)
        if (pair.size() == 2 && (pair[0] == part || pair[1] == part)) return pair[pair[0] == part];
      return part;
    };
    // Walks over a copy, as Keys may add lines, and keys added here must not be copied again.
    const std::vector<Line> half = _lines;
    for (const Line& line : half) {
      if (line.keys.back().time >= _clip.length / 2) continue;
      for (Curve::Key key : line.keys) {
        key.time += _clip.length / 2;
        Keys(partner(line.part), line.channel).push_back(key);
      }
    }
  }

  void MakeTracks() {
    std::vector<Curve> curves;
    std::set<float> times{0};
    for (Line& line : _lines) {
      bool upright = (line.channel == Channel::Turn || line.channel == Channel::MoveX) &&
                     std::ranges::count(_rules.upright, line.part) > 0;
      _clip.tracks.push_back({Number(line.part), line.channel, upright});
      for (const Curve::Key& key : curves.emplace_back(MakeCurve(line)).Keys())
        if (key.time > 0 && key.time <= _clip.length) times.insert(key.time);
    }
    _clip.times.assign(times.begin(), times.end());
    // One row for each time, with one piece for each track: track t in row r is at r *
    // tracks.size() + t, which Pose relies on.
    for (float time : times)
      for (const Curve& curve : curves) _clip.pieces.push_back(curve.PieceFrom(time));
  }

  Curve MakeCurve(Line& line) const {
    std::vector<Curve::Key>& keys = line.keys;
    std::sort(keys.begin(), keys.end(), [](auto& a, auto& b) { return a.time < b.time; });
    // A clip that doesn't loop begins at rest: with a first key at 0.2, the part gets its rest
    // value at 0 and moves on from there.
    if (!_clip.loop && keys.front().time > 0)
      keys.insert(keys.begin(), {0, PartPose::Rest[size_t(line.channel)]});
    if (line.channel == Channel::Shown) keys = Stepped(keys, _clip.loop);
    return Curve(keys, _clip.loop ? _clip.length : 0);
  }

  // Each value holds until the next key.
  static std::vector<Curve::Key> Stepped(const std::vector<Curve::Key>& keys, bool loop) {
    std::vector<Curve::Key> stepped;
    // In a loop the last value holds on into the next round. Values of 0 at 0.2 and 1 at 0.5
    // become 1 and 0 at 0.2, then 0 and 1 at 0.5: two keys at one time make the jump.
    float before = loop ? keys.back().value : keys.front().value;
    for (const Curve::Key& key : keys) {
      stepped.push_back({key.time, before, Ease::Linear});
      stepped.push_back({key.time, key.value, Ease::Linear});
      before = key.value;
    }
    return stepped;
  }

  Clip& _clip;
  const ClipRules& _rules;
  std::vector<std::string>& _parts;
  std::vector<Line> _lines;
};

}  // namespace

Clip ReadClip(const DataReader& from, std::string name, const ClipRules& rules,
              std::vector<std::string>& parts) {
  Clip clip;
  clip.name = std::move(name);
  Reader(clip, rules, parts).Read(from);
  return clip;
}

void BoundClip::Pose(float time, const PosedParts& parts, Engine::Pose& pose) const {
  auto indexOf = [this](int part) { return _indexes ? _indexes[part] : part; };
  size_t row = 0;
  while (row + 1 < _clip->times.size() && _clip->times[row + 1] <= time) ++row;
  const Curve::Piece* piece = _clip->pieces.data() + row * _clip->tracks.size();
  for (const Clip::Track& track : _clip->tracks) {
    int part = indexOf(track.part);
    float value = piece++->At(time);
    pose[size_t(part)].Set(track.channel,
                           track.upright ? value - parts.FromUpright(part, track.channel) : value);
  }
  for (const Clip::PictureKey& key : _clip->pictures)
    if (key.at <= time) pose[size_t(indexOf(key.part))].picture = key.picture;
}

// Raises what stands after `from`, up to and including `to`; what stands at `from` itself only
// when fresh, as the frame before has raised it otherwise. In a loop of length 1 that goes from
// 0.9 to 1.4, an event at 0.25 is past in round 0, but stands at 1.25 in round 1 and is raised.
bool ClipTime::Advance(const Clip& clip, double by, const std::function<bool(const ClipEvent&)>& raise) {
  double from = seconds, to = from + by;
  if (!clip.loop) to = std::clamp(to, 0.0, double(clip.length));
  bool fresh = std::exchange(isFresh, false);
  for (double round = std::floor(from / clip.length);; ++round) {
    for (const ClipEvent& event : clip.events) {
      double at = round * clip.length + event.at;
      if (at > to || at < from || (at == from && !fresh)) continue;
      // Time stands at the event while it is raised. When `raise` returns false it is left alone,
      // as the handler may have set it anew.
      seconds = at;
      if (!raise(event)) return false;
    }
    // Goes into the next round even if that begins exactly at `to`, so that an event at 0 is
    // raised on time.
    if (!clip.loop || (round + 1) * clip.length > to) break;
  }
  seconds = to;
  return true;
}

float ClipTime::Seconds(const Clip& clip) const {
  if (!clip.loop) return float(seconds);
  return float(seconds - std::floor(seconds / clip.length) * clip.length);
}

}  // namespace Engine
