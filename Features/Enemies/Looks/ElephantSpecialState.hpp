#pragma once

#include "Engine/Graphics/SortingGroup.hpp"

namespace Game::inline Enemies {

// For a look so large that other enemies walk between its back and its front legs.
class ElephantSpecialState final : public Component {
 public:
  // Keeps the legs of two such looks apart. Each level begins with 0.
  static inline int AdditiveSortingOrderValue = 0;

  // ---- set by the template
  Ref<SortingGroup> BackSortingGroup, FrontSortingGroup;
  bool _enableYMove = false, _maximumFront = false;

 protected:
  void Started() override;
};

}  // namespace Game::inline Enemies
