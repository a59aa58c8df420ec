/*
 * Makes a text that rises, fades and can remove itself. The fading goes through the UIGroup that
 * AddFloatingText puts beside the text, so PlayAnimation relies on it.
 */
#include "Features/Global/UI/SharedControls/FloatingText.hpp"

#include "Engine/Tween/Sequence.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr float FloatWay = 60, FloatSeconds = 1.5f, FloatFadeIn = 0.2f, FloatFadeOut = 0.3f;
constexpr float FloatFirstAlpha = 0.3f, FloatLastAlpha = 0.1f;

}  // namespace

FloatingText& AddFloatingText(UIParent parent, const TextStyle& style) {
  SceneObject& object = AddText(parent, style, "").Object();
  object.Add<UIGroup>().Alpha = FloatFirstAlpha;
  return object.Add<FloatingText>();
}

Tween FloatingText::PlayAnimation() {
  auto& group = Object().Get<UIGroup>();
  // The goal is reckoned from the present place, so the text has to be positioned before this is
  // called.
  Tween rise = TweenMoveLocalY(Object(), Object().LocalPosition().y + FloatWay, FloatSeconds);
  if (RiseCurve) rise.Ease(RiseCurve);
  // At normal speed it is fully visible from 0.2 to 1.2 seconds and fades until 1.5. A
  // TweenTimeScale of 2 halves these times.
  Sequence motion(*this);
  motion.Append(rise)
      .Insert(0, TweenAlpha(group, 1, FloatFadeIn))
      .Insert(FloatSeconds - FloatFadeOut, TweenAlpha(group, FloatLastAlpha, FloatFadeOut))
      .Unscaled()
      .Speed(TweenTimeScale);
  return motion;
}

Task<> FloatingText::PlayAnimationWithSelfDestroy(std::string text, std::optional<float> timeScale) {
  if (!text.empty()) {
    TweenTimeScale = timeScale.value_or(TweenTimeScale);
    Localize(text);
    co_await PlayAnimation();
  }
  Object().Destroy();
}

}  // namespace Game::inline SharedControls
