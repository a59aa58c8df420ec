/*
 * Answers whether a button can be seen and pressed and which of two objects is drawn first, and
 * plays the scale tweens of things that come and go. The visibility checks combine a graphic's own
 * alpha with that of the groups over it. Both tweens first complete what is running, so the scale
 * they read is a resting one.
 */
#include "Scripts/Modules/ViewSystem/UITools.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr float BumpFrom = 0.8f, ShortestBump = 0.15f;  // of its own scale; seconds
constexpr float SinkTo = 0.94f;
constexpr float Visible = 0.5f;  // from this alpha on

// A tint of 0.8 under groups of 0.6 gives 0.48 and counts as faded.
bool IsFaded(const Graphic& graphic, float groupsAlpha) {
  return graphic.Tint.a < Visible || graphic.Tint.a * groupsAlpha < Visible;
}

// The sibling indexes from the root down. Vectors compare element by element, so {0, 2, 1} comes
// before {0, 3}.
std::vector<size_t> PlaceInTree(const SceneObject& object) {
  std::vector<size_t> place;
  for (const SceneObject* above = &object; above; above = above->Parent())
    place.insert(place.begin(), above->SiblingIndex());
  return place;
}

}  // namespace

bool UITools::IsBehind(const SceneObject& one, const SceneObject& other) {
  return PlaceInTree(one) < PlaceInTree(other);
}

void UITools::BumpScale(SceneObject& target, float duration) {
  CompleteTweens(target);
  Vec2 scale = target.LocalScale();
  target.SetLocalScale(scale * BumpFrom);
  TweenScale(target, scale, std::max(duration, ShortestBump)).Ease(Ease::OutBack).Unscaled();
}

void UITools::SinkScale(SceneObject& target, float duration) {
  CompleteTweens(target);
  Vec2 scale = target.LocalScale();
  // From scale 1 it sinks to 0.94; at the end the old scale is set again, so the next bump starts
  // from it.
  TweenScale(target, scale * SinkTo, duration).Ease(Ease::InQuad).Unscaled().OnDone([&target, scale] {
    target.SetLocalScale(scale);
  });
}

bool UITools::IsVisibleAndInteractable(const BaseButton& baseButton, const Button* button) {
  if (!baseButton.IsInit() || !baseButton.IsActiveState() || !button || !button->IsInteractable())
    return false;
  if (!baseButton.Object().IsActiveInScene()) return false;
  // Exactly 0.5 fails here, while lowestAlpha below may be 0.5.
  if (baseButton.Object().Get<UIGroup>().Alpha <= Visible) return false;
  GroupState groups = UIGroup::Over(button->Object());
  if (!groups.interactable || !groups.blocksHits || groups.lowestAlpha < Visible) return false;
  const UIPicture* picture = button->Target();
  if (!picture) return true;
  // The picture has to take hits even when only a child makes the button visible.
  return picture->TakesHits &&
         (!IsFaded(*picture, groups.alpha) || HasVisibleChildGraphic(baseButton, *picture));
}

bool UITools::HasVisibleChildGraphic(const BaseButton& baseButton, const Graphic& targetGraphic) {
  return std::ranges::any_of(baseButton.Object().FindAllBelow<Graphic>(), [&](const Graphic* graphic) {
    if (graphic == &targetGraphic || !graphic->IsActive()) return false;
    GroupState groups = UIGroup::Over(graphic->Object());
    return groups.lowestAlpha >= Visible && !IsFaded(*graphic, groups.alpha);
  });
}

}  // namespace Game::inline ViewSystem
