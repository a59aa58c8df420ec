#pragma once
#include <initializer_list>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

class DataReader;
struct DataWriter;

// A colour that changes from 0 to 1: along a trail, or over a particle's life.
//
//   Gradient{{0, Color::Hex(0xFFC64A)}, {1, Color::Hex(0xE5383B).WithAlpha(0)}}
class Gradient {
 public:
  struct Key {
    float time = 0;
    Color color;
  };

  // Keys in the order of their time. Before the first and after the last the colour stays as it is.
  Gradient(std::initializer_list<Key> keys) : _keys(keys) {}
  explicit Gradient(std::vector<Key> keys) : _keys(std::move(keys)) {}
  Gradient(const Color& color = {}) : _keys{{0, color}} {}

  Color At(float time) const;
  const std::vector<Key>& Keys() const { return _keys; }

 private:
  std::vector<Key> _keys;
};

// In files [[0, "#FFC64A"], [1, "#E5383B00"]], or one colour.
void ReadData(const DataReader& from, Gradient& gradient);
void WriteData(DataWriter& to, const Gradient& gradient);

}  // namespace Engine
