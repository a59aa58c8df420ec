#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// Light that spreads from the middle of its rectangle to the edges: a glow, or rays of it.
class Light final : public Graphic, public Placed<Light> {
 public:
  struct Ring {
    float at = 0;  // from the middle, 0, to the edge, 1
    float strength = 1;
  };

  // Without rays it shines to all sides.
  Light& Shine(std::vector<Ring> rings, int rays = 0);
  void Draw(DrawList& list, const Affine& place) override;

 private:
  std::vector<Ring> _rings{{0, 1}, {1, 0}};
  int _rays = 0;
};

Light& AddGlow(UIParent parent, const Color& color, std::vector<Light::Ring> rings = {{0, 1}, {1, 0}});
// They turn slowly, behind prizes and titles.
Light& AddRays(UIParent parent, const Color& color, int rays);
// Rays that stay inside a panel, behind all that it holds. Their middle lies so far below its upper edge.
void AddPanelRays(UIParent panel, const Color& color, float fromTop);

}  // namespace Game::inline ViewSystem
