#pragma once
#include "Features/PlayerTower/Blocks/Block.hpp"

namespace Game {
inline namespace Boosters {
class TowerPipeWeaponComponent;
}

inline namespace PlayerTower {

class MainBlockEffectComponent;

// The wheelhouse, where the hero stands.
class MainBlock final : public Block {
 public:
  // ---- set by the template
  Ref<SceneObject> playerHolder;
  Ref<MainBlockEffectComponent> effects;
};

}  // namespace PlayerTower
}  // namespace Game
