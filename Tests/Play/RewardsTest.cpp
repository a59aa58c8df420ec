/*
 * Tests how coins, gems, energy and parts reach the player. The common thread is that an amount is
 * owned at once, while icons still fly and the counter on the screen catches up when they land;
 * the wallet keeps the difference as a pending visual amount. The tests call the services of the
 * game's container directly, then let time pass and compare the wallet, the record of the run and
 * the texts on the screen. The later ones cover the cost of a start, the payment of a level and
 * rewards that come as a bundle.
 */
#include <gmock/gmock.h>

#include "Engine/UI/Seen.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/ILevelRewardService.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

using testing::IsEmpty;

struct RewardsTest : testing::Test {
  RewardsTest() { WaitForLobby(player); }
  // Asks the container of the game at each call, so nothing is kept from before a run was left.
  template <class T>
  T& Get() {
    return Container::Game()->Get<T>();
  }
  // The type must have a wallet: the result of TryGet is used without asking.
  BaseCurrencyService& Wallet(CurrencyType type) { return *Get<ICurrencyWallet>().TryGet(type); }

  Player player;
};

// Whoever starts a flight relies on its callbacks to settle accounts. The first and the last must
// therefore come exactly once, even if the target or the whole window vanishes on the way.
TEST_F(RewardsTest, AFlightTellsItsFirstArrivalAndItsEndOnceWhateverDiesOnTheWay) {
  SceneObject& level = World::Current().Scenes().Permanent().AddRoot("test");
  auto nothing = [](SceneObject&) {};
  auto destroyTarget = [](SceneObject& target) { target.Destroy(); };
  auto destroyWindow = [&](SceneObject&) { Get<IViewService>().DestroyView(ViewName::CoinsFlightPanel); };
  // Three icons report three arrivals. No icons at all still count as one, "1/1", and the eight of
  // expSmall report a single arrival, "1/8". If the target or the window dies, no arrival is
  // reported, but the first and the end still are.
  struct {
    CoinType type;
    int icons;
    std::function<void(SceneObject&)> afterStart;
    std::vector<std::string> calls;
  } cases[] = {
      {CoinType::soft, 3, nothing, {"first", "1/3", "2/3", "3/3", "end"}},
      {CoinType::heal, 1, nothing, {"first", "1/1", "end"}},
      {CoinType::exp, 0, nothing, {"first", "1/1", "end"}},
      {CoinType::expSmall, 8, nothing, {"first", "1/8", "end"}},
      {CoinType::soft, 3, destroyTarget, {"first", "end"}},
      {CoinType::soft, 3, destroyWindow, {"first", "end"}},
  };
  for (auto& [type, icons, afterStart, expected] : cases) {
    std::vector<std::string> calls;
    // A new target for every case, since a case may destroy its own.
    SceneObject& target = level.AddChild("target");
    Wait over = Get<CoinFlightHandler>().SpawnCoin(
        {.Target = target,
         .CoinType = type,
         .Count = icons,
         .FirstArrivalCallback = [&] { calls.push_back("first"); },
         .ArrivalCallback = [&](int arrived,
                                int total) { calls.push_back(FillText("{0}/{1}", arrived, total)); },
         .FinCallback = [&] { calls.push_back("end"); }});
    // With a target nothing may be called while SpawnCoin is still running, only as time passes.
    EXPECT_THAT(calls, IsEmpty());
    afterStart(target);
    player.Wait(3);
    EXPECT_EQ(calls, expected);
    EXPECT_TRUE(over.IsOver());
  }

  std::string calls;
  // Without a target there is nothing to fly to, so both callbacks come before SpawnCoin returns.
  Get<CoinFlightHandler>().SpawnCoin(
      {.FirstArrivalCallback = [&] { calls += "first "; }, .FinCallback = [&] { calls += "end"; }});
  EXPECT_EQ(calls, "first end");
  EXPECT_THAT(player.Errors(), IsEmpty());
}

TEST_F(RewardsTest, CoinsOfAKillAreOwnedAtOnceAndCountedWhenTheyLand) {
  auto& found = Get<InLevelCurrencyService>();
  Vec3 place = Get<ICameraService>().CurrentPos();
  // Half as much again: 45 becomes 67.5, which is rounded to 68.
  found.CoinsProfitPercent.AddModifier<AddValueModifier>(50);
  found.AddCoinsForMobDrop(place, 45);
  // Checked before a single frame has run: the coins belong to the wallet and to the run already,
  // though none has landed.
  EXPECT_EQ(Wallet(CurrencyType::SoftCurrency).Amount(), 68);
  EXPECT_EQ(Get<LevelRunRewardsService>().Amount(CurrencyType::SoftCurrency), 68);
  player.Wait(0.3f);
  EXPECT_FALSE(player.Sees("68"));
  player.WaitFor("the coins in their counter", [&] { return player.Sees("68"); });

  // A currency that isn't shown gets a counter for its flight.
  found.AddForEnemyDrop(CurrencyType::Gears, place, 7);
  player.WaitFor("the gears in a counter", [&] { return player.Sees("7"); });
  // The counter was made for this flight and leaves after it.
  player.WaitFor("the end of that counter", [&] { return !player.Sees("7"); });
}

