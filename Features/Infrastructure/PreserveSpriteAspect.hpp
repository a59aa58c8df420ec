#pragma once
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Scales the sprite on its object until the longer side of what is drawn has a size, and puts the middle of
// that on the parent's place.
class PreserveSpriteAspect final : public Component {
 public:
  // In units. To be called again after a change of the picture.
  void SetTargetSize(float size) {
    _targetWorldSize = size;
    ApplyScale();
  }

 protected:
  void Enabled() override { ApplyScale(); }

 private:
  void ApplyScale() {
    auto* sprite = Object().Find<SpriteRenderer>();
    if (!sprite || !sprite->Picture()) return;
    const Bounds& drawn = sprite->Picture()->drawn;
    float longer = std::max(drawn.Size().x, drawn.Size().y);
    if (longer <= 0) return;
    Object().SetLocalScale(_targetWorldSize * ScreenFit::PixelsPerUnit / longer);
    Object().SetLocalPosition(drawn.Center() * (-_targetWorldSize / longer));
  }

  float _targetWorldSize = 1;
};

}  // namespace Game::inline Infrastructure
