/*
 * Binds the shop's services, binders and pop-up controllers, each class first and then the
 * interfaces it is asked for by. Install covers what works without the page, and InstallGameScene
 * adds the two controllers that drive the shop page and the daily rewards panel. The order of the
 * lines counts where classes listen to the same event.
 */
#include "Features/Shop/ShopInstaller.hpp"

#include "Features/DailyRewards/DailyRewardsService.hpp"
#include "Features/Shop/ShopOffersService.hpp"
#include "Features/Shop/ShopService.hpp"
#include "Features/Shop/TestStoreSheet.hpp"
#include "Scripts/Features/Conversion/ConversionPopUpController.hpp"
#include "Scripts/Features/Conversion/ConversionService.hpp"
#include "Scripts/Features/DailyPack/DailyPackService.hpp"
#include "Scripts/Features/DailyPack/DailyPackTutorialLogic.hpp"
#include "Scripts/Features/Shop/CascadeStarters.hpp"
#include "Scripts/Features/Shop/OfferCascadeService.hpp"
#include "Scripts/Features/Shop/ShopTabBadgeService.hpp"

namespace Game::inline Shop {

void ShopInstaller::Install(Container& container) {
  // Every user must get this same instance. Products are told apart by their address in its table,
  // as in IsOfferSkinUnavailable, so a second table would make equal rows look different.
  container.Bind<ShopConfigService>();
  container.Bind<TestStorePresenter, IInitializable>();
  container.Bind<ShopBillingService, IShopBillingService>();
  container.Bind<ShopStoreOverlay>();
  container.Bind<ShopService, IShopService>();
  container.Bind<ShopCurrencyRefillHandler, ICurrencyRefillHandler>();

  // The offers hear of a purchase before every screen does.
  container.Bind<ShopOffersService, IShopOffersService, IInitializable>();
  container.Bind<DailyPackService, IDailyPackService>();
  container.Bind<ShopTabBadgeService, IShopTabBadgeService, IInitializable>();
  container.Bind<OfferCascadeService, IOfferCascadeService>();
  container.Bind<TicketsOfferService, ITicketsShortageHandler, IInitializable>();
  container.Bind<SkinOfferService, IInitializable>();

  container.Bind<ShopRewardPresenter>();
  container.Bind<ShopProductBinder>();
  container.Bind<ShopOfferBinder>();
  container.Bind<DailyPackBinder>();
  container.Bind<ShopOfferPopUpController>();
  container.Bind<ShopEnergyKitPopUpController>();
  container.Bind<ShopTicketsKitPopUpController>();
  container.Bind<DailyPackTutorialLogic>();

  container.Bind<ConversionService, IConversionService>();
  container.Bind<ConversionPopUpController>();
  // The second class bound to ICurrencyRefillHandler, after the shop's own; code that asks for
  // this interface has to reckon with both.
  container.Bind<ConversionRefillHandler, ICurrencyRefillHandler>();

  container.Bind<DailyRewardsConfigService>();
  container.Bind<DailyRewardsService, IDailyRewardsService>();
}

// ShopPageController keeps the container that is current when it is built and fetches its view
// from there.
void ShopInstaller::InstallGameScene(Container& container) {
  container.Bind<ShopPageController>();
  container.Bind<DailyRewardsPanelController>();
}

}  // namespace Game::inline Shop
