#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// The station where the route begins. The train stands between its back and its front.
class LevelDepartureView final : public Component {
 public:
  // ---- set by the template
  Ref<SortingGroup> _backSortingGroup, _frontSortingGroup;
};

}  // namespace Game::inline Levels
