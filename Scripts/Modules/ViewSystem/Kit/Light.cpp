/*
 * Draws light as a fan of triangles whose colour fades from ring to ring. Shine sets the rings and
 * the number of rays, and Draw builds the mesh from them at each call. The functions below make a
 * glow, turning rays, or both together behind a panel's content.
 */
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr int Sides = 32;          // of a full disc
constexpr float TurnSeconds = 40;  // of the rays

}  // namespace

Light& Light::Shine(std::vector<Ring> rings, int rays) {
  _rings = std::move(rings);
  _rays = rays;
  return *this;
}

void Light::Draw(DrawList& list, const Affine& place) {
  // Shared by all lights and kept between calls to spare allocations, so Draw must not run twice
  // at the same time.
  static std::vector<DrawVertex> vertices;
  static std::vector<uint32_t> indices;
  vertices.clear(), indices.clear();
  Vec2 middle = Rect().Area().Center(), radius = Rect().Size() / 2;
  // Each ray takes two edges, one for itself and one for the gap: 16 rays make 32 edges.
  int edges = _rays > 0 ? _rays * 2 : Sides;
  // One direction more than there are edges: the last repeats the first, so that the final
  // triangles close the circle.
  for (int edge = 0; edge <= edges; ++edge) {
    float angle = float(edge) / float(edges) * 2 * Pi;
    Vec2 direction = radius * Vec2{std::cos(angle), std::sin(angle)};
    for (const Ring& ring : _rings)
      vertices.push_back(
          {place.Point(middle + direction * ring.at), {}, PackColor(Tint.WithAlpha(Tint.a * ring.strength))});
  }
  const auto rings = uint32_t(_rings.size());
  const uint32_t step = _rays > 0 ? 2 : 1;  // there is a gap beside each ray
  for (uint32_t edge = 0; edge < uint32_t(edges); edge += step)
    for (uint32_t ring = 0; ring + 1 < rings; ++ring) {
      // Vertices lie direction by direction. With 2 rings, edge 3 starts at 6 and gives the
      // triangles 6, 7, 9 and 6, 9, 8.
      const uint32_t i = edge * rings + ring;
      indices.insert(indices.end(), {i, i + 1, i + rings + 1});
      // A ring at 0 has all its points in the middle, where this second triangle would have no
      // area.
      if (_rings[ring].at > 0) indices.insert(indices.end(), {i, i + rings + 1, i + rings});
    }
  list.Triangles(nullptr, nullptr, vertices, indices);
}

Light& AddGlow(UIParent parent, const Color& color, std::vector<Light::Ring> rings) {
  Light& light = AddBox(parent, "glow").Object().Add<Light>().Shine(std::move(rings));
  light.Tint = color;
  return light;
}

void AddPanelRays(UIParent panel, const Color& color, float fromTop) {
  constexpr float Border = 22, Reach = 440;
  UIRect& inside = AddClipArea(panel).Fill(Border).SetWish({.ignored = true});
  inside.Object().MoveFirst();
  // Top counts from the clip area, which starts 22 inside the panel. For fromTop 200 it is -262,
  // which puts the middle at 178 in there and so 200 below the panel's edge.
  AddRays(inside, color.WithAlpha(0.45f), 16).Size({2 * Reach, 2 * Reach}).Top(fromTop - Border - Reach);
  AddGlow(inside, color.WithAlpha(0.3f)).Size({Reach, Reach}).Top(fromTop - Border - Reach / 2);
}

Light& AddRays(UIParent parent, const Color& color, int rays) {
  Light& light = AddBox(parent, "rays").Object().Add<Light>();
  light.Shine({{0, 1}, {0.55f, 0.7f}, {1, 0}}, rays).Tint = color;
  // A full turn at even speed ends as it began, so the repeat doesn't show.
  TweenSpin(light.Object(), -360, TurnSeconds).Ease(Ease::Linear).Forever().On(TweenClock::Watched);
  return light;
}

}  // namespace Game::inline ViewSystem
