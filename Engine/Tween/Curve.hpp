#pragma once
#include <initializer_list>
#include <vector>

namespace Engine {

// A value that changes over time, drawn through keys in the order of their time. Before the first and after
// the last key it stays as it is.
//
//   Curve{{0, 0}, {0.3f, 1}, {1, 0}}   swells quickly and fades away
class Curve {
 public:
  struct Key {
    float time = 0, value = 0;
    float in = Smooth, out = Smooth;  // the slope on both sides, in value a unit of time
  };
  // Slopes that the curve finds itself: level at its peaks, without swinging out between the keys; or
  // straight to the neighbour.
  static constexpr float Smooth = 1e30f, Straight = 2e30f;

  Curve() = default;
  Curve(std::initializer_list<Key> keys) : Curve(std::vector<Key>(keys)) {}
  explicit Curve(std::vector<Key> keys);
  // The same value for ever.
  explicit Curve(float value) : Curve({Key{0, value}}) {}

  float At(float time) const;  // 0 for a curve without keys
  const std::vector<Key>& Keys() const { return _keys; }
  float Length() const { return _keys.empty() ? 0 : _keys.back().time; }

 private:
  std::vector<Key> _keys;
};

}  // namespace Engine
