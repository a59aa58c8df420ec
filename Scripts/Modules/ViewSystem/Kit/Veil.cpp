/*
 * Draws a vertical gradient as a stack of rectangles, one between each two neighbouring keys, and
 * lets the graphics hardware blend the colours inside them. AddTopVeil and AddBottomVeil use it
 * with navy that is densest at the edge of the screen and fades to nothing towards the middle.
 */
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr Color Navy(float alpha) { return Paint::Navy.WithAlpha(alpha); }

Veil& AddVeil(UIParent parent, Gradient colors, float height) {
  return AddBox(parent, "veil").Object().Add<Veil>(std::move(colors)).FillX().Height(height);
}

}  // namespace

void Veil::Draw(DrawList& list, const Affine& place) {
  Bounds area = Rect().Area();
  const auto& keys = _colors.Keys();
  // With fewer than two keys nothing is drawn, nor is anything before the first key or after the
  // last.
  for (size_t i = 0; i + 1 < keys.size(); ++i) {
    // Time 0 is the upper edge, which has the larger y: in an area from 0 to 400, a key at 0.6
    // lies at 160.
    float top = Lerp(area.max.y, area.min.y, keys[i].time);
    float bottom = Lerp(area.max.y, area.min.y, keys[i + 1].time);
    uint32_t upper = PackColor(keys[i].color * Tint), lower = PackColor(keys[i + 1].color * Tint);
    const DrawVertex corners[] = {{place.Point({area.min.x, top}), {}, upper},
                                  {place.Point({area.max.x, top}), {}, upper},
                                  {place.Point({area.max.x, bottom}), {}, lower},
                                  {place.Point({area.min.x, bottom}), {}, lower}};
    static constexpr uint32_t Halves[] = {0, 1, 2, 0, 2, 3};
    list.Triangles(nullptr, nullptr, corners, Halves);
  }
}

Veil& AddTopVeil(UIParent parent, float height) {
  return AddVeil(parent, Gradient{{0, Navy(0.88f)}, {0.6f, Navy(0.5f)}, {1, Navy(0)}}, height).Top(0);
}

Veil& AddBottomVeil(UIParent parent, float height) {
  return AddVeil(parent, Gradient{{0, Navy(0)}, {0.5f, Navy(0.6f)}, {1, Navy(0.9f)}}, height).Bottom(0);
}

}  // namespace Game::inline ViewSystem
