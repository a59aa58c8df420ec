/*
 * Checks the rules for owning, upgrading, soiling and equipping weapons, and for giving out their
 * parts, with a small made-up balance table. The table goes to the services as JSON through a fake
 * backend, the way remote settings arrive, so a test has to change it before first asking for the
 * weapon service. After that, tests write to the saved model directly and compare what the service
 * makes of it. Costs, damage and limits can be recalculated by hand from the few rows in the
 * fixture.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/World/World.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponPartBuffService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/PlayerWeaponInstaller.hpp"
#include "Features/PlayerWeapon/PlayerWeaponPartRarityRollService.hpp"
#include "Features/PlayerWeapon/PlayerWeaponService.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/RemoteConfigService.hpp"
#include "Scripts/Modules/Progress/GeneralProgressService.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum PlayerWeaponPartType;
using enum PlayerWeaponType;

struct PlayerWeaponTest : testing::Test {
  PlayerWeaponTest() {
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.Bind<Mirvex>();
    container.Bind<RemoteConfigService, IConfigService>();
    container.Bind<LocalizationService, ILocalizationService>();
    container.Bind<IPlayerStuffProgress>();
    container.Bind<ICurrencyProgress>();
    container.Bind<IBattleProgress>();
    container.Bind<GeneralProgressService, IGeneralProgressService>();
    container.Bind<GearsCurrencyService>();
    container.Bind<BlueprintsCurrencyService>();
    PlayerWeaponInstaller::Install(container);

    // "a0" is a part for the first slot of rarity 0.
    for (int slot = 0; slot < 4; ++slot)
      for (int rarity = 0; rarity < 3; ++rarity)
        table.Parts.push_back({.ID = {char('a' + slot), char('0' + rarity)},
                               .WeaponType = Revolver,
                               .PartType = PlayerWeaponPartType(slot),
                               .Rarity = rarity});
    // The weapons form a ring: the revolver opens the shotgun at rank 3, the shotgun the uzi at
    // rank 1, and the uzi points back to the revolver. Walking along it has to stop there.
    table.Weapons = {{Revolver,
                      {.Damage = 50,
                       .DefaultPartsIDs = {"a0", "b1"},
                       .BasePollutionPercent = 10,
                       .BaseCleanCost = 50,
                       .SlotLevelCoef = 2,
                       .NewWeaponRank = 3,
                       .WeaponToOpen = Shotgun}},
                     {Shotgun, {.NewWeaponRank = 1, .WeaponToOpen = Uzi}},
                     {Uzi, {.NewWeaponRank = 1, .WeaponToOpen = Revolver}}};
    // The row with rank -1 stands for each rank beyond the table. Its slot limit is added to the
    // one before, so rank 3 allows 10 + 5 = 15 levels, at a cost of 40.
    table.Ranks = {{.Rank = 1, .Cost = 0, .RankMultiplier = 100, .MaxSlot = 5, .DirtinessReduction = 20},
                   {.Rank = 2, .Cost = 30, .RankMultiplier = 130, .MaxSlot = 10},
                   {.Rank = -1, .Cost = 40, .RankMultiplier = 15, .MaxSlot = 5}};
    table.Rarities = {{0, 1, 5}, {1, 1.5f, 15}};
    table.RankParams = {.BaseCostValue = 10};
    // Dirtiness runs down from 100 in use, despite its name: up to 30 the damage loses 20 percent,
    // at 100 nothing.
    table.DirtinessParams = {{30, -20}, {60, -10}, {100, 0}};
  }

  // The table counts as it is at the first call.
  PlayerWeaponService& Weapons() {
    std::string& json = backend.document.game_settings.player_weapon_balance_config;
    if (json.empty()) json = ToJson(table);
    return container.Get<PlayerWeaponService>();
  }
  PlayerWeaponData& Saved(size_t index = 0) { return Stuff().Model().playerWeapons.at(index); }
  IPlayerStuffProgress& Stuff() { return container.Get<IPlayerStuffProgress>(); }
  // Counts the saves made while the action runs, to show that several changes are written together
  // or that nothing is written.
  int SavesOf(const std::function<void()>& action) {
    int saves = 0;
    Connection count = Stuff().OnDataUpdated.Connect([&] { ++saves; });
    action();
    return saves;
  }

  ConsoleRecorder console;
  World world;
  FakeBackend backend;
  Container container{"test"};
  PlayerWeaponBalanceConfig table;
};

TEST_F(PlayerWeaponTest, AFreshSaveOwnsARevolverAndAnOldOneGetsWhatItEarned) {
  Weapons().Initialize();
  EXPECT_EQ(Weapons().CurrentWeaponType(), Revolver);
  EXPECT_THAT(Saved().AppliedPartIDs, ElementsAre("a0", "b1"));
  // Starting again with a complete save must change nothing, or each start would write it anew.
  EXPECT_EQ(SavesOf([&] { Weapons().Initialize(); }), 0);

  // The save has a rank that opens the shotgun but doesn't own it yet. The new shotgun meets its
  // own condition at rank 1, so one start hands out the uzi as well.
  Saved().Rank = 3;
  Saved().SlotLevels = {{Part2, 4}};
  Weapons().Initialize();
  EXPECT_EQ(Weapons().GetSlotLevel(Revolver, Part2), 4);
  // A slot that isn't in the save counts as level 1.
  EXPECT_EQ(Weapons().GetSlotLevel(Revolver, Part4), 1);
  EXPECT_THAT(Weapons().GetAllOpenWeapons(), ElementsAre(Revolver, Shotgun, Uzi));
  EXPECT_THAT(Weapons().GetWeaponChain(), ElementsAre(Revolver, Shotgun, Uzi));
  EXPECT_EQ(Weapons().CurrentWeaponType(), Revolver);
}

TEST_F(PlayerWeaponTest, DamageFollowsRankPartsAndDirt) {
  Weapons().Initialize();
  Saved().SlotLevels = {{Part1, 3}, {Part2, 4}};
  EXPECT_FLOAT_EQ(Weapons().GetFinalDamage(Revolver), 59);  // (2 x 1 x 3 + 2 x 1.5 x 4 + 100) % of 50
  // The parts keep their 18 percent while the rank goes from 100 to 130: 148 percent of 50.
  EXPECT_FLOAT_EQ(Weapons().GetFinalDamageAtNextRank(Revolver), 74);
  // A weapon without a row in the table has no damage instead of failing.
  EXPECT_EQ(Weapons().GetFinalDamage(Sniper), 0);

  Saved().Dirtiness = 25;
  // At 25 the first row applies: 59 less 20 percent.
  EXPECT_FLOAT_EQ(Weapons().GetFinalDamageWithDirtiness(Revolver), 47.2f);
  // Three quarters are to be restored, so 75 percent of 50 is 37.5, rounded to 38.
  EXPECT_EQ(Weapons().GetCleanCost(Revolver), 38);  // 37.5
  Saved().Dirtiness = 5;
  // The base pollution of 10 is cut by the rank's 20 percent to 8. Only 5 are left, and the value
  // stops at 0.
  Weapons().ApplyBattlePollution();  // 8
  EXPECT_EQ(Weapons().GetWeaponDirtiness(Revolver), 0);
  Weapons().CleanWeapon(Revolver);
  EXPECT_FALSE(Weapons().IsWeaponDirty(Revolver));
}

TEST_F(PlayerWeaponTest, SlotCostsAreRoundedToTheEvenNeighbour) {
  // The numbers are the base cost, the percent added per level above 1, the step in levels and the
  // percent added at each step. Level 5 of the first row costs 100 + 4 x 10 + 50 = 190. Halves go
  // to the even number: 27.5 to 28, 10.5 to 10 and 52.5 to 52. Level 0 costs nothing.
  struct {
    PlayerWeaponRankParams params;
    int level;
    int64_t cost;
  } cases[] = {{{100, 10, 5, 50}, 0, 0},   {{100, 10, 5, 50}, 1, 100}, {{100, 10, 5, 50}, 4, 130},
               {{100, 10, 5, 50}, 5, 190}, {{100, 10, 5, 50}, 6, 200}, {{25, 10, 0, 0}, 2, 28},
               {{7, 50, 0, 0}, 2, 10},     {{50, 5, 0, 0}, 2, 52}};
  Weapons().Initialize();
  // The table has already been handed over, so the rows are written into the parameters that the
  // service is using.
  auto& params =
      const_cast<PlayerWeaponRankParams&>(container.Get<IPlayerWeaponBalanceService>().GetRankParams());
  for (auto& [row, level, cost] : cases) {
    params = row;
    Saved().SlotLevels[Part1] = level;
    EXPECT_EQ(Weapons().GetSlotUpgradeCost(Revolver, Part1), cost) << level;
  }
}

TEST_F(PlayerWeaponTest, GearsRaiseTheLowestSlotsInOnePayment) {
  // Each slot gets a part, so that all four take part in the raising. This has to come before the
  // first call of Weapons().
  table.Weapons[0].BaseParams.DefaultPartsIDs = {"a0", "b0", "c0", "d0"};
  Weapons().Initialize();
  Saved().SlotLevels = {{Part1, 3}, {Part2, 1}, {Part3, 1}, {Part4, 2}};
  auto& gears = container.Get<GearsCurrencyService>();
  gears.SetAmount(9);
  EXPECT_EQ(Weapons().GetMaxEnhanceStepCost(Revolver), 10);
  EXPECT_FALSE(Weapons().CanMaxEnhance(Revolver));
  gears.SetAmount(39);
  // 39 gears pay for three steps of 10. Part2 and Part3 rise from 1 to 2, then Part2, the first of
  // the three at 2, rises to 3. The three steps are saved once, and the 9 gears left don't pay for
  // a fourth.
  EXPECT_EQ(SavesOf([&] { Weapons().MaxEnhanceSlots(Revolver); }), 1);
  EXPECT_EQ(gears.Amount(), 9);
  EXPECT_EQ(Saved().SlotLevels,
            (OrderedMap<PlayerWeaponPartType, int>{{Part1, 3}, {Part2, 3}, {Part3, 2}, {Part4, 2}}));
  EXPECT_FALSE(Weapons().TryLevelUpSlot(Revolver, Part1));

  auto& blueprints = container.Get<BlueprintsCurrencyService>();
  // Exactly enough for both ranks, 30 + 40, so the first refusal can't be due to the price.
  blueprints.SetAmount(70);
  EXPECT_FALSE(Weapons().TryUpgradeRank(Revolver));  // slots first
  for (auto& [slot, level] : Saved().SlotLevels) level = 5;
  EXPECT_TRUE(Weapons().TryUpgradeRank(Revolver));
  EXPECT_EQ(Weapons().GetSlotMaxLevel(Revolver, Part1), 10);
  for (auto& [slot, level] : Saved().SlotLevels) level = 10;
  EXPECT_TRUE(Weapons().TryUpgradeRank(Revolver));  // beyond the last row
  EXPECT_EQ(blueprints.Amount(), 0);
  EXPECT_EQ(Weapons().GetSlotMaxLevel(Revolver, Part1), 15);
  // A level above the table's limit of 15 isn't cut down; the limit gives way to it, and the slot
  // counts as full.
  Saved().SlotLevels[Part1] = 17;  // bought before the table was changed
  EXPECT_EQ(Weapons().GetSlotMaxLevel(Revolver, Part1), 17);
  EXPECT_TRUE(Weapons().IsSlotMaxLevel(Revolver, Part1));
}

TEST_F(PlayerWeaponTest, TheBestPartsAreTakenAndTheRestCanBeRecycled) {
  Weapons().Initialize();
  for (const char* id : {"a0", "c0"}) Weapons().AddWeaponPart(id);
  // The spare a0 equals the one in use and so isn't better, while any part beats the empty third
  // slot.
  EXPECT_FALSE(Weapons().HasBetterPartOfType(Revolver, Part1));
  EXPECT_TRUE(Weapons().HasBetterPartOfType(Revolver, Part3));
  EXPECT_TRUE(Weapons().HasRecyclableParts(Revolver));
  Weapons().RemoveWeaponPart("a0");
  // The c0 that remains could fill an empty slot, so it doesn't count as waste.
  EXPECT_FALSE(Weapons().HasRecyclableParts(Revolver));

  // One b2 replaces b1 and the other stays spare beside it. The unknown id is not taken into the
  // store at all.
  for (const char* id : {"b2", "b2", "nothing"}) Weapons().AddWeaponPart(id);
  EXPECT_THAT(Weapons().EquipBestParts(Revolver), ElementsAre(Part2, Part3));
  EXPECT_THAT(Saved().AppliedPartIDs, ElementsAre("a0", "b2", "c0"));
  EXPECT_THAT(Saved().NotAppliedPartIDs, ElementsAre("b2", "b1"));
  EXPECT_THAT(Weapons().EquipBestParts(Revolver), IsEmpty());
}

TEST_F(PlayerWeaponTest, OnlyBuffsWithNumbersCountAndTheFirstNumberIsShown) {
  using enum PlayerWeaponPartBufType;
  // The buff without a type and the one without numbers are dropped, which leaves the explosion.
  const PlayerWeaponBuffs buffs = container.Get<IPlayerWeaponPartBuffService>().GetBuffData(
      {{PlayerWeaponPartBufType::None, {1}}, {OneShot, {}}, {ExplosionBullet, {5, 2}}});
  ASSERT_EQ(buffs.size(), 1u);
  const PlayerWeaponBuffData& explosion = *buffs.Find(ExplosionBullet);
  EXPECT_EQ(explosion.Format("{0}%"), "5%");
  EXPECT_EQ(explosion.Param(1), 2);
  // Asking beyond the given numbers yields 0.
  EXPECT_EQ(explosion.Param(2), 0);
}

TEST_F(PlayerWeaponTest, RaritiesThatCameTooSeldomGain) {
  // The first row holds from level 1, the second from level 10, where rarity 2 is the sole choice.
  table.PartRarityWeights = {{1, {60, 30, 10, 0, 0}}, {10, {0, 0, 100}}};
  table.PartRarityWeightsCoef = 1;
  Weapons().Initialize();
  auto& give = container.Get<IPlayerWeaponGiveOutService>();
  for (int i = 0; i < 100; ++i) EXPECT_TRUE(give.GiveRandomWeaponPart(Revolver));
  auto& history = Stuff().Model().partRarityRollData;
  // Pure chance would often miss 60 by more than 5 in a hundred rolls. The correction by past
  // counts keeps it close.
  EXPECT_NEAR(history.RarityCounts.at(0), 60, 5);
  EXPECT_NEAR(history.RarityCounts.at(2), 10, 5);

  container.Get<IGeneralProgressService>().SetLevelShowNumber(10);
  give.GiveRandomWeaponPart(Revolver);
  // Reaching the next row of weights starts the history anew, so just the latest roll is in it.
  EXPECT_EQ(history.RarityCounts, (OrderedMap<int, int>{{2, 1}}));
}

}  // namespace
}  // namespace Game
