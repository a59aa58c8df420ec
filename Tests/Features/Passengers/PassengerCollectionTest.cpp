/*
 * Checks how passenger kinds are discovered, collected, upgraded, summoned and offered, and what
 * each step costs. The fixture fixes the calendar, the prices and the rarity weights, then gives
 * access to the live balance table, the wallet and the catalogue. The checks change the table or
 * the saved progress, call the services, and compare cards, money and passenger data afterwards.
 * Since the services share that table and progress, the order of edits and calls matters within
 * each check.
 */
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/Collection/PassengerCollection.hpp"
#include "Features/Passengers/Collection/PassengerSummon.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

struct PassengerCollectionTest : OnRoadTest {
  using enum PassengerType;

  PassengerCollectionTest() {
    // A fixed midnight keeps the daily summon independent of the machine's date. The check of the
    // free summon counts its days from the same point.
    world.Clock().SetCalendar(700'000 * RichDateTime::TicksPerDay);
    FixPassengerPrices(game);
    Table().rarityWeights.summon = {60, 30, 10};
    Get<PassengerDiscoveryService>().Initialize();
    BoardHero();
  }

  void Board(PassengerType type) {
    Get<IPassengerService>().CreateNewPassenger(Get<IPassengerHolder>().GetByType(type));
  }
  PassengerConfigData& Data(PassengerType type) {
    return *Get<IPassengerHolder>().GetByType(type)->ConfigData;
  }
  BaseCurrencyService& Money(CurrencyType type) { return *Get<ICurrencyWallet>().TryGet(type); }
  PassengerUpgradeBalanceConfig& Table() { return EditTable<PassengerUpgradeBalanceConfig>(game); }
  void Take(CardType type, int kind, int rarity) {
    // Applies the card directly, without an offer that would have to contain it.
    Get<ICardsService>().ApplyCard(CardDataFactory::CreateCard(type, kind, rarity));
  }

  IPassengerCollectionService& collection = Get<IPassengerCollectionService>();
  IPassengerSummonService& summons = Get<IPassengerSummonService>();
  IPassengerUpgradeBalanceService& balance = Get<IPassengerUpgradeBalanceService>();
  ConsoleRecorder console;
};

TEST_F(PassengerCollectionTest, LevelsGoOnInCyclesBeyondTheTable) {
  Table().levels = {{.level = 1, .cards = 1, .coins = 10},
                    {.level = 2, .cards = 2, .towerLevel = 7},
                    {.level = 4, .cards = 5, .statPercents = {{thor, 30}}}};
  Table().cycleRows = {{.cards = 1, .statPercents = {{ninja, 2}}},
                       {.cards = 10, .statPercents = {{thor, 5}}}};
  // Index 0 reads the row of level 1. Level 3 has no row and costs 5, like level 4. Beyond the
  // table the cycle rows are added in turn to the last price: 5 + 1 = 6, 6 + 10 = 16, 16 + 1 = 17,
  // and index 8 reaches 28.
  for (auto [levelIndex, cards] : {std::pair(0, 1), {2, 5}, {3, 5}, {4, 6}, {5, 16}, {6, 17}, {8, 28}})
    EXPECT_EQ(balance.GetCardsToUpgrade(thor, levelIndex), cards) << levelIndex;
  EXPECT_EQ(balance.GetTowerLevelToUpgrade(thor, 0), 7);
  // By index 6 the cycle has given its first row twice and its second once. Thor has 30 + 5 = 35
  // %, the ninja 2 + 2 = 4 %.
  EXPECT_EQ(balance.GetUpgradeState(thor, 6), (PassengerUpgradeState{6, 35, 0}));
  EXPECT_EQ(balance.GetUpgradeState(ninja, 6).StatPercent, 4);
  // Without cycle rows the price stays at that of the last level.
  Table().cycleRows.clear();
  EXPECT_EQ(balance.GetCardsToUpgrade(thor, 8), 5);
}

TEST_F(PassengerCollectionTest, SpecialKindsAreDiscoveredOnceWhenTheyBoard) {
  std::vector<PassengerType> announced;
  Connection heard = Get<IPassengerDiscoveryService>().OnPassengerDiscovered.Connect(
      [&](const PassengerConfig& config) { announced.push_back(config.ConfigData->passengerType); });
  AddWagon(33), AddWagon(33);
  for (PassengerType kind : {medic, shooter, mysterious, angel, angel}) Board(kind);
  EXPECT_EQ(announced, (std::vector{mysterious, angel}));
  EXPECT_EQ(collection.GetUnlockedTypes(), announced);
  EXPECT_TRUE(collection.IsNew(angel));

  collection.ResetCollection();
  // The same passengers come back with the rebuilt train, but that does not count as a new
  // discovery.
  RebuildTrain();
  EXPECT_FALSE(collection.IsUnlocked(angel));
}

TEST_F(PassengerCollectionTest, AnUpgradeTakesThePriceThatItShowedAndReachesTheCatalogue) {
  struct {
    int cards;
    int64_t coins;
    int levels;
    int64_t price;
  } cases[] = {{0, 999, 0, 0}, {9, 49, 0, 0}, {2, 999, 1, 50}, {9, 199, 1, 50}, {99, 9999, 1, 50}};
  // Holds every case at one upgrade at most, even with 99 cards and 9,999 coins. The first upgrade
  // costs 50 coins, so 49 buy nothing.
  Table().levels[2].towerLevel = 1;  // a new train counts as level 0
  const float power = Data(barman).Power();
  auto check = [&](int cards, int64_t coins, int levels, int64_t price) {
    collection.ResetCollection();
    collection.Unlock(barman);
    collection.AddCards(barman, cards);
    Money(CurrencyType::SoftCurrency).SetAmount(coins);
    // Asked before the upgrade, since the price shown must be the one that is then taken from the
    // coins.
    EXPECT_EQ(collection.GetMaxUpgradeCost(barman), price);
    EXPECT_EQ(collection.TryUpgradeMax(barman), levels);
    EXPECT_EQ(Money(CurrencyType::SoftCurrency).Amount(), coins - price);
    const float* percent = Table().levels[size_t(levels)].statPercents.Find(barman);
    EXPECT_FLOAT_EQ(Data(barman).Power(), power * (1 + (percent ? *percent : 0) / 100));
  };
  for (auto [cards, coins, levels, price] : cases) check(cards, coins, levels, price);
  Table().levels[2].towerLevel = 0;
  // With the bar lifted two upgrades go through: 50 + 150 coins, and 3 of the 8 cards. The third
  // one below takes 4 of the remaining 5, and the last card does not pay for a fourth.
  check(8, 9999, 2, 200);
  EXPECT_EQ(collection.GetCards(barman), 5);

  Table().levels[3].towerLevel = 0;
  EXPECT_TRUE(collection.TryUpgrade(barman));
  EXPECT_FALSE(collection.TryUpgrade(barman));
  EXPECT_EQ(collection.GetCards(barman), 1);
  Get<IPassengerHolder>().ResetPassengers();
  // Resetting the catalogue keeps the level that was bought.
  EXPECT_EQ(Data(barman).levelIndex(), 3);
}

TEST_F(PassengerCollectionTest, LevelsAreSoldWhileALaterOneBringsSomething) {
  for (PassengerLevelData& row : Table().levels) row.towerLevel = 0;
  auto buyAll = [&](PassengerType kind) {
    collection.ResetCollection();
    collection.Unlock(kind);
    collection.AddCards(kind, 5000);
    Money(CurrencyType::SoftCurrency).SetAmount(10'000'000);
    return collection.TryUpgradeMax(kind);
  };
  auto reviveHp = [&](int level) {
    return Data(angel).ReviveHpPercentForUpgradeState(balance.GetUpgradeState(angel, level));
  };
  for (const auto& special : Get<IPassengerHolder>().GetAllSpecials()) {
    const PassengerType kind = special->ConfigData->passengerType;
    // With cards and coins in plenty, the count shows where the sale itself ends. The angel's
    // stops at the very level that brings his revival to 100 %, and the leprechaun has none to
    // sell.
    const int levels = buyAll(kind);
    if (kind == leprechaun)
      EXPECT_EQ(levels, 0);
    else if (kind == angel)
      EXPECT_TRUE(reviveHp(levels - 1) < 100 && reviveHp(levels) == 100) << levels;
    else
      EXPECT_GT(levels, 30) << EnumName(kind);
  }

  // The later levels open ability cards, and nothing else.
  Table().levels = {{.level = 1, .cards = 1}};
  Table().cycleRows.clear();
  // Levels count from 1 and upgrades from 0: a last ability card that opens at level 5 would mean
  // 4 upgrades.
  EXPECT_EQ(buyAll(barman), Data(barman).AbilityValues().back().unlockLevel - 1);
  EXPECT_FALSE(collection.TryUpgrade(barman));
  EXPECT_EQ(buyAll(angel), 0);
}

TEST_F(PassengerCollectionTest, ASummonTakesTokensOrElseGems) {
  Money(CurrencyType::PassengerTokens).SetAmount(99);
  Money(CurrencyType::Gem).SetAmount(130);
  EXPECT_TRUE(summons.Summon(1).empty());  // nobody to get cards for
  collection.Unlock(thor);
  // Summons come in ones and tens, so 5 gives nothing and costs nothing.
  EXPECT_TRUE(summons.Summon(5).empty());
  EXPECT_EQ(summons.Summon(1), std::vector{thor});
  // The first summon took 50 tokens and left 49, so this one and the next are paid in gems alone,
  // 128 together. What is left of both buys no more, and the cards add up to 1 + 10 + 1 = 12.
  EXPECT_EQ(summons.Summon(10).size(), 10u);
  EXPECT_EQ(summons.Summon(1).size(), 1u);
  EXPECT_TRUE(summons.Summon(1).empty());
  EXPECT_EQ(Money(CurrencyType::PassengerTokens).Amount(), 49);
  EXPECT_EQ(Money(CurrencyType::Gem).Amount(), 2);
  EXPECT_EQ(collection.GetCards(thor), 12);
}

TEST_F(PassengerCollectionTest, NoSummonBringsCardsForTheHighestLevel) {
  Money(CurrencyType::Gem).SetAmount(100'000);
  collection.SetLevel(angel, 100);
  collection.Unlock(leprechaun);
  // Neither unlocked kind has a level left to gain, so nothing is drawn, no gems are taken and the
  // daily reward summon is not used up.
  EXPECT_TRUE(summons.Summon(1).empty());
  EXPECT_TRUE(summons.SummonForReward().empty());
  EXPECT_EQ(Money(CurrencyType::Gem).Amount(), 100'000);
  EXPECT_EQ(summons.RewardSummonsLeft(), summons.RewardSummonsPerDay());

  collection.Unlock(thor);
  for (int i = 0; i < 10; ++i) EXPECT_EQ(summons.Summon(10), std::vector(10, thor));
  EXPECT_EQ(summons.SummonForReward(), std::vector{thor});
}

TEST_F(PassengerCollectionTest, TheFreeSummonComesBackAtMidnightButNotWithAClockSetBack) {
  collection.Unlock(thor);
  // Day 0.99 is still the day of the first summon, and 1.0 is the next midnight. Going back to day
  // -3 gives nothing and does not reset the day already used, so 1.5 is refused too.
  for (auto [day, cards] : {std::pair(0.5, 1u), {0.99, 0u}, {1.0, 1u}, {-3.0, 0u}, {1.5, 0u}, {2.0, 1u}}) {
    world.Clock().SetCalendar(700'000 * RichDateTime::TicksPerDay +
                              int64_t(day * double(RichDateTime::TicksPerDay)));
    EXPECT_EQ(summons.SummonForReward().size(), cards) << day;
  }
}

TEST_F(PassengerCollectionTest, RaritiesKeepTheSharesOfTheTable) {
  std::map<PassengerType, int> drawn;
  for (int i = 0; i < 3000; ++i)
    ++drawn[Get<IPassengerRarityRollService>().RollKind(RarityRollPool::Summon,
                                                        {angel, barman, diver, thor})];
  // Weights of 60, 30 and 10 give these shares if two of the three common kinds split the 60: 30 %
  // each for them, 30 % for the third and 10 % for the angel. Chance alone moves a count of 900 by
  // about 25, well within 70.
  for (auto [kind, share] : {std::pair(barman, 900), {diver, 900}, {thor, 900}, {angel, 300}})
    EXPECT_NEAR(drawn[kind], share, 70);
  // Rolls from the summon pool leave the counts kept for rolls during a run untouched.
  EXPECT_TRUE(Get<IPassengerUpgradeProgress>().Model().InGameRarityCounts.empty());
}

TEST_F(PassengerCollectionTest, NothingIsPaidForNothing) {
  for (CurrencyType type : {CurrencyType::PassengerTokens, CurrencyType::Gem, CurrencyType::SoftCurrency})
    Money(type).SetAmount(500);
  Get<IPassengerUpgradeProgress>().Model().Passengers = {{devil, {}}, {PassengerType(77), {}}};
  EXPECT_FALSE(summons.CanSummon(1));
  EXPECT_FALSE(summons.CanSummonForReward());

  const float power = Data(thor).Power();
  // Negative numbers in the saved progress must neither lower the power nor buy anything.
  Get<IPassengerUpgradeProgress>().Model().Passengers[thor] = {.Level = -4, .Cards = -9};
  Get<IPassengerLevelSyncService>().SyncAll();
  EXPECT_EQ(Data(thor).Power(), power);
  // Replaces the whole table, so everything but the two prices falls back to its default.
  Table() = {.singleParams = {.summonX1Price = 50, .summonX10Price = 50}};
  EXPECT_TRUE(summons.Summon(0).empty());
  EXPECT_EQ(collection.TryUpgradeMax(thor), 0);
  for (CurrencyType type : {CurrencyType::PassengerTokens, CurrencyType::Gem, CurrencyType::SoftCurrency})
    EXPECT_EQ(Money(type).Amount(), 500);
}

TEST_F(PassengerCollectionTest, TheSelectorPrefersKindsThatAreNotOnBoard) {
  auto& selector = Get<IInGamePassengerSelector>();
  EXPECT_FALSE(selector.RollUnlockedPassenger());
  EXPECT_TRUE(selector.RollRandomPassenger());
  AddWagon(8);
  EXPECT_FALSE(selector.CanOffer(mysterious));
  Board(thor);
  EXPECT_FALSE(selector.CanOffer(mysterious));  // he would take the seat of whom he copies
  // Boarding has unlocked thor. As the sole unlocked kind he is still rolled although he is on
  // board; once the angel is unlocked, she is preferred.
  EXPECT_EQ(selector.RollUnlockedPassenger()->ConfigData->passengerType, thor);
  AddWagon(8);
  EXPECT_TRUE(selector.CanOffer(mysterious));
  collection.Unlock(angel);
  for (int i = 0; i < 30; ++i) {
    EXPECT_NE(selector.RollPassenger()->ConfigData->passengerType, thor);
    EXPECT_EQ(selector.RollUnlockedPassenger()->ConfigData->passengerType, angel);
  }
  Get<IGlobalRewardsService>().ApplyReward({.PassengerCardRewards = {{PassengerType::Random, 3}, {ninja, 2}}},
                                           RewardFlightData::None());
  // Random cards go to an unlocked kind, here all 3 to the angel. Cards for the ninja do not
  // unlock him.
  EXPECT_EQ(collection.GetCards(angel), 3);
  EXPECT_FALSE(collection.IsUnlocked(ninja));
}

TEST_F(PassengerCollectionTest, OffersHoldEachCardOnceAndOnlyTheNextAbility) {
  Get<ICardsService>().Initialize();
  AddWagon(33), AddWagon(33);
  for (PassengerType kind : {thor, medic, thor, gorgon}) Board(kind);
  auto offered = [&](CardType type, int rarity) {
    std::set<PassengerType> kinds;
    // Draws 60 hands, so that a kind which can be offered is all but certain to turn up.
    for (int i = 0; i < 60; ++i)
      for (const CardPtr& card :
           Get<ICardsService>().GetCards({}, CardChoicePoint::chest, CardType::none, rarity))
        if (card->cardType() == type) kinds.insert(PassengerType(card->inTypeIndex));
    return kinds;
  };
  Mount(BlockWeaponType::MachineGun);  // or every offer is guns
  using Kinds = std::set<PassengerType>;
  Take(CardType::PassengerBuff, int(thor), 1);
  // Thor has taken his card of rarity 1, so that one is left to the gorgon alone, while rarity 2
  // is open to both.
  EXPECT_EQ(offered(CardType::PassengerBuff, 1), Kinds{gorgon});
  EXPECT_EQ(offered(CardType::PassengerBuff, 2), (Kinds{thor, gorgon}));
  EXPECT_EQ(offered(CardType::PassengerAbilityBuff, 1), Kinds{thor});
  Take(CardType::PassengerAbilityBuff, int(thor), 1);
  for (int rarity : {1, 2}) EXPECT_EQ(offered(CardType::PassengerAbilityBuff, rarity), Kinds{});
  // The next ability card waits for a collection level. Level 5 opens rarity 2, but not yet the
  // one after it.
  collection.SetLevel(thor, 5);
  EXPECT_EQ(offered(CardType::PassengerAbilityBuff, 2), Kinds{thor});
  EXPECT_EQ(offered(CardType::PassengerAbilityBuff, 3), Kinds{});
}

TEST_F(PassengerCollectionTest, CardsNameTheirGainAndShownDamageFollowsTheBuffsOfGuns) {
  auto& texts = Get<ILocalizationService>();
  Data(repairman).values = {2, 20, 1};
  EXPECT_THAT(Get<IPassengerBuffService>().GetBuff(repairman, 2)->GetDescription(texts),
              testing::HasSubstr(">3%<"));
  Data(thor).SetAbilityValues({{.rarityIndex = 2, .count = 3}});
  EXPECT_THAT(Get<IPassengerBuffService>().GetAbilityBuff(thor, 2)->GetDescription(texts),
              testing::HasSubstr("3</color> hammers"));

  auto& shown = Get<IPassengerDamageDisplayService>();
  auto& catalogue = Get<IPassengerHolder>();
  BuffValues(game, AllTowerBuffType::socialPassengerDmg).at(2) = {20};
  Take(CardType::AllTowerBuff, int(AllTowerBuffType::socialPassengerDmg), 2);
  Take(CardType::AllTowerBuff, int(AllTowerBuffType::heroDmg), 0);
  const PassengerConfig& shooter = *catalogue.GetById("social/revolver");
  // The 20 % for social passengers applies to the shooter alone: a power of 10 shows as 12, while
  // thor keeps his own. The hero shows the attack power of his gun.
  EXPECT_FLOAT_EQ(shown.GetDamage(shooter), shooter.ConfigData->Power() * 1.2f);
  EXPECT_FLOAT_EQ(shown.GetDamage(*catalogue.GetSpecial(thor)), Data(thor).Power());
  EXPECT_FLOAT_EQ(shown.GetDamage(*catalogue.MainHeroConfig()), HeroGun().Stats.AttackPower.Value());
}

}  // namespace
}  // namespace Game
