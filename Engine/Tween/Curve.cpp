#include "Engine/Tween/Curve.hpp"

#include <cmath>

namespace Engine {
namespace {

float Slope(const Curve::Key& a, const Curve::Key& b) {
  return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

// Level at peaks and ends, otherwise the harmonic mean of both sides: it never leaves the range of its keys.
float SmoothSlope(const std::vector<Curve::Key>& keys, size_t i) {
  if (i == 0 || i + 1 == keys.size()) return 0;
  float before = Slope(keys[i - 1], keys[i]), after = Slope(keys[i], keys[i + 1]);
  return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

}  // namespace

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)) {
  for (size_t i = 0; i < _keys.size(); ++i) {
    float smooth = SmoothSlope(_keys, i);
    Key& key = _keys[i];
    if (key.in == Smooth) key.in = smooth;
    if (key.out == Smooth) key.out = smooth;
    if (key.in == Straight) key.in = i > 0 ? Slope(_keys[i - 1], key) : 0;
    if (key.out == Straight) key.out = i + 1 < _keys.size() ? Slope(key, _keys[i + 1]) : 0;
  }
}

float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  if (time <= _keys.front().time) return _keys.front().value;
  if (time >= _keys.back().time) return _keys.back().value;
  size_t i = 1;
  while (_keys[i].time <= time) ++i;
  const Key &a = _keys[i - 1], &b = _keys[i];
  float length = b.time - a.time, t = (time - a.time) / length;
  float t2 = t * t, t3 = t2 * t, rise = 3 * t2 - 2 * t3;
  return a.value + rise * (b.value - a.value) + length * ((t3 - 2 * t2 + t) * a.out + (t3 - t2) * b.in);
}

}  // namespace Engine
