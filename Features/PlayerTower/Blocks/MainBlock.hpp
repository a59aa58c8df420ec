#pragma once
#include "Features/PlayerTower/Blocks/Block.hpp"

namespace Game::inline BoosterButton {
class TowerPipeWeaponComponent;
}

namespace Game::inline PlayerTower {

class MainBlockEffectComponent;

// The wheelhouse, where the hero stands.
class MainBlock final : public Block {
 public:
  // ---- set by the template
  Ref<SceneObject> playerHolder;
  Ref<MainBlockEffectComponent> effects;
  Ref<class TowerPipeWeaponComponent> TowerPipeWeaponComponent;

  void ShowSlots(size_t) override {}  // its slots have fixed places
};

}  // namespace Game::inline PlayerTower
