#pragma once
#include "Engine/Tween/Curve.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// A word that rises and fades, in real time.
class FloatingText final : public Component {
 public:
  std::shared_ptr<const Curve> RiseCurve;
  float TweenTimeScale = 1;

  void Localize(std::string_view text) { Object().Get<UIText>().SetText(text); }
  Tween PlayAnimation();
  // Without a text it is destroyed at once.
  Task<> PlayAnimationWithSelfDestroy(std::string text, std::optional<float> timeScale = {});
};
FloatingText& AddFloatingText(UIParent parent, const TextStyle& style);

}  // namespace Game::inline SharedControls
