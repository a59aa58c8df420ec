#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// A flag beside the road that marks a battle. Battles place it, show it and change its cloth.
class BattleFlagView final : public Component {
 public:
  // ---- set by the template
  Ref<SortingGroup> sortingGroup;
  Ref<SceneObject> startFlag;
  Ref<SceneObject> endFlag;
};

}  // namespace Game::inline Levels
