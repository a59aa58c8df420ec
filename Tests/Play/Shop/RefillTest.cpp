#include <gmock/gmock.h>

#include "Engine/UI/Seen.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsConfig.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/Features/Panels/Settings/ISettingsPopUpProvider.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Shop/ShopSteps.hpp"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct RefillTest : testing::Test {
  RefillTest() {
    WaitForLobby(player);
    player.Wait(0.5f);
    Service<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
  }
  ~RefillTest() override { EXPECT_THAT(player.Errors(), IsEmpty()); }

  std::vector<std::string> ShownCounters() {
    std::vector<std::string> shown;
    for (CounterUI* counter : Service<IUIFactory>().UIOverlayRoot().FindAllBelow<CounterUI>())
      shown.push_back(counter->Object().Name.substr(std::string_view("counter ").size()));
    return shown;
  }

  Player player;
};

TEST_F(RefillTest, TheCountersLieDirectlyAboveTheWindowThatDecidesThem) {
  TapObject(player, "counter SoftCurrency");
  player.WaitFor("the offer", [&] { return player.Sees(Localization::Shop::MORE_COINS); });
  EXPECT_TRUE(FindTappableNamed("counter SoftCurrency"));

  Engine::Run(Service<ISettingsPopUpProvider>().Show("Settings"), "a window that leaves the counters");
  player.Wait(0.5f);
  EXPECT_THAT(ShownCounters(), ElementsAre("Energy", "SoftCurrency", "Gem"));
  EXPECT_FALSE(FindTappableNamed("counter SoftCurrency"));
}

TEST_F(RefillTest, ALostTrainBlowsUpBelowTheCountersOfTheRoad) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  ASSERT_THAT(ShownCounters(), ElementsAre("SoftCurrency"));
  auto place = [] {
    return Service<IUIFactory>()
        .UIOverlayRoot()
        .FindBelow<CounterUI>()
        ->Object()
        .Get<UIRect>()
        .AreaInWindow()
        .Center();
  };
  const Vec2 onTheRoad = place();
  HitTrainDeadly();
  player.Wait(0.5f);
  EXPECT_FALSE(Service<IGameContextService>().IsInGameplay());
  EXPECT_EQ(place(), onTheRoad);
  EXPECT_FALSE(FindTappableNamed("counter SoftCurrency"));
}

TEST_F(RefillTest, AnOverrideHoldsUntilItIsCleared) {
  auto& counters = Service<CountersPanelController>();
  counters.OverrideCounters(ViewName::PreLevelPanel, {CurrencyType::Oiler, CurrencyType::Gem});
  EXPECT_THAT(ShownCounters(), ElementsAre("Oiler", "Gem"));
  counters.SetCountersVisible(false);
  EXPECT_THAT(ShownCounters(), IsEmpty());
  counters.SetCountersVisible(true);
  counters.ClearCountersOverride(ViewName::PreLevelPanel);
  EXPECT_THAT(ShownCounters(), ElementsAre("Energy", "SoftCurrency", "Gem"));
}

TEST_F(RefillTest, AdsPayCoinsFiveTimesADayAndThenOnlyTheCounterLeadsToThem) {
  constexpr CoinsForAdsConfig Table{.CoinsPerWatch = 1000, .WatchesPerDay = 5};
  EditTable<CoinsForAdsConfig>(player.Services()) = Table;
  auto& refill = Service<ICurrencyRefillService>();
  EXPECT_FALSE(refill.TryRefillShortage(CurrencyType::SoftCurrency, 0));
  for (int watch = 0; watch < 5; ++watch) {
    ASSERT_TRUE(refill.TryRefillShortage(CurrencyType::SoftCurrency, 9000));
    player.Tap(Localization::Shop::WATCH);
  }
  player.Wait(2);
  EXPECT_EQ(Balance(CurrencyType::SoftCurrency), 5000);
  EXPECT_EQ(HiddenAmounts(), 0);

  EXPECT_FALSE(refill.TryRefillShortage(CurrencyType::SoftCurrency, 9000));
  TapObject(player, "counter SoftCurrency");
  player.WaitFor("the offer", [&] { return player.Sees("0 left today"); });
  EXPECT_FALSE(Service<ICoinsForAdsService>().TryClaimReward());
  player.Kill();
  WaitForLobby(player);
  EditTable<CoinsForAdsConfig>(player.Services()) = Table;
  EXPECT_EQ(Service<ICoinsForAdsService>().WatchesLeftToday(), 0);

  // Any change of the date refills them.
  MoveClock(-Day);
  EXPECT_EQ(Service<ICoinsForAdsService>().WatchesLeftToday(), 5);
}

}  // namespace

}  // namespace Game
