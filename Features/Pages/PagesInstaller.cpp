#include "Features/Pages/PagesInstaller.hpp"

#include "Features/Pages/Toolbar/ToolbarUnlockAnimationController.hpp"
#include "Features/Pages/ToolbarService.hpp"

namespace Game::inline Pages {

void PagesInstaller::Install(Container& container) {
  container.Bind<ToolbarService, IToolbarService>();
  container.Bind<ToolbarHandler, IToolbarHandler>();
}

void PagesInstaller::InstallGameScene(Container& container) {
  container.Bind<ToolbarUnlockAnimationController>();
}

}  // namespace Game::inline Pages