TEST_F(RewardsTest, ACounterShowsNoDebtWhenFlyingCoinsAreSpent) {
  BaseCurrencyService& coins = Wallet(CurrencyType::SoftCurrency);
  coins.SetAmount(20);
  // Lets the counter settle at 20 before the debt is made.
  player.Wait(0.5f);
  // Owned are now 120 and shown 20, with 100 on their way. Spending 110 leaves 10, so taking off
  // what is still flying would give 10 - 100 = -90 on the counter.
  coins.AddWithoutVisual(100, true);
  coins.Spend(110);
  // Looks several times, because the counter may run through wrong values before it comes to rest.
  for (int tenth = 0; tenth < 5; ++tenth) {
    player.Wait(0.1f);
    for (const VisibleText& text : FindVisibleTexts()) EXPECT_FALSE(text.text.starts_with('-')) << text.text;
  }
  // The flight lands: nothing is pending any more, and the counter shows the 10 that are owned.
  coins.VisualAdd(100);
  player.WaitFor("what is left", [&] { return player.Sees("10"); });
}

TEST_F(RewardsTest, ACounterThatIsLeavingComesBackForTheNextFlight) {
  auto& counters = Get<CountersPanelController>();
  // The reference is kept to check that the same counter comes back, not a new one.
  SceneObject& counter = counters.BeginFlight(CurrencyType::Gears)->Object();
  player.Wait(1);
  counters.EndFlight(CurrencyType::Gears);
  // The next flight has to begin in the middle of the leaving, so the test waits for the first
  // sign of it.
  player.WaitFor("its shrinking", [&] { return counter.LocalScale().x < 1; });
  counters.BeginFlight(CurrencyType::Gears);
  player.Wait(1);
  EXPECT_TRUE(counter.IsActive());
  // The shrinking must be undone and not just stopped, or the counter would stay small.
  EXPECT_EQ(counter.LocalScale(), Vec2(1, 1));
}

TEST_F(RewardsTest, WhoLeavesWhileCoinsFlyLosesNothing) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  Get<InLevelCurrencyService>().AddCoinsForMobDrop(Get<ICameraService>().CurrentPos(), 100);
  // Comes straight after the drop with no frame between, so the coins are certainly still in the
  // air.
  Get<IEndAttemptService>().EndAttempt();
  WaitForLobby(player);
  player.WaitFor("the coins", [&] { return player.Sees("100"); });
  // Nothing may stay pending, or the counter would lag behind the wallet from then on.
  EXPECT_EQ(Wallet(CurrencyType::SoftCurrency).PendingVisualAmount(), 0);
}

TEST_F(RewardsTest, LootFliesBelowThePopUps) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  Get<InLevelCurrencyService>().AddCoinsForMobDrop(Get<ICameraService>().CurrentPos(), 100);
  player.Wait(0.3f);
  // Counts the flying icons below the holder of a view, which decides what they are drawn above or
  // beneath.
  auto iconsIn = [&](ViewName holderOf) {
    return std::ranges::count_if(Get<IUIFactory>().GetHolder(holderOf).FindAllBelow<UIPicture>(),
                                 [](UIPicture* icon) { return icon->Object().Name == "FlyingCoin"; });
  };
  EXPECT_EQ(iconsIn(ViewName::KestrowGamePanel), 1);
  EXPECT_EQ(iconsIn(ViewName::CoinsFlightPanel), 0);
}

TEST_F(RewardsTest, ACounterRisesWithEachIconOfAWindowsOwnFlight) {
  // Deferred means that the gems are owned at once but stay pending until the window starts a
  // flight of its own.
  Get<IGlobalRewardsService>().ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, 10}}},
                                           RewardFlightData::Deferred());
  std::vector<int64_t> steps;
  Connection watch =
      Wallet(CurrencyType::Gem).OnVisualAmountAdded.Connect([&](int64_t amount) { steps.push_back(amount); });
  auto& window = Get<IGameUIHolder>().PreLevelPanel->Object().Get<UIRect>();
  Wait over = Get<ICurrencyFlightService>().PlayRewardFromUi(CurrencyType::Gem, window, 10, 3);
  player.WaitFor("the end of the flight", [&] { return over.IsOver(); });
  // Ten gems on three icons: 10 / 3 gives 3 for each, and the last one takes the remainder too, 4.
  // Together they make up the whole amount, so nothing stays pending.
  EXPECT_THAT(steps, testing::ElementsAre(3, 3, 4));
  EXPECT_EQ(Wallet(CurrencyType::Gem).PendingVisualAmount(), 0);
}

