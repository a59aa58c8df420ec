#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {

// A bar without a handle: its picture is filled as far as its value goes from `Least` to `Most`.
class Slider final : public Component, public Placed<Slider> {
 public:
  float Least = 0, Most = 1;
  Event<float> OnChanged;

  float Value() const { return _value; }
  void SetValue(float value);
  UIPicture* Bar() const { return _bar.Get(); }
  void SetBar(UIPicture& bar);

 private:
  Ref<UIPicture> _bar;
  float _value = 0;
};

}  // namespace Engine
