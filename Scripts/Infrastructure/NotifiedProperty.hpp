#pragma once
#include "Scripts/Game.hpp"

namespace Game {

// A value that tells when it is set, also to what it was before. Who only watches gets it as const.
template <class T>
class NotifiedProperty {
 public:
  NotifiedProperty(T value = T()) : _value(std::move(value)) {}

  const T& Value() const { return _value; }
  operator const T&() const { return _value; }
  void SetValue(T value) {
    _value = value;
    OnValueChanged(std::move(value));
  }

  mutable Event<T> OnValueChanged;

 private:
  T _value;
};

}  // namespace Game
