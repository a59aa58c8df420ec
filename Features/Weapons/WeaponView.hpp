#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// What is seen of a gun: one thing in the drawing order.
class WeaponView : public Component {
 public:
  Ref<class SortingGroup> SortingGroup;
};

}  // namespace Game::inline Weapons
