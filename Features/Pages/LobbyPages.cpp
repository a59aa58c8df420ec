/*
 * Holds the toolbar's tabs in one constant table and hands out pointers into it. A row can name
 * its controller through a RunBy instance, a plain function pointer, so the table stays constexpr
 * and the container is asked only when a caller invokes it. The battle row leaves that pointer
 * null, so callers must check it first.
 */
#include "Features/Pages/LobbyPages.hpp"

#include "Features/Pages/Inventory/InventoryPanelController.hpp"
#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/Shop/ShopPageController.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline Pages {
namespace {

template <class Controller>
IPageController& RunBy(Container& services) {
  return services.Get<Controller>();
}

using Menu = Localization::Menu;

constexpr LobbyPage PageRows[] = {
    {PageId::Inventory, "icons/tab-hero", "tab-hero-large", Menu::HERO, RunBy<InventoryPanelController>},

    {PageId::Passengers, "icons/tab-crew", "tab-crew-large", Menu::PASSENGERS,
     RunBy<PassengersPageController>},

    {PageId::Battle, "icons/tab-battle", "icons/tab-battle", Menu::BATTLE},

    {PageId::Store, "icons/tab-shop", "tab-shop-large", Menu::SHOP, RunBy<ShopPageController>},

    {PageId::TowerUpgrade, "icons/tab-train", "tab-train-large", Menu::TOWER_CAMEL_CASE,
     RunBy<TowerLevelingPanelController>},
};

}  // namespace

std::span<const LobbyPage> LobbyPage::All() { return PageRows; }

const LobbyPage* LobbyPage::Find(PageId id) {
  // Searching an array yields a plain pointer into PageRows, so the result stays valid for the
  // whole run.
  auto row = std::ranges::find(PageRows, id, &LobbyPage::id);
  return row != std::end(PageRows) ? row : nullptr;
}

}  // namespace Game::inline Pages
