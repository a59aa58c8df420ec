#pragma once
#include "Engine/Graphics/Gradient.hpp"
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// Colours that change from the top of its rectangle to the bottom.
class Veil final : public Graphic, public Placed<Veil> {
 public:
  explicit Veil(Gradient colors) : _colors(std::move(colors)) {}
  void Draw(DrawList& list, const Affine& place) override;

 private:
  Gradient _colors;
};

// Darkens the world behind what stands at an edge of the screen.
Veil& AddTopVeil(UIParent parent, float height);
Veil& AddBottomVeil(UIParent parent, float height);

}  // namespace Game::inline ViewSystem
