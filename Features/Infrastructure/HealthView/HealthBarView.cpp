#include "Features/Infrastructure/HealthView/HealthBarView.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr Color Outline = Color::Hex(0x1E1A2B), Empty = Color::Hex(0x4A3A4E), Rest = Color::Hex(0xFFF1D0);
constexpr float OutlineWidth = 0.035f, Cut = 0.035f;  // units
constexpr float SignSize = 0.3f;

// A plate with cut corners. Its edge fades over one pixel, or the corners would be stairs.
void DrawPlate(DrawList& list, const Affine& place, const Bounds& b, float cut, const Color& color) {
  if (b.max.x <= b.min.x) return;
  cut = std::min(cut, (b.max.x - b.min.x) / 2);
  const Vec2 corners[8] = {{b.min.x + cut, b.min.y}, {b.max.x - cut, b.min.y}, {b.max.x, b.min.y + cut},
                           {b.max.x, b.max.y - cut}, {b.max.x - cut, b.max.y}, {b.min.x + cut, b.max.y},
                           {b.min.x, b.max.y - cut}, {b.min.x, b.min.y + cut}};
  static constexpr Vec2 Outwards[8] = {{-0.4f, -1}, {0.4f, -1}, {1, -0.4f}, {1, 0.4f},
                                       {0.4f, 1},   {-0.4f, 1}, {-1, 0.4f}, {-1, -0.4f}};
  static constexpr auto Triangles = [] {
    std::array<uint32_t, 66> all{0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6, 0, 6, 7};
    for (uint32_t i = 0, at = 18; i < 8; ++i)
      for (uint32_t next = (i + 1) % 8; uint32_t corner : {i, next, 8 + next, i, 8 + next, 8 + i})
        all[at++] = corner;
    return all;
  }();
  const float halfPixel = 0.5f / (ScreenFit::Current().Scale() * ScreenFit::PixelsPerUnit);
  const Vec2 inwards{std::min(halfPixel, (b.max.x - b.min.x) / 2), halfPixel};
  DrawVertex vertices[16];
  for (size_t i = 0; i < 8; ++i) {
    vertices[i] = {place.Point(corners[i] - Outwards[i] * inwards), {}, PackColor(color)};
    vertices[8 + i] = {place.Point(corners[i] + Outwards[i] * halfPixel), {}, PackColor(color.WithAlpha(0))};
  }
  list.Triangles(nullptr, nullptr, vertices, Triangles);
}

}  // namespace

HealthBarView& AddHealthBar(SceneObject& parent, float height, const HealthBarLook& look) {
  SceneObject& object = parent.AddChild("health-bar");
  object.SetLocalPosition(Vec2{0, height});
  object.SetActive(false);
  return object.Add<HealthBarView>(look);
}

void HealthBarView::HealthChanged(float health, float fullHealth) {
  OnHealthChanged(health);
  // The dead keep their last bit: their bar is hidden anyway.
  if (fullHealth <= 0)
    _filled = _white = 0;
  else if (health != 0)
    _filled = std::min(health / fullHealth, 1.0f);
  _white = std::max(_white, _filled);
}

void HealthBarView::WhiteEffectUpdate() { _white += (_filled - _white) * 0.1f; }

void HealthBarView::HealEffect() {
  KillTweens(*this);
  TweenValue(1.0f, 0.0f, 0.5f, [this](float light) { _healLight = light; }).Target(*this);
}

void HealthBarView::PoisonState(bool state) { SetSign(_poison, state); }
void HealthBarView::BleedingState(bool state) {
  SetSign(_bleeding, state);
  // Few ever bleed, so the drops are made when they are first needed.
  auto* drops = Object().FindBelow<ParticleSystem>(Search::WithInactive);
  if (state)
    (drops ? *drops : AddEffect(Object(), "bleeding-drops", Order() - 1)).Play();
  else if (drops)
    drops->StopEmitting();
}

void HealthBarView::SetSign(Sign& sign, bool shown) {
  sign.shown = shown;
  if (shown)
    TweenValue(0.3f, 1.0f, 1, [&sign](float scale) { sign.scale = scale; }).Ease(Ease::OutElastic).Tie(*this);
}

void HealthBarView::Draw(DrawList& list) {
  const Affine& place = Object().World();
  Vec2 half{_look.width / 2, _look.height / 2};
  Bounds inside{-half, half};
  DrawPlate(list, place, {-half - Vec2{OutlineWidth, OutlineWidth}, half + Vec2{OutlineWidth, OutlineWidth}},
            Cut + OutlineWidth / 2, Outline);
  DrawPlate(list, place, inside, Cut, Empty);
  auto part = [&](float to) { return Bounds{inside.min, {inside.min.x + _look.width * to, inside.max.y}}; };
  if (_white > _filled) DrawPlate(list, place, part(_white), Cut, Rest);
  DrawPlate(list, place, part(_filled), Cut, Lerp(_look.filling, Rest, _healLight * 0.7f));
  // Light from above.
  Bounds edge = part(_filled);
  edge.min.y = edge.max.y - _look.height * 0.35f;
  DrawPlate(list, place, edge, Cut, Rest.WithAlpha(0.25f));
  for (int i = 1; i < _look.segments; ++i) {
    float x = inside.min.x + _look.width * float(i) / float(_look.segments);
    DrawPlate(list, place, {{x - 0.01f, inside.min.y}, {x + 0.01f, inside.max.y}}, 0,
              Outline.WithAlpha(0.6f));
  }

  // One sign stands at the left end, a second one beside it.
  Vec2 at{-half.x - SignSize * 0.6f, 0};
  for (auto [sign, picture] :
       {std::pair{&_poison, "icons/buff-poison-dmg"}, {&_bleeding, "icons/buff-saw-bleed"}}) {
    if (!sign->shown) continue;
    const Picture& icon = Pictures::Find(picture);
    float scale = SignSize * sign->scale / icon.box.Size().y;
    list.Draw(icon, place * Affine::Make(at, 0, {scale, scale}) * Affine::Make(-icon.box.Center(), 0, {1, 1}),
              1);
    at.x -= SignSize;
  }
}

Bounds HealthBarView::WorldBounds() const {
  Vec2 place = Object().Position().XY();
  return Bounds::Around(place, {_look.width + 4 * SignSize, _look.height + SignSize});
}

}  // namespace Game::inline Infrastructure
