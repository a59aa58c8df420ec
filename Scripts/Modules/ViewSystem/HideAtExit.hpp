#pragma once
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline ViewSystem {

// Held by a flow that shows a view, so that the view goes however the flow ends.
class HideAtExit {
 public:
  explicit HideAtExit(BaseUIItem& view) : _view(view) {}
  HideAtExit(const HideAtExit&) = delete;
  ~HideAtExit() {
    if (_view && _view->IsShown() && !_view->Object().IsBeingDestroyed()) _view->Hide();
  }

 private:
  Ref<BaseUIItem> _view;
};

}  // namespace Game::inline ViewSystem
