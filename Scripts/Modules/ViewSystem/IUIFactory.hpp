#pragma once
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"
#include "Scripts/Modules/ViewSystem/ViewName.hpp"

namespace Game::inline ViewSystem {

// The layers that views stand in.
class IUIFactory {
 public:
  virtual ~IUIFactory() = default;

  // Once, at start-up, before any view is asked for.
  virtual Task<> Initialize() = 0;
  // What moves with the camera, and what lies over everything.
  virtual SceneObject& UIScreenSpaceRoot() const = 0;
  virtual SceneObject& UIOverlayRoot() const = 0;
  virtual SceneObject& GetHolder(ViewName viewName) const = 0;

  // Makes a view at its place among the others of its layer.
  virtual BaseUIItem& Create(Container& container, ViewName viewName) = 0;
};

}  // namespace Game::inline ViewSystem
