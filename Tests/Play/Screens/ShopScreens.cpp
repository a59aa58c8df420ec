/*
 * Looks at the shop and what surrounds it: daily rewards, refills, offers, the lesson about the
 * daily pack, the page itself and a purchase. VisitShop fixes the shop's table and the player's
 * progress first, then runs the helpers in order. They share the saved ShopModel and the open
 * page, so changing their order changes what is on the screen.
 */
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Shop/ShopOffersService.hpp"
#include "Features/Shop/Views/ShopPageView.hpp"
#include "Features/Tutorial/ITutorialService.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Screens/Visit.hpp"
#include "Tests/Play/Shop/ShopSteps.hpp"

#include "Features/Global/UI/Toolbar/IToolbarService.hpp"

namespace Game {
namespace {

// Used for windows that Back closes; the short wait keeps the next one from opening while this one
// is still leaving.
void LookAtAndEscape(Visit& visit, const std::string& screen) {
  visit.LookAt(screen);
  visit.player.Press(Key::Back);
  visit.player.Wait(0.3f);
}

// The gems are added between the two shortages: coins are missed without them, gears with 60 in
// hand, so the second can be shown as an exchange.
void LookAtRefills(Visit& visit) {
  auto& refill = visit.Get<ICurrencyRefillService>();
  refill.TryRefillShortage(CurrencyType::SoftCurrency, 500);
  LookAtAndEscape(visit, "more coins");
  visit.Get<GemCurrencyService>().Add(60);
  refill.TryRefillShortage(CurrencyType::Gears, 120);
  LookAtAndEscape(visit, "exchange");
  Run(visit.Get<IShopService>().ShowEnergyKit(), "the energy kit");
  LookAtAndEscape(visit, "energy kit");
  Run(visit.Get<IShopService>().ShowTicketsKit(), "the tickets kit");
  LookAtAndEscape(visit, "tickets kit");
}

void LookAtOffers(Visit& visit) {
  ShopModel& saved = visit.Get<IShopProgress>().Model();
  // Read once, so all the deadlines below count from the same moment: 1394 minutes leave 23 hours
  // 14 minutes, 662 leave 11 hours 2 minutes.
  int64_t now = visit.Get<RichDateTime>().UtcNow();
  saved.starterPackPurchased = false;
  saved.noAdsOfferTriggered = true;
  saved.starterPackEndUtcTicks = now + MinutesToTicks(1394);
  saved.gemOffer.activeUntilUtcTicks = saved.energyOffer.activeUntilUtcTicks = now + MinutesToTicks(42);
  // Replaces whatever cascades were saved. The second one names only its offer and keeps the
  // defaults for its phase and times.
  saved.cascades = {{.offer = ShopOfferType::TicketsOffer,
                     .phase = OfferCascadePhase::Active,
                     .nodeId = "large",
                     .phaseStartUtcTicks = now,
                     .phaseEndUtcTicks = now + MinutesToTicks(662)},
                    {.offer = ShopOfferType::SkinOffer}};
  visit.LookAt("lobby with offers", 2);
  // Goes by the list of types, so a type added there gets a look of its own here.
  for (ShopOfferType type : OfferTypes) {
    Run(visit.Get<IShopOffersService>().ShowOffer(type), "an offer");
    LookAtAndEscape(visit, "offer " + EnumName(type));
  }
}

// The free pack is marked as unclaimed so that the lesson has something to point at. The fingertip
// is read again before each tap, because the hand moves from the tab to the pack.
void LookAtLesson(Visit& visit) {
  visit.Get<IShopProgress>().Model().dailyPackFreeClaimed = false;
  Run(visit.Get<ITutorialService>().CheckPreLevelTutor(), "the lessons");
  auto& overlay = *visit.Get<IViewService>().GetView<TutorialPanel>(ViewName::OverlayTutorialPanel);
  visit.LookAt("lesson at a tab");
  visit.player.TapAt(overlay.Fingertip().value());
  visit.LookAt("lesson at the daily pack", 4.5f);
  visit.player.TapAt(overlay.Fingertip().value());
  LookAtAndEscape(visit, "shop reward");
}

void LookAtPage(Visit& visit) {
  // The loop below claims the pack's ads until none is left and adds 10 gems for each, so the page
  // is seen with them used up.
  ScrollView& list = *visit.Get<IViewService>().GetView<ShopPageView>(ViewName::ShopPage)->scroll;
  while (visit.Get<IDailyPackService>().TryClaimAd()) visit.Get<GemCurrencyService>().VisualAdd(10);
  visit.player.Wait(1);
  constexpr int Looks = 4;
  for (int look = 0; look < Looks; ++look) {
    // Dividing by one less than the number of looks makes the last one reach the end: with a most
    // offset of 900 the list stops at 0, 300, 600 and 900. There must be at least two looks.
    list.ScrollTo(list.MostOffset() * float(look) / (Looks - 1));
    visit.LookAt("shop page " + std::to_string(look + 1), 0.2f);
  }
  Run(visit.Get<ShopRewardPresenter>().Buy(*visit.Get<IShopOffersService>().GetProduct(ShopOfferType::NoAds)),
      "a purchase");
  visit.LookAt("test store");
  visit.Tap(Localization::TestStore::BUY);
  visit.player.Wait(1);
  visit.player.Press(Key::Back);
  // Back to the top, since the last look above left the list at its end.
  list.ScrollTo(0);
  visit.LookAt("shop page with no ads owned", 2);
}

}  // namespace

void VisitShop(Visit& visit) {
  visit.WaitForLobby();
  visit.player.Wait(1);
  FixShop(EditShop(visit.player.Services()));
  // Resets the rest of the data to defaults and puts the player at index 3, the fourth day when
  // counting from zero.
  visit.Get<ICommonProgress>().Model().DailyRewardsData = {.currentDayIndex = 3};
  visit.Get<IGeneralProgressService>().SetLevelShowNumber(7);
  visit.Get<IToolbarService>().GoTo(PageId::Battle);  // lets the toolbar see the open shop
  Run(visit.Get<IDailyRewardsService>().ShowPanel(), "the daily rewards");
  LookAtAndEscape(visit, "daily rewards");
  LookAtRefills(visit);
  LookAtOffers(visit);
  // Has to come before LookAtPage, which does not open the shop itself: following the hand to the
  // tab is what leads there.
  LookAtLesson(visit);
  LookAtPage(visit);
  visit.LookAtAndHide("waiting for the store", visit.Open<BaseWindow>(ViewName::ShopLoadingPanel));
}

}  // namespace Game
