#include "Features/Pages/PagesInstaller.hpp"

#include "Features/Pages/Toolbar/ToolbarUnlockAnimationController.hpp"
#include "Features/Pages/ToolbarService.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerRankUp.hpp"

namespace Game::inline Pages {

void PagesInstaller::Install(Container& container) {
  container.Bind<ToolbarService, IToolbarService>();
  container.Bind<ToolbarHandler, IToolbarHandler>();
}

void PagesInstaller::InstallGameScene(Container& container) {
  container.Bind<ToolbarUnlockAnimationController>();
  container.Bind<TowerLevelingPanelController>();
  container.Bind<TowerRankUpService, IInitializable>();
}

}  // namespace Game::inline Pages
