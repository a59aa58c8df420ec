/*
 * Draws a health bar from stretched plates, with a pale part that trails behind lost health and
 * signs for poison and bleeding. HealthChanged sets the target, and repeated calls of
 * WhiteEffectUpdate let the pale part sink towards it. Heal light and sign scale are moved by
 * tweens and read in Draw.
 */
#include "Features/Infrastructure/HealthView/HealthBarView.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr Color Outline = Color::Hex(0x1E1A2B), Empty = Color::Hex(0x4A3A4E), Rest = Color::Hex(0xFFF1D0);
constexpr float OutlineWidth = 0.035f, Cut = 0.035f, LineWidth = 0.02f;  // units
constexpr float SignSize = 0.3f;

// A white plate with cut corners and smooth edges, or the light on it.
void DrawPlate(DrawList& list, const Picture& plate, const Affine& place, const Bounds& b, float cut,
               const Color& color) {
  constexpr float PictureHeight = 16, PictureCut = 4, PictureMargin = 2;  // pixels
  // Width follows the cut and height the bounds, so the corners keep their width however long the
  // bar is. The margin lets the smooth edge lie outside the bounds.
  const Vec2 pixel{cut / PictureCut, b.Size().y / PictureHeight}, margin = pixel * PictureMargin;
  if (b.max.x > b.min.x) list.DrawSized(plate, place, {b.min - margin, b.max + margin}, pixel.x, color);
}

}  // namespace

HealthBarView& AddHealthBar(SceneObject& parent, float height, const HealthBarLook& look) {
  SceneObject& object = parent.AddChild("health-bar");
  object.SetLocalPosition(Vec2{0, height});
  // A new bar is hidden until somebody activates its object.
  object.SetActive(false);
  return object.Add<HealthBarView>(look);
}

// 30 of 120 fills 0.25, and more than full counts as full.
void HealthBarView::HealthChanged(float health, float fullHealth) {
  OnHealthChanged(health);
  // The dead keep their last bit: their bar is hidden anyway.
  if (fullHealth <= 0)
    _filled = _white = 0;
  else if (health != 0)
    _filled = std::min(health / fullHealth, 1.0f);
  // The pale part is never shorter than the filling: healing lifts it at once, while damage leaves
  // it to sink.
  _white = std::max(_white, _filled);
}

// Closes a tenth of the distance per call, whatever the frame time: from 1 towards 0.5 it goes to
// 0.95, then 0.905.
void HealthBarView::WhiteEffectUpdate() { _white += (_filled - _white) * 0.1f; }

void HealthBarView::HealEffect() {
  // A second heal starts the light anew instead of running beside the first.
  KillTweens(*this);
  TweenValue(1.0f, 0.0f, 0.5f, [this](float light) { _healLight = light; }).Target(*this);
}

void HealthBarView::PoisonState(bool state) { SetSign(_poison, state); }
void HealthBarView::BleedingState(bool state) {
  SetSign(_bleeding, state);
  // Few ever bleed, so the drops are made when they are first needed.
  auto* drops = Object().FindBelow<ParticleSystem>(Search::WithInactive);
  // Switching off a state that never made any drops creates none.
  if (state)
    (drops ? *drops : AddEffect(Object(), "bleeding-drops", Order() - 1)).Play();
  else if (drops)
    drops->StopEmitting();
}

void HealthBarView::SetSign(Sign& sign, bool shown) {
  sign.shown = shown;
  // The tween writes into a member of this bar, hence the tie to it. Hiding needs no tween, as
  // Draw skips the sign.
  if (shown)
    TweenValue(0.3f, 1.0f, 1, [&sign](float scale) { sign.scale = scale; }).Ease(Ease::OutElastic).Tie(*this);
}

// Painted from back to front: outline, empty ground, pale part, filling, its light, dividing lines
// and signs.
void HealthBarView::Draw(DrawList& list) {
  static const Picture &plate = Pictures::Find("fx-plate"), &light = Pictures::Find("fx-plate-light");
  const Affine& place = Object().World();
  const Vec2 half{_look.width / 2, _look.height / 2}, outline{OutlineWidth, OutlineWidth};
  const Bounds inside{-half, half};
  DrawPlate(list, plate, place, {-half - outline, half + outline}, Cut + OutlineWidth / 2, Outline);
  DrawPlate(list, plate, place, inside, Cut, Empty);
  auto part = [&](float to) { return Bounds{inside.min, {inside.min.x + _look.width * to, inside.max.y}}; };
  if (_white > _filled) DrawPlate(list, plate, place, part(_white), Cut, Rest);
  DrawPlate(list, plate, place, part(_filled), Cut, Lerp(_look.filling, Rest, _healLight * 0.7f));
  DrawPlate(list, light, place, part(_filled), Cut, Rest.WithAlpha(0.55f));
  // Starts at 1, as lines stand between segments: 4 segments on a width of 2 give lines at -0.5, 0
  // and 0.5.
  for (int i = 1; i < _look.segments; ++i) {
    const float x = inside.min.x + _look.width * float(i) / float(_look.segments);
    const Vec2 line{LineWidth / 2, half.y};
    DrawPlate(list, plate, place, {Vec2{x, 0} - line, Vec2{x, 0} + line}, LineWidth / 2,
              Outline.WithAlpha(0.8f));
  }

  // One sign stands at the left end, a second one beside it.
  Vec2 at{-half.x - SignSize * 0.6f, 0};
  for (auto [sign, picture] :
       {std::pair{&_poison, "icons/buff-poison-dmg"}, {&_bleeding, "icons/buff-saw-bleed"}}) {
    if (!sign->shown) continue;
    const Picture& icon = Pictures::Find(picture);
    float scale = SignSize * sign->scale / icon.box.Size().y;
    // Read from the right: the middle of the icon moves to 0, then it is scaled to SignSize in
    // height and put in place.
    list.Draw(icon, place * Affine::Make(at, 0, {scale, scale}) * Affine::Make(-icon.box.Center(), 0, {1, 1}),
              1);
    // A hidden sign takes no step, so a single one stands next to the bar.
    at.x -= SignSize;
  }
}

Bounds HealthBarView::WorldBounds() const {
  Vec2 place = Object().Position().XY();
  // Wider than the plate by 0.6 units at either end, because the signs stand outside it.
  return Bounds::Around(place, {_look.width + 4 * SignSize, _look.height + SignSize});
}

}  // namespace Game::inline Infrastructure
