/*
 * Holds the two canvas roots and the holder boxes in which views are created. Initialize fills
 * these references, and the accessors dereference them without a check, so it has to run first.
 */
#pragma once
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewStorage.hpp"

namespace Game::inline ViewSystem {

class UIFactory final : public IUIFactory {
 public:
  Task<> Initialize() override;
  SceneObject& UIScreenSpaceRoot() const override { return *_screenSpaceRoot; }
  SceneObject& UIOverlayRoot() const override { return *_overlayRoot; }
  SceneObject& GetHolder(ViewName viewName) const override;
  BaseUIItem& Create(Container& container, ViewName viewName) override;

 private:
  Inject<IViewStorage> _viewStorage;
  Ref<SceneObject> _screenSpaceRoot, _overlayRoot;
  Ref<SceneObject> _holders[5];  // by ViewHolderType
};

}  // namespace Game::inline ViewSystem
