/*
 * Checks what a moving clock and a killed program do to claims that come back with time: daily
 * rewards, the daily pack, coins and energy for ads. The fixture puts its own numbers into the
 * tables through editTables and starts anew so that they count. The tests then claim what they
 * can, move the clock, restart or kill, and compare what is left. MoveClock only sets the time;
 * what happens by ticks also needs world.Run.
 */
#include "Features/DailyRewards/DailyRewardsConfig.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/Features/CoinsForAds/CoinsForAdsConfig.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/Features/Conversion/IConversionService.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/Features/Shop/IShopTabBadgeService.hpp"
#include "Tests/Features/Shop/ShopTest.hpp"

#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game {
namespace {

struct DaysTest : ShopTest {
  DaysTest() {
    // The base constructor has already made a start, but with editTables still empty. Only the new
    // start below brings these edits to the services.
    editTables = [this] {
      Table<DailyRewardsConfig>().Days.at(0) = {1, {{{"SoftCurrency", "300"}}}};
      FixExchange(*container);
      Table<CoinsForAdsConfig>() = {.CoinsPerWatch = 1000, .WatchesPerDay = 5};
      EnergyConfig& energy = Table<EnergyConfig>();
      energy.StartEnergyAmount = energy.MaxEnergyDefault;  // so that none comes back by itself
      FixShop(Table<ShopConfig>());
    };
    StartAnew();
  }

