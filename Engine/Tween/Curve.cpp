/*
 * Turns keys into cubic or eased pieces and finds the one that holds at a time. The constructor
 * does the costly part once: it adds neighbouring keys for a round, takes a slope at each key and
 * stores one piece for each gap, so that PieceFrom only searches. Keys must come sorted by time,
 * since nothing here sorts them.
 */
#include "Engine/Tween/Curve.hpp"

#include <span>

#include "Engine/Core/Math.hpp"
#include "Engine/Data/Json.hpp"

namespace Engine {
namespace {

float Slope(const Curve::Key& a, const Curve::Key& b) {
  return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

// Between two slopes: never so steep that the line leaves the range of its keys.
float SmoothSlope(float before, float after) {
  // The harmonic mean, less than twice the smaller slope: 1 and 3 give 1.5. Slopes of unlike sign,
  // or a flat one, give 0, which also keeps the divisor from being 0.
  return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

// With those keys of the rounds before and after that shape the line within this one.
std::vector<Curve::Key> WithNeighbours(std::vector<Curve::Key> keys, float round) {
  if (round <= 0 || keys.empty()) return keys;
  // A last key at the end of the round falls on the first key of the next, so it goes.
  if (keys.front().time <= 0 && keys.back().time >= round) keys.pop_back();
  std::vector<Curve::Key> all;
  auto add = [&all](std::span<const Curve::Key> some, float later) {
    for (Curve::Key key : some) {
      key.time += later;
      all.push_back(key);
    }
  };
  const std::span<const Curve::Key> own(keys);
  // Two on each side, because a piece that reaches over the edge ends at an outer key, whose slope
  // needs one key more.
  const size_t near = std::min(keys.size(), size_t(2));
  add(own.last(near), -round);
  add(own, 0);
  add(own.first(near), round);
  return all;
}

}  // namespace

Curve::Curve(const std::vector<Key>& keys, float round) : _keys(WithNeighbours(keys, round)) {
  if (_keys.empty()) return;
  auto slopeAt = [this](size_t i) {
    bool inner = i > 0 && i + 1 < _keys.size();
    return inner ? SmoothSlope(Slope(_keys[i - 1], _keys[i]), Slope(_keys[i], _keys[i + 1])) : 0;
  };
  for (size_t i = 1; i < _keys.size(); ++i) {
    const Key &from = _keys[i - 1], &to = _keys[i];
    float length = to.time - from.time, rise = to.value - from.value;
    float first = length * slopeAt(i - 1), last = length * slopeAt(i);
    // The cubic rises by `rise` and has the slopes `first` and `last` at its ends. With an ease,
    // only `a` counts.
    _pieces.push_back({from.value, to.ease ? rise : first, 3 * rise - 2 * first - last,
                       first + last - 2 * rise, from.time, length > 0 ? 1 / length : 0, to.ease});
  }
}

Curve::Piece Curve::PieceFrom(float time) const {
  if (_keys.empty()) return {};
  if (time >= _keys.back().time) return {_keys.back().value};
  // Put this way, a NaN also gets the first value.
  if (!(time >= _keys.front().time)) return {_keys.front().value};
  // Ends in time, as the last key is later than `time`. Of keys at the same time the last one
  // wins.
  size_t i = 0;
  while (time >= _keys[i + 1].time) ++i;
  return _pieces[i];
}

float Curve::At(float time) const {
  // At the first key its own value counts, even if another key shares its time.
  return !_keys.empty() && time <= _keys.front().time ? _keys.front().value : PieceFrom(time).At(time);
}

void ReadData(const DataReader& from, Curve& curve) {
  if (!from.IsList()) {
    float value = 0;
    ReadData(from, value);
    curve = Curve(value);
    return;
  }
  std::vector<Curve::Key> keys(from.Count());
  for (size_t i = 0; i < keys.size(); ++i) {
    DataReader key = from[i];
    // The curve stays as it was if an entry is wrong.
    if (!key.IsList() || key.Count() < 2) return key.Expected("a time and a value");
    ReadData(key[0], keys[i].time);
    ReadData(key[1], keys[i].value);
    if (key.Count() > 2) ReadData(key[2], keys[i].ease);
  }
  curve = Curve(keys);
}

void WriteData(DataWriter& to, const Curve& curve) {
  to.text += '[';
  for (const Curve::Key& key : curve.Keys()) {
    if (&key != curve.Keys().data()) to.text += ',';
    to.text += '[';
    WriteData(to, key.time);
    to.text += ',';
    WriteData(to, key.value);
    if (key.ease) to.text += ",\"" + EnumName(*key.ease) + '"';
    to.text += ']';
  }
  to.text += ']';
}

}  // namespace Engine
