/*
 * Sets up the two canvases of the interface and creates views in the boxes below them. Initialize
 * waits for the storage to warm up, then adds the canvases and their holders. GetHolder and Create
 * dereference those holders unchecked, so Initialize has to finish before either is called.
 */
#include "Scripts/Modules/ViewSystem/UIFactory.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline ViewSystem {
namespace {

constexpr int AboveTheWorld = 10'000;  // among the orders of sprites

}  // namespace

Task<> UIFactory::Initialize() {
  co_await _viewStorage->WarmUp();
  SceneObject& interface = World::Current().Scenes().Permanent().AddRoot("Interface");
  _screenSpaceRoot = AddCanvas(interface, "ScreenSpace", CanvasKind::Camera, AboveTheWorld).Object();
  _overlayRoot = AddCanvas(interface, "Overlay", CanvasKind::Overlay).Object();
  auto addHolder = [this](SceneObject& root, ViewHolderType type) {
    _holders[int(type)] = AddBox(root, EnumName(type)).Object();
  };
  // Later siblings are drawn over earlier ones, so popups cover panels and the Overlay holder
  // covers both.
  addHolder(*_screenSpaceRoot, ViewHolderType::Gameplay);
  addHolder(*_overlayRoot, ViewHolderType::Panel);
  addHolder(*_overlayRoot, ViewHolderType::Popups);
  addHolder(*_overlayRoot, ViewHolderType::Overlay);
}

SceneObject& UIFactory::GetHolder(ViewName viewName) const {
  return *_holders[int(_viewStorage->GetViewHolderType(viewName))];
}

BaseUIItem& UIFactory::Create(Container& container, ViewName viewName) {
  const ViewData& view = _viewStorage->Get(viewName);
  // Services come from the caller's container, not from the one that made this factory.
  auto& item = Instantiate<BaseUIItem>({EnumName(viewName), view.Build},
                                       {.Parent = &GetHolder(viewName), .Services = &container});
  if (auto* window = dynamic_cast<BaseWindow*>(&item)) window->SetViewName(viewName);
  return item;
}

}  // namespace Game::inline ViewSystem
