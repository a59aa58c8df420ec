/*
 * Starts the tweens that move, scale, turn and fade parts of the interface. An entrance first
 * completes what still runs on the object, reads its resting state, puts it at the start at once
 * and then lets it come back. DropIn and DealIn build on ComeFrom; FinishMotion ends such motions
 * early for a whole tree.
 */
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline ViewSystem {
namespace {

// Lengths are layout pixels and seconds.
constexpr float DropHeight = 40, DropSeconds = 0.18f, DropDelay = 0.06f;
constexpr float PopSeconds = 0.3f, PopStep = 0.08f, PopOvershoot = 2.3f;
constexpr float DealDepth = 120, DealAngle = 4, DealSeconds = 0.26f, DealStep = 0.09f;
constexpr float HopScale = 1.2f, HopSeconds = 0.16f;
constexpr float BarSeconds = 0.3f, RestDelay = 0.25f;

}  // namespace

Tween ComeFrom(SceneObject& object, float height, float seconds) {
  // Otherwise the place read below could be one halfway through an earlier motion, and the element
  // would stay there.
  CompleteTweens(object);
  auto& rect = object.Get<UIRect>();
  Vec2 place = rect.AnchoredPosition();
  auto put = [&rect, place](float above) { rect.SetAnchoredPosition(place + Vec2{0, above}); };
  // Set at once and not by the tween, so that the element doesn't show at its place during a
  // delay.
  put(height);
  return TweenValue(height, 0, seconds, put).Target(object).Ease(Ease::OutBack).Unscaled();
}

void DropIn(SceneObject& sign) { ComeFrom(sign, DropHeight, DropSeconds).Delay(DropDelay); }

// Prize number 2 waits 0.16 seconds. The scale it grows back to is read before it is set to 0.
void PopIn(SceneObject& prize, int place) {
  CompleteTweens(prize);
  Vec2 scale = prize.LocalScale();
  prize.SetLocalScale(0);
  TweenScale(prize, scale, PopSeconds)
      .Ease(Ease::OutBack, PopOvershoot)
      .Delay(float(place) * PopStep)
      .Unscaled();
}

void DealIn(SceneObject& card, int place) {
  float delay = float(place) * DealStep;
  // ComeFrom reads the card's place, so the parent's layout has to be done by then.
  if (UIRect* parent = card.Get<UIRect>().Parent()) parent->LayOutNow();
  // Must come before the turn starts, because it completes the tweens on the card.
  ComeFrom(card, -DealDepth, DealSeconds).Delay(delay);
  card.SetLocalAngle(-DealAngle);
  TweenTurn(card, 0, DealSeconds).Delay(delay).Unscaled();
  if (UIGroup* group = card.Find<UIGroup>()) {
    group->Alpha = 0;
    TweenAlpha(*group, 1, DealSeconds / 2).Delay(delay).Unscaled();
  }
}

void Hop(SceneObject& icon) {
  // Hops in quick succession would otherwise each start from an enlarged scale, and the icon would
  // keep growing.
  CompleteTweens(icon);
  TweenScale(icon, icon.LocalScale() * HopScale, HopSeconds / 2).Loops(2, Loop::BackAndForth).Unscaled();
}

void FinishMotion(SceneObject& root) {
  // Leaves out the children of such an object too.
  if (root.Find<Light>()) return;  // its rays turn for ever
  CompleteTweens(root);
  // Some tweens run on a component and not on its object, such as the fade of a group in DealIn.
  for (auto& component : root.Components()) CompleteTweens(*component);
  for (size_t i = 0; i < root.ChildCount(); ++i) FinishMotion(root.Child(i));
}

void MoveBar(Slider& bar, float value) {
  // Stops the bar where it is, so that it goes on from there to the new value.
  KillTweens(bar);
  if (SceneObject* behind = bar.Object().FindChild("rest")) {
    auto& rest = behind->Get<UIPicture>();
    // The share of the bar that the value fills: 50 between 0 and 200 gives 0.25. Most and Least
    // must differ.
    float goal = (value - bar.Least) / (bar.Most - bar.Least), now = bar.Filling()->Amount();
    // The rest covers the old and the new filling, and never shrinks here: that waits for the
    // delay.
    rest.SetAmount(std::max({goal, now, rest.Amount()}));
    // Each change has a delay of its own, so that further hits don't hold the rest back.
    TweenValue(0, 1, RestDelay, [](float) {}).Tie(rest).Unscaled().OnDone([&rest, goal] {
      // An earlier change may still be shrinking the rest, towards another goal.
      KillTweens(rest);
      TweenProperty(rest, &UIPicture::Amount, &UIPicture::SetAmount, goal, BarSeconds).Unscaled();
    });
  }
  TweenProperty(bar, &Slider::Value, &Slider::SetValue, value, BarSeconds).Unscaled();
}

}  // namespace Game::inline ViewSystem
