#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {

// A bar without a handle: its filling reaches as far as its value lies between `Least` and `Most`.
class Slider final : public Component, public Placed<Slider> {
 public:
  float Least = 0, Most = 1;
  Event<float> OnChanged;

  float Value() const { return _value; }
  void SetValue(float value) {
    value = std::clamp(value, Least, std::max(Least, Most));
    bool changed = value != _value;
    _value = value;
    if (_filling) _filling->SetAmount(Most > Least ? (value - Least) / (Most - Least) : 0);
    if (changed) OnChanged(value);
  }

  UIPicture* Filling() const { return _filling.Get(); }
  void SetFilling(UIPicture& filling, PictureFill way = PictureFill::FromLeft) {
    _filling = filling;
    filling.FillAs(way);
    SetValue(_value);
  }

 private:
  Ref<UIPicture> _filling;
  float _value = 0;
};

}  // namespace Engine
