#pragma once

#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Lets an object be drawn as one thing for a while. Its group is off at first.
class GeneralSortingGroup final : public Component {
 public:
  void Enable() { _sortingGroup->SetEnabled(true); }
  void Disable() { _sortingGroup->SetEnabled(false); }
  void SetSortingOrder(int order) { _sortingGroup->SetOrder(order); }

 protected:
  void Created() override {
    _sortingGroup = Object().Add<SortingGroup>();
    Disable();
  }

 private:
  Ref<SortingGroup> _sortingGroup;
};

}  // namespace Game::inline Infrastructure
