#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"

namespace Game::inline ViewSystem {

// Keeps touches and Escape from all windows while it lives: for the moment before one opens by itself, so
// that nobody has gone elsewhere by then.
class [[nodiscard]] TouchHold {
 public:
  explicit TouchHold(const IUIFactory& uiFactory)
      : _area(AddWideHitArea(uiFactory.UIOverlayRoot()).Name("touch hold").Object()) {}
  TouchHold(const TouchHold&) = delete;
  ~TouchHold() {
    if (_area) _area->Destroy();
  }

 private:
  Ref<SceneObject> _area;
};

}  // namespace Game::inline ViewSystem
