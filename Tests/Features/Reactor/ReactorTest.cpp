/*
 * Plays the reactor's services against a whole game with a train on the road. The fixture syncs
 * the collection once and keeps references to services, wallets and the live balance table, so a
 * test edits the table or the save and sees the services answer. Summons bring cards, cards raise
 * levels, and the slots decide what the run gets. The last three tests switch the reactor off and
 * look at boosters as cards of a run.
 */
#include <gmock/gmock.h>

#include "Features/Buffs/IAllTowerBuffGiveOutService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Reactor/ReactorServices.hpp"
#include "Features/RunBoosters/BoosterCardRoller.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {

namespace {

using testing::ElementsAre;

struct ReactorTest : testing::Test, TrainOnRoad {
  using enum BoosterType;

  ReactorTest() { collection.Sync(); }

  ReactorData& Saved() { return Get<ICommonProgress>().Model().ReactorData; }
  int AllCards() {
    int sum = 0;
    for (BoosterType type : collection.Unlocked()) sum += collection.GetCards(type);
    return sum;
  }

  IReactorCollectionService& collection = Get<IReactorCollectionService>();
  IReactorCraftService& summons = Get<IReactorCraftService>();
  IRunBoostersService& run = Get<IRunBoostersService>();
  ReactorBalanceConfig& table = EditTable<ReactorBalanceConfig>(game);
  BaseCurrencyService &tokens = Get<ReactorTokensCurrencyService>(), &gems = Get<GemCurrencyService>();
};

TEST_F(ReactorTest, ANewSaveOwnsTheGhostAndAMilestoneOpensTheReactor) {
  // Ghost keeps slot 0 even when it is taken off, as long as the reactor is locked.
  collection.Unequip(ghost);
  EXPECT_THAT(run.Slots(), ElementsAre(ghost, none, none));
  EXPECT_FALSE(collection.IsReactorUnlocked() || collection.HasNew());

  auto& dot = Get<IReactorNotificationService>();
  bool hasDot = false;
  // The flag changes only when the signal fires, so the checks below prove the signal as well as
  // the answer.
  Connection watch = dot.OnChanged.Connect([&] { hasDot = dot.HasAttention(); });
  Get<SoftCurrencyService>().Add(1'000'000);
  auto& leveling = Get<ITowerLevelingService>();
  leveling.Upgrade(TowerStatType::Attack, leveling.UpgradesPerMilestone());
  EXPECT_THAT(collection.Unlocked(), ElementsAre(ghost, drones));
  EXPECT_TRUE(collection.IsNew(drones) && hasDot);
  EXPECT_THAT(run.Slots(), ElementsAre(ghost, none, none));

  EXPECT_EQ(collection.TryEquipToFreeSlot(drones), 1);
  // New boosters light the dot too, so they are marked as seen before the currencies are tried.
  collection.MarkAllAsSeen();
  gems.Add(1000);
  EXPECT_FALSE(hasDot);
  tokens.Add(table.summonX1.price);
  EXPECT_TRUE(hasDot);
}

TEST_F(ReactorTest, SlotsAreSwappedReplacedAndEmptied) {
  UnlockAllBoosters(game);
  // Written straight into the save with a fourth entry, which is one more than there are slots and
  // gets dropped.
  Saved().Equipped = {ghost, none, drones, crystals};
  collection.Swap(ghost, 2);
  EXPECT_THAT(collection.Equipped(), ElementsAre(drones, none, ghost));
  collection.Swap(crystals, 2);
  // Slot 3 doesn't exist and heal is refused, so slot 1 is still free for ghost below.
  collection.Swap(plasmaRain, 3);
  collection.Swap(heal, 1);
  EXPECT_EQ(collection.TryEquipToFreeSlot(drones), std::nullopt);
  EXPECT_EQ(collection.TryEquipToFreeSlot(ghost), 1);
  EXPECT_EQ(collection.TryEquipToFreeSlot(plasmaRain), std::nullopt);
  EXPECT_THAT(collection.Equipped(), ElementsAre(drones, ghost, crystals));
  for (BoosterType type : {drones, ghost, crystals}) collection.Unequip(type);
  // Once unlocked, the reactor lets its slots stay empty, and a Sync doesn't put ghost back.
  collection.Sync();
  EXPECT_THAT(run.Slots(), ElementsAre(none, none, none));
}

TEST_F(ReactorTest, CardsRaiseLevelsThatGoOnInCycles) {
  table.levels = {{1, 2, {}}, {2, 4, {}}, {3, 6, {{ghost, 30}}}};
  table.cycleRows = {{-1, 1, {{ghost, 5}}}, {-2, 3, {{ghost, 10}}}};
  // The first five numbers pay for levels 2 to 6, and 5 cards are left. Drones aren't unlocked in
  // this save, so their 9 cards buy nothing.
  collection.AddCards({{ghost, 2 + 4 + 6 + 7 + 10 + 5}, {drones, 9}});
  EXPECT_THAT(collection.UpgradeAll(), ElementsAre(ghost));
  EXPECT_EQ(collection.GetLevel(ghost), 6);
  EXPECT_EQ(collection.GetCards(ghost), 5);
  EXPECT_EQ(collection.GetCardsToUpgrade(ghost), 11);
  // Percents add up over the levels: 30 at level 3, then 5, 10 and 5 make 50.
  EXPECT_FLOAT_EQ(run.GetDamageMultiplier(ghost), 1.5f);
  EXPECT_FALSE(collection.TryUpgrade(ghost));

  table = {};
  EXPECT_FALSE(collection.CanUpgrade(ghost));
  EXPECT_EQ(run.GetDamageMultiplier(ghost), 1);
}

TEST_F(ReactorTest, ASummonTakesTokensElseGemsAndNothingForNothing) {
  UnlockAllBoosters(game);  // owned by nobody until the next Sync
  struct {
    ReactorSummonOption option;
    int64_t tokens, gems, tokensLeft, gemsLeft;
    int cards;
  } cases[] = {
      {{10, 100, 300}, 120, 500, 20, 500, 10}, {{10, 100, 300}, 50, 500, 50, 200, 10},
      {{10, 100, 300}, 50, 299, 50, 299, 0},   {{10, 100, 0}, 50, 500, 50, 500, 0},
      {{10, 0, 0}, 50, 500, 50, 500, 0},       {{0, 100, 300}, 120, 500, 120, 500, 0},
  };
  for (auto& expected : cases) {
    // Gems pay the whole price when the tokens don't suffice: the 50 tokens stay and 300 gems go.
    // A price of 0 means that it isn't for sale, not that it is free.
    tokens.SetAmount(expected.tokens), gems.SetAmount(expected.gems);
    int before = AllCards();
    summons.Craft(expected.option);
    EXPECT_EQ(std::tuple(tokens.Amount(), gems.Amount(), AllCards() - before),
              std::tuple(expected.tokensLeft, expected.gemsLeft, expected.cards));
  }
  // Without weights nothing can be drawn, so nothing may be paid: the last case left 120 tokens.
  table.dropWeights.clear();
  EXPECT_TRUE(summons.Craft({1, 1, 1}).empty() && summons.CraftFree().empty());
  EXPECT_EQ(tokens.Amount(), 120);
}

TEST_F(ReactorTest, FreeSummonsComeBackWithALaterDay) {
  table.freeSummonsPerDay = 2, table.summonX1.count = 1;
  auto setDay = [&](int day) { world.Clock().SetCalendar((740'000 + day) * RichDateTime::TicksPerDay + 5); };
  setDay(1);
  for (int i = 0; i < 3; ++i) summons.CraftFree();
  EXPECT_EQ(AllCards(), 2);
  // A clock set back gives nothing, but day 1 then counts as later than day 0 and brings both
  // summons back.
  setDay(0);
  EXPECT_EQ(summons.FreeSummonsLeft(), 0);
  setDay(1);
  EXPECT_EQ(summons.FreeSummonsLeft(), 2);
}

TEST_F(ReactorTest, DrawsKeepTheSharesOfTheTableAndCatchUp) {
  UnlockAllBoosters(game);
  table.dropWeights = {{ghost, 60}, {drones, 30}, {crystals, 10}};
  tokens.SetAmount(1);
  ReactorCards cards = summons.Craft({4000, 1, 0});
  EXPECT_NEAR(cards[ghost], 2400, 80);
  EXPECT_NEAR(cards[drones], 1200, 80);
  EXPECT_EQ(cards[plasmaRain], 0);

  table.dropWeights = {{ghost, 50}, {drones, 50}};
  table.probabilityK = 1;
  // Ghost is far ahead of its equal share, so drones must win each of the 20 rolls; even odds
  // would do that about once in a million.
  Saved().CraftCounts = {{ghost, 100'000}};
  for (int i = 0; i < 20; ++i) EXPECT_EQ(Get<IReactorDropRollService>().Roll({ghost, drones}), drones);
}

// ---- without the reactor

TEST_F(ReactorTest, TheHandHoldsOnlyWhatCanBeFiredAndEachOnce) {
  run.Add(drones);
  EXPECT_TRUE(run.Capture().empty()) << "a card does nothing while the reactor is on";
  SwitchReactorOff(game);
  // Repeats and numbers that can't be held are dropped, and the rest keep their order. Adding
  // ghost afterwards changes nothing.
  run.Restore({6, 0, 6, 3, 99, -1, 2});
  run.Add(ghost);
  EXPECT_THAT(run.Capture(), ElementsAre(6, 2));
}

TEST_F(ReactorTest, OffersBringUnseenBoostersFirstAndNeverAFourth) {
  auto& roller = Get<BoosterCardRoller>();
  std::set<BoosterType> shown;
  uint64_t dice = world.Dice().State();
  EXPECT_EQ(roller.TryRoll(shown, true), std::nullopt);
  EXPECT_EQ(world.Dice().State(), dice) << "with the reactor the offers of a seed stay as they are";

  SwitchReactorOff(game);
  UnlockAllBoosters(game);
  // Ghost counts as offered already, so two more fill the three places, and crystals, held by the
  // run, isn't among them.
  Get<ICommonProgress>().Model().OfferedBoosterCards = {ghost};
  run.Add(crystals);
  EXPECT_EQ(roller.TryRoll(shown, true), drones);
  EXPECT_EQ(roller.TryRoll(shown, true), plasmaRain);
  EXPECT_EQ(roller.TryRoll(shown, true), std::nullopt);
  EXPECT_THAT(roller.Offered(), ElementsAre(ghost, drones, plasmaRain));
}

TEST_F(ReactorTest, BuffsAreOfferedOnlyForBoostersOfTheRun) {
  SwitchReactorOff(game);
  auto isOffered = [&](AllTowerBuffType type) {
    return testing::Matches(testing::Contains(int(type)))(
        Get<IAllTowerBuffGiveOutService>().GetAvailableBuffsByRarity(0));
  };
  Get<ICardsService>().ApplyCard(CardDataFactory::CreateCard(CardType::Booster, int(plasmaRain), 4));
  EXPECT_TRUE(isOffered(AllTowerBuffType::plasmaRainDmg));
  // Plasma rain alone doesn't open reactorDMGAbility; adding ghost does.
  EXPECT_FALSE(isOffered(AllTowerBuffType::ghostDmg) || isOffered(AllTowerBuffType::reactorDMGAbility));
  run.Add(ghost);
  EXPECT_TRUE(isOffered(AllTowerBuffType::ghostDmg) && isOffered(AllTowerBuffType::reactorDMGAbility));
}

}  // namespace

}  // namespace Game
