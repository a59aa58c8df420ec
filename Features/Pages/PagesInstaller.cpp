/*
 * Registers the toolbar and the pages' controllers, factories and pop-ups in a container, in two
 * separate steps. Install binds the toolbar's service and handler behind their interfaces, while
 * InstallGameScene adds what the game scene's pages need.
 */
#include "Features/Pages/PagesInstaller.hpp"

#include "Features/Global/UI/Toolbar/ToolbarService.hpp"
#include "Features/Global/UI/Toolbar/ToolbarUnlockAnimationController.hpp"
#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerRankUp.hpp"

namespace Game::inline Pages {

void PagesInstaller::Install(Container& container) {
  container.Bind<ToolbarService, IToolbarService>();
  container.Bind<ToolbarHandler, IToolbarHandler>();
}

void PagesInstaller::InstallGameScene(Container& container) {
  container.Bind<ToolbarUnlockAnimationController>();
  // The tab table asks the container for this controller by its class, as it does for
  // InventoryPanelController, so both are bound without an interface. Dropping either binding
  // would leave its tab's RunBy with nothing bound here to find.
  container.Bind<TowerLevelingPanelController>();
  container.Bind<TowerRankUpService, IInitializable>();

  container.Bind<PlayerWeaponPartPreviewFactory, IPlayerWeaponPartViewFactory>();
  container.Bind<PlayerWeaponStatsViewFactory, IPlayerWeaponStatsViewFactory>();
  container.Bind<PlayerWeaponStatsTooltipService, IPlayerWeaponStatsTooltipService>();
  container.Bind<InventoryWeaponPartSlotPopUpController>();
  container.Bind<InventoryWeaponPartChangePopUpController>();
  container.Bind<InventoryReplaceWeaponPartPopUpController>();
  container.Bind<PlayerWeaponCleanupPanelController>();
  container.Bind<RecyclePopUpController>();
  container.Bind<WeaponTreePageController>();
  container.Bind<InventoryPlayerWeaponPanelController>();
  container.Bind<HeroSkinsPanelController>();
  container.Bind<InventoryPanelController>();
}

}  // namespace Game::inline Pages
