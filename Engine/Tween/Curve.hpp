#pragma once
#include <initializer_list>
#include <optional>
#include <vector>

#include "Engine/Tween/Ease.hpp"

namespace Engine {

class DataReader;
struct DataWriter;

// A value that changes over time, drawn through keys in the order of their time. Before the first and after
// the last key it stays as it is.
//
//   Curve{{0, 0}, {0.3f, 1}, {1, 0, Ease::InQuad}}
//   [[0, 0], [0.3, 1], [1, 0, "InQuad"]]     the same in a file; a mere number stays for ever
class Curve {
 public:
  struct Key {
    float time = 0, value = 0;
    // How the value gets here from the key before. Without one the line runs smoothly through the keys, level
    // at its peaks and ends, and never swings out over them.
    std::optional<Ease> ease = {};
  };

  // The line between two keys, over the part t of their time: value + t (a + t (b + t c)), or value + a
  // ease(t).
  struct Piece {
    float value = 0, a = 0, b = 0, c = 0;
    float from = 0, perSecond = 0;
    std::optional<Ease> ease = {};

    float At(float time) const {
      float t = (time - from) * perSecond;
      return value + (ease ? a * Eased(*ease, t) : t * (a + t * (b + t * c)));
    }
  };

  Curve() = default;
  explicit Curve(float value) : Curve({Key{0, value}}) {}
  Curve(std::initializer_list<Key> keys) : Curve(std::vector<Key>(keys)) {}
  // With a length the curve is a round: after it the first key follows again, just as smoothly.
  explicit Curve(const std::vector<Key>& keys, float round = 0);

  float At(float time) const;  // 0 for a curve without keys
  // What holds from this time until the next key.
  Piece PieceFrom(float time) const;
  const std::vector<Key>& Keys() const { return _keys; }

 private:
  std::vector<Key> _keys;
  std::vector<Piece> _pieces;  // between the keys
};

void ReadData(const DataReader& from, Curve& curve);
void WriteData(DataWriter& to, const Curve& curve);

}  // namespace Engine
