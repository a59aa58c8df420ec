#pragma once
#include <cstdint>
#include <string_view>
#include <type_traits>

namespace Engine {

class World;

// One number for everything that was added, in this order. Two runs that went alike have the same.
class StateHash {
 public:
  template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
  void Add(T value) {
    AddBytes(&value, sizeof value);
  }
  void Add(std::string_view text) { AddBytes(text.data(), text.size()); }
  // Clock, dice, and all objects with their places.
  void Add(World& world);

  uint64_t Value() const { return _value; }

 private:
  void AddBytes(const void* bytes, size_t count);
  uint64_t _value = 0xCBF29CE484222325;
};

}  // namespace Engine
