#pragma once
#include "Engine/UI/Graphic.hpp"

namespace Engine {

// Takes hits without showing anything: a wider edge for a small button, or the sky of a battle.
class HitArea final : public Graphic, public Placed<HitArea> {
 public:
  HitArea() { TakesHits = true; }
  void Draw(DrawList&, const Affine&) override {}
};

}  // namespace Engine
