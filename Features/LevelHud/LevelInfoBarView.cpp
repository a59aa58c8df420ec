/*
 * Plays three separate signals on one figure of the panel: a pump, an arrow that flies up or down,
 * and a gleam over the bar. The arrow and the gleam are optional pictures, and their calls do
 * nothing where the template set none. Both are tweens on those pictures, so a new call first ends
 * the one still running.
 */
#include "Features/LevelHud/LevelInfoBarView.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr Color Gain = Color::Hex(0x94DC62), Loss = Color::Hex(0xFF7A66);
constexpr float ArrowWay = 26, ArrowSeconds = 0.7f;  // layout pixels
constexpr float GleamSeconds = 0.6f;

}  // namespace

void LevelInfoBarView::Pump() {
  if (pumpObjects.empty()) PumpAnim::Pump(Object(), PumpData::Light, false);
  for (auto& object : pumpObjects) PumpAnim::Pump(*object, PumpData::Light, false);
}

void LevelInfoBarView::StatChangeAnim(bool plus) {
  if (!statChangeEffect) return;
  // A running flight has to reach its end first, which puts the arrow back; otherwise the place
  // read below would be somewhere on its way, and the arrow would drift with each change.
  CompleteTweens(*statChangeEffect);
  SceneObject& arrow = statChangeEffect->Object();
  arrow.SetLocalAngle(plus ? 0 : 180);
  statChangeEffect->Tint = plus ? Gain : Loss;
  auto& rect = arrow.Get<UIRect>();
  Vec2 place = rect.AnchoredPosition();
  float way = plus ? ArrowWay : -ArrowWay;
  TweenValue(0, 1, ArrowSeconds,
             [this, &rect, place, way](float t) {
               // The last step returns to the start instead of the full way, ready for the next
               // flight; the arrow is transparent by then.
               rect.SetAnchoredPosition(t < 1 ? place + Vec2{0, way * t} : place);
               statChangeEffect->Tint.a = 1 - t;
             })
      .Target(*statChangeEffect)
      .Unscaled();
}

void LevelInfoBarView::CompleteAnim() {
  if (!effectAnim) return;
  KillTweens(*effectAnim);
  effectAnim->Tint.a = 1;
  TweenAlpha(*effectAnim, 0, GleamSeconds).Unscaled();
}

}  // namespace Game::inline LevelHud