  IDailyRewardsService& Daily() { return Get<IDailyRewardsService>(); }
  bool ClaimDaily() {
    std::optional<DailyClaim> claim = Daily().TryClaim();
    return claim && Daily().CompleteClaim(*claim);
  }
  // Counts by claiming, so the claims are used up afterwards. It ends at the first refusal and
  // gives a digit only up to nine.
  template <class Claim>
  static char Count(Claim claim) {
    char count = '0';
    while (claim()) ++count;
    return count;
  }
};

TEST_F(DaysTest, EachCountHasItsOwnRuleForAClockThatJumps) {
  // On each day of the way all is claimed that can be: one digit a day.
  struct {
    // Days count from the start of the case. Along 0, -1, 0, 1 the daily reward pays only past the
    // latest day claimed (1001), the pack whenever the day is later than the one before, so also
    // on the return from -1 to 0 (2022), and the coins at any change of day (5555).
    std::vector<int> days;
    std::string daily, pack, coins;
  } cases[] = {
      {{0, 0, 1, 9}, "1011", "2022", "5055"},
      {{0, -1, 0, 1}, "1001", "2022", "5555"},
      {{0, 1, 0, 1, 2}, "11001", "22022", "55555"},
  };
  for (auto& expected : cases)
    for (bool restarts : {false, true}) {
      StartAnew();
      Get<IDailyPackService>().TryClaimFree();
      std::string daily, pack, coins;
      int today = 0;
      for (int day : expected.days) {
        MoveClock((day - std::exchange(today, day)) * Day);
        if (restarts) Restart();
        daily += Count([&] { return ClaimDaily(); });
        pack += Count([&] { return Get<IDailyPackService>().TryClaimAd(); });
        coins += char('0' + Get<ICoinsForAdsService>().WatchesLeftToday());
        // Uses up the five watches without showing ads: if the next day didn't reset them, its
        // digit would be 0. Saving lets a restart see the same count.
        Get<ICommonProgress>().Model().CoinsForAdsData.watchesToday = 5;
        Get<ICommonProgress>().SaveData();
      }
      EXPECT_EQ(daily, expected.daily);
      EXPECT_EQ(pack, expected.pack);
      EXPECT_EQ(coins, expected.coins);
    }
}

TEST_F(DaysTest, WhoTakesTheRestAfterAKillHasAsMuchAsWithoutIt) {
  // The claims look up their services at each call, because the restart between two calls destroys
  // the container they came from.
  const std::pair<const char*, std::function<bool()>> claims[] = {
      {"daily reward", [&] { return ClaimDaily(); }},
      {"daily pack",
       [&] { return Get<IDailyPackService>().TryClaimFree() || Get<IDailyPackService>().TryClaimAd(); }},
      {"energy for an ad", [&] { return Get<IShopService>().TryClaimEnergyAd(); }},
      {"exchange",
       [&] {
         auto& conversion = Get<IConversionService>();
         return conversion.TryConvert(*conversion.TryGetPair(CurrencyType::Gears), 8);
       }},
  };
  for (auto& [name, claim] : claims) {
    // The gems are on the disk before the steps are limited, so the kill can only hit the claim. A
    // claim lost together with its reward is made again by Count, a saved one isn't, and both ways
    // must end with the same holdings.
    auto holdingsAfter = [&](int steps) {
      StartAnew();
      Wallet(CurrencyType::Gem).Add(4);
      preferences->Flush();
      disk.stepsLeft = steps;
      EXPECT_TRUE(claim()) << name;
      preferences->Flush();
      Kill();
      Restart();
      Count(claim);
      return std::tuple(Gems(), Wallet(CurrencyType::SoftCurrency).Amount(),
                        Wallet(CurrencyType::Gears).Amount(), Get<IEnergyService>().Amount());
    };
    const auto whole = holdingsAfter(DyingDisk::Endless);
    for (int steps = 0; steps <= 5; ++steps) EXPECT_EQ(holdingsAfter(steps), whole) << name << ", " << steps;
  }
}

TEST_F(DaysTest, AClaimBelongsToTheDayOnWhichItBegan) {
  for (int64_t jump : {-Day, Day}) {
    StartAnew();
    DailyClaim claim = Daily().TryClaim().value();
    // The claim is completed a day before or after it began. Only the later day has a new claim
    // open, and back on the first day none is left, so the completion was booked there.
    MoveClock(jump);
    EXPECT_TRUE(Daily().CompleteClaim(claim));
    EXPECT_FALSE(Daily().CompleteClaim(claim));
    EXPECT_EQ(Daily().IsClaimAvailable(), jump > 0);
    MoveClock(-jump);
    Restart();
    EXPECT_FALSE(Daily().IsClaimAvailable());
    EXPECT_EQ(Wallet(CurrencyType::SoftCurrency).Amount(), 300);
  }
}

TEST_F(DaysTest, TheCycleSkipsWhatCantBeGivenAndBeginsAgain) {
  editTables = [&] {
    Table<DailyRewardsConfig>().Days = {
        {1, {{{"Gem", "1"}}}}, {2, {{{"HP", "5"}}}}, {3, {{{"XP", "5"}, {"Gem", "10"}}}}};
  };
  StartAnew();
  // Day 2 holds only HP and drops out, day 3 loses its XP but keeps 10 gems. The claims give 1, 10
  // and, from the first day again, 1: in sum 1, 11, 12.
  for (int gems : {1, 11, 12}) {
    EXPECT_TRUE(ClaimDaily());
    EXPECT_EQ(Gems(), gems);
    MoveClock(Day);
  }
  EXPECT_EQ(Daily().GetDayState(0), DailyRewardDayState::Claimed);
  EXPECT_EQ(Daily().GetDayState(1), DailyRewardDayState::ReadyToClaim);
  EXPECT_THAT(Errors(), testing::ElementsAre(testing::HasSubstr("day 2"), testing::HasSubstr("day 3")));
}

TEST_F(DaysTest, MidnightLightsTheBadgesWithinTwoSeconds) {
  auto& badge = Get<IShopTabBadgeService>();
  badge.MuteAds();
  EXPECT_TRUE(badge.IsLit()) << "the free pack waits";
  Get<IDailyPackService>().TryClaimFree();
  ClaimDaily();
  EXPECT_FALSE(badge.IsLit());
  std::string lit;
  Daily().OnChanged.Always([&] { lit += "daily "; });
  badge.OnChanged.Always([&] { lit += "shop "; });

  // The fixture begins at noon, so this is about three seconds before midnight. The first run
  // stops a second short of it, the next ends two seconds past it, and each event must come
  // exactly once.
  MoveClock(12 * Hour - 3);
  world.Run(2);
  EXPECT_EQ(lit, "");
  world.Run(3);
  EXPECT_THAT(lit, testing::AnyOf("daily shop ", "shop daily "));
}

TEST_F(DaysTest, TheWindowOfTheEnergyAdsStartsWithItsFirstClaimAndIsNeverLonger) {
  auto& shop = Get<IShopService>();
  int64_t before = Get<IEnergyService>().Amount();
  shop.TryClaimEnergyAd();
  MoveClock(10 * Minute);
  // With the claim before it a window holds three, and 5 energy each make the 15 below. Ten of its
  // 30 minutes are gone, since later claims don't extend it.
  EXPECT_EQ(Count([&] { return shop.TryClaimEnergyAd(); }), '2');
  EXPECT_EQ(Get<IEnergyService>().Amount(), before + 15);
  EXPECT_EQ(shop.EnergyAdCooldownLeft(), 20 * Minute);
  MoveClock(-Day);
  EXPECT_EQ(shop.EnergyAdCooldownLeft(), 30 * Minute);
  MoveClock(30 * Minute);
  EXPECT_EQ(shop.EnergyAdWatchesLeft(), 3);
}

}  // namespace

}  // namespace Game
