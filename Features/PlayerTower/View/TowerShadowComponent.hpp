#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// The shadow under the train.
class TowerShadowComponent final : public Component {
 public:
  Ref<SpriteRenderer> _shadow;  // set by the template

  void Initialize(const Color& color) {
    _shadow->SetOrder(OrderInLayerConstants::Shadows);
    _shadow->SetColor(color);
  }
  void SetActive(bool active) { _shadow->Object().SetActive(active); }
  void Disable() { SetActive(false); }
};

}  // namespace Game::inline PlayerTower
