#pragma once
#include "Features/Weapons/WeaponView.hpp"

namespace Game::inline Weapons {

// A gun of the player's side, on a mount of the train or in somebody's hands.
class Weapon : public Component {
 public:
  Ref<WeaponView> View;
};

}  // namespace Game::inline Weapons