TEST_F(RewardsTest, WhoLacksEnergyReadsWhenTheNextStartCanBePaid) {
  EnergyConfig& table = EditTable<EnergyConfig>(player.Services());
  // A start costs 5 and one point takes two minutes to come back, which the numbers below rest on.
  table.EnergyForStart = 5, table.TimeToRegenerate = 120;
  // Spends all but 4, one short of a start.
  Get<IEnergyService>().TrySpend(int(Get<IEnergyService>().Amount()) - 4);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(0.4f);
  player.Press(Key::Back);  // the energy kit
  // One missing point takes 120 seconds. A second may already have passed before the text is read,
  // so both texts are right.
  player.WaitFor("the time to wait",
                 [&] { return player.Sees("Next start in 2m") || player.Sees("Next start in 1m 59s"); });
  EXPECT_EQ(Get<IEnergyService>().Amount(), 4);
  // Energy comes back by the calendar and not by the time played, so moving the clock on replaces
  // two minutes of waiting. That makes 4 + 1 = 5, and the start takes them all.
  player.World().Clock().SetCalendar(player.World().Clock().UtcTicks() + 120 * Clock::TicksPerSecond);
  player.Wait(5);
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the road", [&] { return !player.Sees(Localization::MainUI::PLAY); });
  EXPECT_EQ(Get<IEnergyService>().Amount(), 0);
}

TEST_F(RewardsTest, ARunIsPaidOnce) {
  auto& level = Get<ILevelRewardService>();
  const auto promised =
      RewardCellParser::Parse(Get<IConfigService>().Get<LevelRewardConfig>().GetReward(1)->RewardConfig)
          .GroupCurrency();
  // Each round pays a run, then tries to pay it again. The second try must bring nothing, while
  // the next round pays coins and gears anew, but no gems.
  for (int run = 1; run <= 2; ++run) {
    EXPECT_EQ(level.GiveOutGems(), run == 1) << "gems come once, however often a level is tried";
    level.GiveOutFinalRewards();
    EXPECT_TRUE(level.GiveOutCoins());
    // The program was closed before the level counted as won, and the run continued.
    EXPECT_FALSE(level.GiveOutGems());
    level.GiveOutFinalRewards();
    EXPECT_FALSE(level.GiveOutCoins());
    // After the second round there are twice the promised coins and gears, but still the gems of
    // the first.
    for (auto type : {CurrencyType::Gem, CurrencyType::SoftCurrency, CurrencyType::Gears})
      EXPECT_EQ(Wallet(type).Amount(), *promised.Find(type) * (type == CurrencyType::Gem ? 1 : run))
          << EnumName(type);
    // Lets the next round count as a new run. It doesn't bring the gems back.
    Get<ILevelFinishProgressHandler>().ResetProgress();
  }
  // The record of the run isn't cleared by ResetProgress, so both rounds are in it. Starting a run
  // from the lobby clears it.
  EXPECT_EQ(Get<LevelRunRewardsService>().Amount(CurrencyType::Blueprints),
            *promised.Find(CurrencyType::Blueprints) * 2);

  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  EXPECT_EQ(Get<LevelRunRewardsService>().Amount(CurrencyType::Blueprints), 0) << "of the run before";
}

TEST_F(RewardsTest, ABundleIsGrantedAsAWholeOrNotAtAll) {
  auto& rewards = Get<IGlobalRewardsService>();
  const int64_t energy = Get<IEnergyService>().Amount();
  // NoAds can't be granted this way and makes the call throw. The gems stand before it in the
  // list, so the bundle has to be checked as a whole before anything is given.
  EXPECT_THROW(rewards.ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, 5}, {CurrencyType::NoAds, 1}}}),
               std::invalid_argument);
  EXPECT_EQ(Wallet(CurrencyType::Gem).Amount(), 0);

  // What is deferred belongs to the player, but isn't the run's, and waits for its own flight.
  rewards.ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, 5}, {CurrencyType::Energy, 3}},
                       .SkinIds = {"full_boss_2", "full_boss_2"}},
                      RewardFlightData::Deferred());
  EXPECT_EQ(Wallet(CurrencyType::Gem).Amount(), 5);
  // All five gems are owned and all five are still pending, as their flight hasn't been started.
  EXPECT_EQ(Wallet(CurrencyType::Gem).PendingVisualAmount(), 5);
  EXPECT_EQ(Get<IEnergyService>().Amount(), energy + 3);
  EXPECT_EQ(Get<LevelRunRewardsService>().Amount(CurrencyType::Gem), 0);
  // The same skin was given twice and is recorded once.
  EXPECT_EQ(Get<LevelRunRewardsService>().SkinIds().size(), 1u);

  auto& guns = Get<IPlayerWeaponService>();
  // The third value is the rarity, and the parts that were drawn must all have it.
  rewards.ApplyReward({.CurrencyRewards = {{CurrencyType::PlayerWeaponPart, 20, 0}}});
  EXPECT_THAT(guns.GetNotAppliedWeaponParts(guns.CurrentWeaponType()),
              testing::Each(testing::Field(&PlayerWeaponPartBalanceConfig::Rarity, 0)));
  rewards.ApplyReward({.CurrencyRewards = {{CurrencyType::PlayerWeaponPart, 2}, {CurrencyType::HP, 5}}});
  // 20 parts from the first bundle and 2 from the second. The health given along with them adds no
  // part.
  EXPECT_EQ(Get<LevelRunRewardsService>().WeaponPartIds().size(), 22u);
}

}  // namespace
}  // namespace Game
