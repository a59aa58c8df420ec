#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {

// A bar whose filling reaches as far as its value lies between `Least` and `Most`. With a handle the player
// sets it.
class Slider final : public Component, public Placed<Slider> {
 public:
  float Least = 0, Most = 1;
  float Step = 0;          // the hand sets only multiples of it from `Least`; 0 for any value
  Event<float> OnChanged;  // by the hand or by SetValue

  float Value() const { return _value; }
  void SetValue(float value);

  UIPicture* Filling() const { return _filling.Get(); }
  void SetFilling(UIPicture& filling, PictureFill way = PictureFill::FromLeft);
  // The handle's middle runs from the left to the right edge of its parent. A press or a drag on anything of
  // the slider that takes hits brings it there.
  void SetHandle(UIRect& handle);

 private:
  void MoveHandleTo(Vec2 window);

  Ref<UIPicture> _filling;
  Ref<UIRect> _handle;
  float _value = 0;
};

}  // namespace Engine
