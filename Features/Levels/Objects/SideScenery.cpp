/*
 * Fills the strips left and right of the picture when the window is wider than it. Each strip gets
 * the scenery of the place, a navy veil that thickens towards the ground, and an ink rim along the
 * picture's edge. The order matters, as later layers cover earlier ones.
 */
#include "Features/Levels/Objects/SideScenery.hpp"

#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Levels {
namespace {

constexpr int BehindAll = -32768;
constexpr float Rim = WideSides::Rim / ScreenFit::PixelsPerUnit;
// Units. The lobby looks further down than the soil reaches.
constexpr float SoilEnd = RoadsBackEdge - 8.4f, DarkenedAbove = 3;

void Fill(DrawList& list, const Bounds& area, const Color& top, const Color& bottom) {
  // A band that lies outside the strip comes out empty and is skipped here.
  if (area.IsEmpty()) return;
  const uint32_t upper = PackColor(top), lower = PackColor(bottom);
  list.Quad(nullptr, nullptr,
            {{area.min, {}, lower},
             {{area.max.x, area.min.y}, {}, lower},
             {area.max, {}, upper},
             {{area.min.x, area.max.y}, {}, upper}});
}

}  // namespace

SideScenery::SideScenery() : Drawable(BehindAll) {}

Bounds SideScenery::WorldBounds() const { return Camera::Main() ? Camera::Main()->Picture() : Bounds(); }

void SideScenery::Draw(DrawList& list) {
  const Camera* camera = Camera::Main();
  if (!camera || !ScreenFit::Current().HasSides()) return;
  const Bounds picture = camera->Picture(),
               window{camera->WindowToWorld({}), camera->WindowToWorld(ScreenFit::Current().Window())};
  // The strips lie outside the picture, so the clip is widened to the whole screen. The early
  // return stands before this, which keeps the push and the PopClip below in pairs.
  list.PushWholeScreen();
  for (bool isLeft : {true, false}) {
    const Bounds side = isLeft ? Bounds{window.min, {picture.min.x, window.max.y}}
                               : Bounds{{picture.max.x, window.min.y}, window.max};
    _place.Draw(list, side, GameLayers({"place"}));
    auto band = [&](float from, float to, float alphaAbove, float alphaBelow) {
      const Bounds area = side.Common({{side.min.x, from}, {side.max.x, to}});
      Fill(list, area, Paint::Navy.WithAlpha(alphaAbove), Paint::Navy.WithAlpha(alphaBelow));
    };
    // Three bands meet without a gap. If SoilEnd were -8.4, the even dimming would reach down to
    // -5.4, the next band would darken from there to opaque at -8.4, and below that it is solid
    // navy.
    band(SoilEnd + DarkenedAbove, side.max.y, WideSides::Dim, WideSides::Dim);
    band(SoilEnd, SoilEnd + DarkenedAbove, WideSides::Dim, 1);
    band(side.min.y, SoilEnd, 1, 1);
    // The rim lies wholly inside the strip: on the left it ends where the picture starts, on the
    // right it starts where the picture ends.
    const float edge = isLeft ? picture.min.x - Rim : picture.max.x;
    Fill(list, {{edge, side.min.y}, {edge + Rim, side.max.y}}, Paint::Ink, Paint::Ink);
  }
  list.PopClip();
}

}  // namespace Game::inline Levels
