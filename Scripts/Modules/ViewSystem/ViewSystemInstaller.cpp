/*
 * Binds the classes of the view system to the interfaces under which the others inject them.
 */
#include "Scripts/Modules/ViewSystem/ViewSystemInstaller.hpp"

#include "Scripts/Modules/ViewSystem/UIFactory.hpp"
#include "Scripts/Modules/ViewSystem/ViewService.hpp"
#include "Scripts/Modules/ViewSystem/ViewStorage.hpp"
#include "Scripts/Modules/ViewSystem/ViewTemplatesPool.hpp"
#include "Scripts/Modules/ViewSystem/WindowRegistry.hpp"

namespace Game::inline ViewSystem {

void ViewSystemInstaller::Install(Container& container) {
  // ViewStorage injects the base ViewConfig, so this binding alone decides which list of views it
  // reads.
  container.Bind<ShippedViewConfig, ViewConfig>();
  container.Bind<ViewService, IViewService>();
  container.Bind<WindowRegistry, IWindowRegistry>();
  container.Bind<UIFactory, IUIFactory>();
  container.Bind<ViewStorage, IViewStorage>();
  container.Bind<ViewTemplatesPool, IViewTemplatesPool>();
}

}  // namespace Game::inline ViewSystem
