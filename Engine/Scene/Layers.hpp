#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The names of the layers on which scene objects lie. The game defines them once, at start-up.
class Layers {
 public:
  static constexpr int Most = 64;

  static void Define(std::vector<std::string> names);
  static int Find(std::string_view name);  // -1 when unknown
};

// A set of layers. An unknown name adds nothing.
class LayerMask {
 public:
  constexpr LayerMask() = default;
  explicit constexpr LayerMask(uint64_t bits) : _bits(bits) {}
  LayerMask(std::initializer_list<std::string_view> names) {
    for (std::string_view name : names) Add(name);
  }
  static constexpr LayerMask Everything() { return LayerMask(~uint64_t(0)); }

  void Add(std::string_view name) { Add(Layers::Find(name)); }
  void Add(int layer) {
    if (layer >= 0) _bits |= uint64_t(1) << layer;
  }
  constexpr bool Has(int layer) const { return _bits >> layer & 1; }
  constexpr uint64_t Bits() const { return _bits; }
  constexpr bool operator==(const LayerMask&) const = default;

 private:
  uint64_t _bits = 0;
};

}  // namespace Engine
