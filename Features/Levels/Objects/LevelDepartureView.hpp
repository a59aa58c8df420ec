#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// The station where the route begins. A run that is continued hides it.
class LevelDepartureView final : public Component {
 public:
  Ref<SortingGroup> _backSortingGroup;   // behind the train; set by the template
  Ref<SortingGroup> _frontSortingGroup;  // for what stands before the train
};

}  // namespace Game::inline Levels
