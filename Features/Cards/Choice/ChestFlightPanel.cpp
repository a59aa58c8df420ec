/*
 * Moves a chest along an arc to its resting place near the lower edge while it grows to full size,
 * and fades in a dark background behind it. Build has to come first, since Fly and FadeInBack use
 * the chest and the group that it creates.
 */
#include "Features/Cards/Choice/ChestFlightPanel.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Extensions/TweenExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Cards {
namespace {

constexpr Vec2 FinalPos{0, -790};  // from the middle of the screen, in layout pixels
constexpr float ArcHeight = 260;
constexpr float StartScale = 0.5f;
constexpr float ChestFadeSeconds = 0.2f;

}  // namespace

void ChestFlightPanel::Build() {
  hideDuration = 0.14f;
  UIRect& back = AddBox(*this, "back");
  backCanvasGroup = back.Object().Add<UIGroup>();
  AddShade(back, Paint::Navy.WithAlpha(0.88f));
  chestView = AddRewardChest(*this);
}

void ChestFlightPanel::Fly(Vec2 from, float seconds) {
  SceneObject& chest = chestView->Object();
  Vec2 start = Object().Get<UIRect>().FromWindow(from);
  auto put = [&chest, start](float way) {
    chest.SetLocalPosition(CalculateParabolicArc(start, FinalPos, ArcHeight, way));
  };
  // Puts the chest at the start at once, so that it isn't seen at its old place before the tween's
  // first step.
  put(0);
  TweenValue(0, 1, seconds, put).Target(chest).Ease(Ease::Linear).Unscaled();
  chest.SetLocalScale(StartScale);
  // OutBack swings a little beyond full size before it settles, while the path itself runs evenly.
  TweenScale(chest, 1, seconds).Ease(Ease::OutBack).Unscaled();
}

void ChestFlightPanel::FadeInBack() {
  backCanvasGroup->Alpha = 0;
  TweenAlpha(*backCanvasGroup, 1, ChestFadeSeconds).Unscaled();
}

}  // namespace Game::inline Cards
