/*
 * Checks what picked buffs do to a train on the road: its numbers, the raiders around it, the
 * cards offered next and the save. Most tests hand a buff to the buff service, taken from the
 * table or made by hand, and then compare stats, health or statuses with those from before. Buffs
 * of one test pile up, so later steps build on the numbers of earlier ones. Some effects come from
 * resolvers that have to be fetched from the container before the events they answer. The save
 * tests start the game anew on the same progress.
 */
#include <gmock/gmock.h>

#include <map>

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Buffs/AimNeighbourDamageResolver.hpp"
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/BuffsInstaller.hpp"
#include "Features/Buffs/IAllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponCardGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Buffs/ReactorBuffs.hpp"
#include "Features/Buffs/Statuses/PoisonStatusComponent.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Buffs/TowerCombatBuffResolver.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

// Rarity indexes count from 0, so a table row that reaches this one needs five entries.
constexpr int Mythic = 4;
constexpr auto Gun = BlockWeaponType::MachineGun;

// Adds a hero, one more wagon and a mounted machine gun to the road, so that buffs for hero, guns
// and train have something to act on.
struct BuffsTest : OnRoadTest {
  using Numbers = std::map<std::string, float>;

  BuffsTest() {
    BoardHero();
    AddWagon(13);
    Mount(Gun);
  }

  // Looks the gun up on each call, so the stats are the current ones after an upgrade or a rebuilt
  // train too.
  WeaponStats& GunStats() { return Get<IBlockWeaponService>().GetBlockWeapon(Gun)->Stats; }

  // Takes the way of a card: type and rarity go to the give-out service, and the buff it returns
  // is applied.
  void Pick(AllTowerBuffType type, int rarity = Mythic) {
    AllTowerBuffCardData card;
    card.inTypeIndex = int(type);
    card.rarityIndex = rarity;
    Get<IBuffService>().ApplySingleBuff(Get<IAllTowerBuffGiveOutService>().GetBuff(card));
  }

  void PickWith(const std::vector<float>& values, AllTowerBuffType type) {
    // Writes the same values to rarities 0 to 4 before the pick, so the buff is made from them and
    // doesn't depend on the game's balance.
    BuffValues(game, type).assign(Mythic + 1, values);
    Pick(type);
  }

  // One that the table may lack.
  void Give(AllTowerBuffType type, std::vector<float> values) {
    // Row and data are made here and joined in one instance, so the shared table stays as it is.
    auto row = std::make_shared<AllTowerBuffBalanceConfig>();
    row->allTowerBuffType = type;
    auto data = std::make_shared<BuffData>(BuffType::allTower, 0, std::move(values));
    Get<IBuffService>().ApplySingleBuff(std::make_shared<BuffInstance>(row, data));
  }

  // Percent bonuses are read as 100 plus the bonus, so a factor can be checked even when the bonus
  // was 0: 35 percent turns 100 into 135. Experience is reset and given one point, so it reads 1.3
  // with a bonus of 30 percent. Reading therefore wipes the experience gained before.
  Numbers Read() {
    Weapon& hero = HeroGun();
    auto& exp = Get<IExpService>();
    exp.ResetCurrentProgress();
    exp.AddProgress(1);
    return {
        {"gun", GunStats().AttackPower.Value()},
        {"gun's reload", GunStats().ReloadTime.Value()},
        {"hero", hero.Stats.AttackPower.Value()},
        {"hero's crits", hero.Stats.CritChance.Value()},
        {"hero's crit damage", hero.Stats.CritDamageScale.Value()},
        {"tapped", 100 + hero.AimAttackToken.AimDmgPercent},
        {"tapped by gun", 100 + Get<IBlockWeaponService>().GetBlockWeapon(Gun)->AimAttackToken.AimDmgPercent},
        {"health", Health().FullHealth()},
        {"defence", Health().Def()},
        {"wounded", 100 + Get<OutcomeDamageBonusHolder>().AdditionalPercent()},
        {"experience", exp.progress()}};
  }
  // Compares every number, not just those a test is about, so a buff with a side effect fails. The
  // tolerance is a thousandth of the value read.
  void ExpectNumbers(const Numbers& expected) {
    for (auto& [name, value] : Read()) EXPECT_NEAR(value, expected.at(name), value * 0.001f) << name;
  }

  ConsoleRecorder console;
};

TEST_F(BuffsTest, EachChangesWhatItPromisesAndNothingElse) {
  // The buff with the threshold of 50 works only while health is low, so the train starts at 40
  // percent.
  Get<TowerHealthService>().SetHealthPercent(40);
  // Factors name only the numbers that should change. A bonus of 300 percent means four times the
  // value, and -24 means 0.76 of it.
  struct {
    AllTowerBuffType type;
    std::vector<float> values;
    Numbers factors;
  } cases[] = {
      {AllTowerBuffType::maxHp, {30}, {{"health", 1.3f}}},
      {AllTowerBuffType::def, {45}, {{"defence", 1.45f}}},
      {AllTowerBuffType::heroDmg, {45}, {{"hero", 1.45f}}},
      {AllTowerBuffType::heroCritDMG, {60}, {{"hero's crit damage", 1.6f}}},
      {AllTowerBuffType::heroCritChance, {300}, {{"hero's crits", 4}}},
      {AllTowerBuffType::heroCritChanceGuarantee, {4, 30}, {{"hero's crit damage", 1.3f}}},
      {AllTowerBuffType::aimDMG, {35}, {{"tapped", 1.35f}, {"tapped by gun", 1.35f}}},
      {AllTowerBuffType::defHpDmg, {17}, {{"defence", 1.17f}, {"gun", 1.17f}, {"hero", 1.17f}}},
      {AllTowerBuffType::aimExp, {30}, {{"experience", 1.3f}}},
      {AllTowerBuffType::hpThresholdPlusOutcomeDmg, {50, 30}, {{"wounded", 1.3f}}},
      {AllTowerBuffType::blockWeaponDmg, {30}, {{"gun", 1.3f}}},
      {AllTowerBuffType::blockWeaponCooldown, {-24}, {{"gun's reload", 0.76f}}},
  };
  for (auto& [type, values, factors] : cases) {
    SCOPED_TRACE(EnumName(type));
    // Read again before each pick, because the buffs of earlier cases stay. A new one has to
    // multiply what they left: the gun gets 1.17 first and later 1.3 on top.
    Numbers expected = Read();
    for (auto& [name, factor] : factors) expected.at(name) *= factor;
    PickWith(values, type);
    ExpectNumbers(expected);
  }
  EXPECT_EQ(HeroGun().Stats.GuaranteedCritEveryN, 4);
  // Every fourth shot must be critical. The others may be so by chance, so nothing is asked of
  // them.
  for (int shot = 1; shot <= 40; ++shot)
    EXPECT_TRUE(HeroGun().MakeHit(0)->IsCritical || shot % 4 != 0) << shot;

  const Numbers all = Read();
  // An upgrade without a new evolution level must neither lose the buffs nor count them twice.
  Get<IBlockWeaponService>().UpgradeWeapon(Gun);
  ExpectNumbers(all);
  RebuildTrain();
  // The rebuilt train is set to 40 percent again, since the bonus for low health belongs to the
  // numbers compared.
  Get<TowerHealthService>().SetHealthPercent(40);
  ExpectNumbers(all);
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

TEST_F(BuffsTest, AGunIsAsStrongAsItsCardSays) {
  // The attack power shown for a gun that isn't mounted yet. It is a whole number, so the mounted
  // gun may differ from it by up to a half.
  auto promise = [this] {
    return Get<IBlockWeaponService>().GetAttackPowerByWeapon(BlockWeaponType::PlasmaGun, 0);
  };
  const int plain = promise();
  PickWith({30}, AllTowerBuffType::blockWeaponDmg);
  PickWith({17}, AllTowerBuffType::defHpDmg);
  PickWith({-30}, AllTowerBuffType::blockWeaponCooldown);
  // The two picks alone raise the power at most by 1.3 * 1.17 = 1.521. More than twice the plain
  // value is reached only if this growth counts as well.
  Get<BuffGrowth>().GrowAll({20, 30});
  AddWagon(4);
  const int promised = promise();
  const float pause = Get<IBlockWeaponService>().GetReloadTimeByWeapon(BlockWeaponType::PlasmaGun, 0);
  BlockWeapon* gun = Mount(BlockWeaponType::PlasmaGun);
  EXPECT_NEAR(gun->Stats.AttackPower.Value(), promised, 0.5f);
  EXPECT_GT(promised, 2 * plain);
  EXPECT_FLOAT_EQ(gun->Stats.ReloadTime.Value(), pause);
}

TEST_F(BuffsTest, PassengersWithGunsHaveBuffsOfTheirOwn) {
  // A buff for the hero that must not reach the passenger. The expected 30 is a base of 20 raised
  // by the passenger's own 50 percent.
  Give(AllTowerBuffType::heroDmg, {100});
  Give(AllTowerBuffType::socialPassengerDmg, {50});
  AddWagon(5);
  WeaponStats& stats = BoardShooter()->Stats;
  EXPECT_FLOAT_EQ(stats.AttackPower.Value(), 30);
  float reload = stats.ReloadTime.Value();
  // Given when the shooter is already aboard, and seen through the stats taken before: the buff
  // has to reach passengers who are there, not just new ones.
  Give(AllTowerBuffType::socialPassengerCooldown, {-20});
  EXPECT_FLOAT_EQ(stats.ReloadTime.Value(), reload * 0.8f);
}

TEST_F(BuffsTest, HitsAreWeakerWhileHealthIsLowAndSomeMiss) {
  // Health goes back to 40 percent on each call, so the rounds start alike and the threshold of 50
  // holds. The hits are tiny and together deal 10 at most.
  auto lost = [this](int hits) {
    Get<TowerHealthService>().SetHealthPercent(40);
    float before = Health().Health();
    for (int i = 0; i < hits; ++i) Train().TowerHealthable->TakeDamage(std::make_shared<DamageData>(0.01f));
    return before - Health().Health();
  };
  float hit = lost(1000);
  PickWith({50, 30}, AllTowerBuffType::hpThresholdMinusIncomingDmg);
  EXPECT_NEAR(lost(1000) / hit, 0.7f, 0.01f);
  PickWith({12}, AllTowerBuffType::dodge);
  // Dodging is random, so a thousand hits are averaged. About 120 of them miss, which leaves 0.7 *
  // 0.88 = 0.616 of the first loss, and the wide tolerance takes up the chance.
  EXPECT_NEAR(lost(1000) / hit, 0.7f * 0.88f, 0.05f);
}

TEST_F(BuffsTest, WhatIsPickedIsntOfferedAgainAtItsRarity) {
  auto offered = [this](int rarity) {
    return Get<IAllTowerBuffGiveOutService>().GetAvailableBuffsByRarity(rarity);
  };
  const int def = int(AllTowerBuffType::def);
  EXPECT_THAT(offered(0), testing::Contains(def));
  // A pick blocks its type at its own rarity, while the next higher one stays on offer. Rarity 5
  // lies beyond the last index and offers nothing.
  Pick(AllTowerBuffType::def, 0);
  EXPECT_THAT(offered(0), testing::Not(testing::Contains(def)));
  EXPECT_THAT(offered(1), testing::Contains(def));
  EXPECT_THAT(offered(5), testing::IsEmpty());
  const int spread = int(AllTowerBuffType::poisonNeighbourAfterKill),
            venom = int(AllTowerBuffType::poisonDmg);
  // Buffs that build on poison wait for a source of it. Poison at the start opens the stronger
  // poison but not its spreading, which comes with the hero's poisoned shots.
  EXPECT_THAT(offered(0), testing::Not(testing::Contains(testing::AnyOf(spread, venom))));
  Pick(AllTowerBuffType::poisonAtStart, 0);
  EXPECT_THAT(offered(0), testing::AllOf(testing::Contains(venom), testing::Not(testing::Contains(spread))));
  Pick(AllTowerBuffType::heroPoison, 0);
  EXPECT_THAT(offered(0), testing::Contains(spread));
  // It would take the place of a stronger one.
  for (AllTowerBuffType type : {AllTowerBuffType::heroFreeze, AllTowerBuffType::heroCritChanceGuarantee}) {
    // For these two a pick at rarity 2 also hides rarity 1 below it, while rarity 3 is still worth
    // having.
    Pick(type, 2);
    EXPECT_THAT(offered(1), testing::Not(testing::Contains(int(type))));
    EXPECT_THAT(offered(3), testing::Contains(int(type)));
  }
  // Deleting the save also clears the picks in memory, so the first rarity is offered again
  // without a restart.
  Get<IBuffService>().DeleteSave();
  EXPECT_THAT(offered(0), testing::Contains(def));
}

TEST_F(BuffsTest, ShorterCooldownsAreOfferedToWhoHasOne) {
  AddWagon(33);
  // The order matters: the drone pilot comes alone first and must not open the offer, then the
  // ninja joins and does.
  for (auto [kind, isOffered] : {std::pair(PassengerType::dronePilot, false), {PassengerType::ninja, true}}) {
    Get<IPassengerService>().CreateNewPassenger(Get<IPassengerHolder>().GetByType(kind));
    // testing::Value turns the matcher into a bool, so one check serves both the offered and the
    // missing case.
    EXPECT_EQ(testing::Value(Get<IAllTowerBuffGiveOutService>().GetAvailableBuffsByRarity(0),
                             testing::Contains(int(AllTowerBuffType::specialPassengerCooldown))),
              isOffered);
  }
}

TEST_F(BuffsTest, EachThatIsInTheTableCanBeShown) {
  auto& texts = Get<ILocalizationService>();
  for (auto& row : Get<IConfigService>().Get<BuffBalanceConfigList>().TowerBuffs)
    for (int rarity : row.AvailableLevelIndexes()) {
      // Creates each buff at each rarity its row allows. An open brace left in the text would be a
      // placeholder that got no value, and the colour tag shows that a value was marked. Both
      // pictures must exist too.
      BuffPtr buff = Get<BuffFactory>().Create(row, rarity);
      std::string text = buff->GetDescription(texts);
      SCOPED_TRACE(row.ID() + ": " + text);
      EXPECT_NE(buff->GetName(texts), "");
      EXPECT_THAT(text,
                  testing::AllOf(testing::HasSubstr("<color=#"), testing::Not(testing::HasSubstr("{"))));
      EXPECT_TRUE(Pictures::Has(buff->Preview) && Pictures::Has(buff->BuffTypePreview));
    }
}

// ---- buffs that wait for something to happen

TEST_F(BuffsTest, FallenRaidersAndWonBattlesHelpTheTrain) {
  // The result isn't used: the call is there to create the resolver, so that it is around when
  // kills are reported.
  Get<TowerCombatBuffResolver>();
  auto& registry = Get<IEnemyRuntimeRegistry>();
  // Reports a new raider as killed without hurting him, and returns the train's health in percent
  // after the buffs have answered.
  auto healthAfterKill = [&](bool isCarrier) {
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, 5);
    raider.HasHealingDrop = isCarrier;
    registry.Register(raider);
    registry.NotifyKilled(raider);
    return Health().HealthNormalized() * 100;
  };
  Get<TowerHealthService>().SetHealthPercent(40);
  Give(AllTowerBuffType::healAfterKill, {3});
  // 40 and 3 make 43. The next kill adds 3 again and 5 from the buff with a chance of 100, which
  // makes 51; the one worth 50 has no chance and adds nothing.
  EXPECT_NEAR(healthAfterKill(false), 43, 0.01f);
  Give(AllTowerBuffType::healAfterKillWithChance, {5, 100});
  Give(AllTowerBuffType::healAfterKillWithChance, {50, 0});
  EXPECT_NEAR(healthAfterKill(false), 51, 0.01f);

  const float full = Health().FullHealth();
  // Full health grows only for a raider who carries a healing drop, so the plain kill leaves it
  // alone and the carrier adds a tenth.
  Give(AllTowerBuffType::maxHpHeartEnemy, {10});
  healthAfterKill(false);
  EXPECT_EQ(Health().FullHealth(), full);
  healthAfterKill(true);
  EXPECT_NEAR(Health().FullHealth(), full * 1.1f, 0.1f);

  Numbers expected = Read();
  Give(AllTowerBuffType::defHpDmgAfterBattle, {20});
  auto complete = [this](StageType stage) { Get<ILevelProgressService>().OnStageCompleted({1, stage}); };
  // Reaching a death point is no won battle and changes nothing. The enemy stage raises the four
  // numbers by 20 percent, and they must keep this through an upgrade and a rebuilt train.
  complete(StageType::deathPoint);
  ExpectNumbers(expected);
  complete(StageType::enemy);
  for (const char* grown : {"gun", "hero", "health", "defence"}) expected.at(grown) *= 1.2f;
  ExpectNumbers(expected);
  Get<IBlockWeaponService>().UpgradeWeapon(Gun);
  ExpectNumbers(expected);
  RebuildTrain();
  ExpectNumbers(expected);

  Train().TowerHealthable->ForceKill();
  // A fallen train isn't healed back to life by a kill.
  EXPECT_EQ(healthAfterKill(false), 0);
}

TEST_F(BuffsTest, PoisonSpreadsFromTheDeadToThoseBeside) {
  Get<TowerCombatBuffResolver>();
  auto& registry = Get<IEnemyRuntimeRegistry>();
  auto isPoisoned = [](MovableEnemy& raider) {
    return raider.Object().Find<PoisonStatusComponent>() != nullptr;
  };
  MovableEnemy &near = AddRaider(EnemyBalanceType::MediumMob, 6),
               &far = AddRaider(EnemyBalanceType::MediumMob, 9);
  // These two are registered before any poison buff exists, so they start without it. The first
  // raider comes later and is poisoned as he is registered.
  registry.Register(far);
  registry.Register(near);
  Give(AllTowerBuffType::poisonAtStart, {1, 2});
  MovableEnemy& first = AddRaider(EnemyBalanceType::MediumMob, 5);
  registry.Register(first);
  EXPECT_TRUE(isPoisoned(first));
  Give(AllTowerBuffType::poisonNeighbourAfterKill, {1});
  // He stands at 5 when he dies. The raider at 6 is one unit away and catches the poison, the one
  // at 9 is four away and doesn't.
  first.ForceKill();
  registry.NotifyKilled(first);
  EXPECT_TRUE(isPoisoned(near));
  EXPECT_FALSE(isPoisoned(far));
}

TEST_F(BuffsTest, HitsOnATappedRaiderHurtThoseBeside) {
  Get<AimNeighbourDamageResolver>();
  auto health = [](MovableEnemy& raider) { return raider.HealthComponent().Health().Value(); };
  MovableEnemy &tapped = AddRaider(EnemyBalanceType::MediumMob, 5),
               &near = AddRaider(EnemyBalanceType::MediumMob, 6),
               &far = AddRaider(EnemyBalanceType::MediumMob, 9);
  auto& aim = Get<TapAimService>();
  aim.UpdateTargets({far, near, tapped});
  world.Run(1);  // they are safe when they appear
  const float before = health(near);
  // Without the buff a hit on the tapped raider leaves his neighbour alone, which gives the value
  // to compare with.
  aim.OnAimTargetHit(tapped, 4);
  EXPECT_EQ(health(near), before);
  // A reach of 1.9 and a share of 50 percent: a hit of 4 costs the raider one unit away 2, while
  // the one four units away loses nothing.
  Give(AllTowerBuffType::aimNeighbourDMG, {1.9f, 50});
  aim.OnAimTargetHit(tapped, 4);
  EXPECT_FLOAT_EQ(health(near), before - 2);
  EXPECT_EQ(health(far), before);
}

TEST_F(BuffsTest, ShotsOfTheHeroFreezeAndPoison) {
  // Chances of 0 and 100 take luck out of the test. The block gun goes first on the same raider
  // and must not freeze him, as these buffs belong to the hero's shots.
  for (float chance : {0.0f, 100.0f}) {
    Give(AllTowerBuffType::heroFreeze, {chance});
    Give(AllTowerBuffType::heroPoison, {chance, 1, 2});
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, 5);
    Get<IBlockWeaponService>().GetBlockWeapon(Gun)->ApplyBuffTo(raider);
    EXPECT_FALSE(raider.Object().Find<StunWithEffectComponent>());
    HeroGun().ApplyBuffTo(raider);
    EXPECT_EQ(raider.Object().Find<StunWithEffectComponent>() != nullptr, chance > 0);
    EXPECT_EQ(raider.Object().Find<PoisonStatusComponent>() != nullptr, chance > 0);
  }
}

// ---- chips

TEST_F(BuffsTest, AShortChipRowWarnsAndOneForAnotherGunIsSkipped) {
  // Breaks two rows before the factory is made: one has values for too few levels, the other holds
  // a chip type of another gun.
  auto& rows = *EditTable<BuffBalanceConfigList>(game).BlockWeaponBuffs.Find(Gun);
  rows[1].valuesPerLevel = {{1}};
  rows[2].BlockWeaponBuffType = BlockWeaponBuffType::rocketStun;
  // Starts counting after the edits, so only lines about chips from here on are compared.
  ConsoleRecorder log;
  // The factory is built by hand here and not by the container, so the scope is opened before it.
  Container::Scope scope(&game);
  BuffFactory factory;
  ASSERT_EQ(factory.GetChips(Gun).size(), 2);
  Get<IBuffService>().ApplySingleBuff(factory.Create(rows[1]));
  EXPECT_EQ(log.Count(ConsoleKind::Warning), 1);
  EXPECT_EQ(log.Count(ConsoleKind::Error), 1);
}

TEST_F(BuffsTest, ReactorBuffsAddUpByBooster) {
  // Two bonuses add up for crystals: 15 of their own and 10 for reactor damage in general make 25.
  // The ghost gets only the general 10, and its cooldowns 30 + 80 make 110. Rebuilding the train
  // in between must neither drop nor double these sums.
  Give(AllTowerBuffType::crystalsDmg, {15});
  Give(AllTowerBuffType::reactorDMGAbility, {10});
  for (float percent : {30.0f, 80.0f}) Give(AllTowerBuffType::ghostCooldown, {percent});
  RebuildTrain();
  EXPECT_EQ(Get<ReactorAbilityDamageHolder>().GetPercent(BoosterType::crystals), 25);
  EXPECT_EQ(Get<ReactorAbilityDamageHolder>().GetPercent(BoosterType::ghost), 10);
  EXPECT_EQ(Get<ReactorAbilityCooldownHolder>().GetPercent(BoosterType::ghost), 110);
  EXPECT_EQ(Get<ReactorAbilityCooldownHolder>().GetPercent(BoosterType::drones), 0);
}

TEST_F(BuffsTest, ChipsComeOnce) {
  auto& chips = Get<IBlockWeaponCardGiveOutService>();
  chips.MarkChipAsUsed(Gun, 2);
  EXPECT_EQ(chips.AvailableChipsCount(0), 0);
  EXPECT_EQ(chips.AvailableChipsCount(1), 1);
  BlockWeaponBuffCardData cards[3];
  // An empty card gets a chip that wasn't shown yet and is filled in with it. With one chip used,
  // two are left, so the third card gets none. Asking again with the filled card returns the same
  // chip.
  BuffPtr first = chips.GetChipBuff(cards[0]), second = chips.GetChipBuff(cards[1]);
  ASSERT_TRUE(first && second);
  EXPECT_NE(first->ID(), second->ID());
  EXPECT_EQ(chips.GetChipBuff(cards[0])->ID(), first->ID());
  EXPECT_FALSE(chips.GetChipBuff(cards[2]));

  // Capture, reset and restore must bring back which chips were used. Chips shown but not taken
  // may come again after ResetShown, so the second is the only one left for the next card.
  chips.MarkChipAsUsed(Gun, cards[0].buffIndex);
  CardsRunState state;
  chips.CaptureInto(state);
  chips.ResetUsedChips();
  chips.RestoreFrom(state);
  chips.ResetShown();
  BlockWeaponBuffCardData next;
  EXPECT_EQ(chips.GetChipBuff(next)->ID(), second->ID());
}

TEST_F(BuffsTest, EvolvedGunsAreStronger) {
  auto& evolution = Get<IBlockWeaponEvoService>();
  float power = GunStats().AttackPower.Value();
  // Goes two steps past the last evolution level. The index must stop at 3 without an error, so
  // more power is asked for only up to there. The upgrade follows each step, before the stats are
  // read.
  for (int level = 1; level <= 5; ++level) {
    evolution.UpWeaponEvoLevelIndex(Gun);
    Get<IBlockWeaponService>().UpgradeWeapon(Gun);
    if (level <= 3) EXPECT_GT(GunStats().AttackPower.Value(), power);
    power = GunStats().AttackPower.Value();
  }
  EXPECT_EQ(evolution.GetWeaponEvoLevelIndex(Gun), 3);
  EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
}

// Doesn't install the buffs by itself, so a test has to call Restart before it asks for a buff
// service. Restart sets up the train again, binds the icons, installs the buffs and only then
// reads the picks back from the save.
struct SavedBuffsTest : TrainTest {
  void Restart() {
    TrainTest::Restart();
    container->Bind<IconService, IIconService>();
    BuffsInstaller::Install(*container);
    Get<IBuffService>().RestoreBuffsFromSave();
  }
};

TEST_F(SavedBuffsTest, PicksComeBackWithTheirLevels) {
  Restart();
  AllTowerBuffCardData card;
  card.inTypeIndex = int(AllTowerBuffType::hpThresholdMinusIncomingDmg);
  // The higher rarity is picked first, so the check after the restart also shows that picks come
  // back in the order they were made and not sorted.
  for (int rarity : {3, 1}) {
    card.rarityIndex = rarity;
    Get<IBuffService>().ApplySingleBuff(Get<IAllTowerBuffGiveOutService>().GetBuff(card));
  }
  Get<IBlockWeaponEvoService>().SetEvoLevelIndex(Gun, 2);
  // A saved pick whose type isn't in the table. Restoring must pass over it and still bring back
  // the others.
  Get<IBuffsProgress>().Model().currentLevelBuffs.push_back({"allTowergone", BuffType::allTower, 0, 0});

  Restart();
  const auto& values = BuffValues(*container, AllTowerBuffType::hpThresholdMinusIncomingDmg);
  EXPECT_THAT(Get<IPickedBuffs>().PairsOf(AllTowerBuffType::hpThresholdMinusIncomingDmg),
              testing::ElementsAre(testing::Pair(values[3][0], values[3][1]),
                                   testing::Pair(values[1][0], values[1][1])));
  EXPECT_EQ(Get<IBlockWeaponEvoService>().GetWeaponEvoLevelIndex(Gun), 2);
  // Clears the evolution levels along with the picks, which shows only after one more restart.
  Get<IBuffService>().DeleteSave();

  Restart();
  EXPECT_TRUE(Get<IBuffService>().GetExistBuffs().empty());
  EXPECT_EQ(Get<IBlockWeaponEvoService>().GetWeaponEvoLevelIndex(Gun), 0);
}

TEST_F(BuffsTest, ARemovedBuffLeavesListAndSave) {
  auto& buffs = Get<IBuffService>();
  BuffPtr buff = Get<BuffFactory>().CreateBuffWithNewValue(AllTowerBuffType::blockWeaponDmg, 77);
  EXPECT_EQ(buff->RuntimeData->Values, std::vector{77.0f});
  buffs.ApplySingleBuff(buff);
  Pick(AllTowerBuffType::maxHp);
  // Removing the buff a second time must do nothing, and above all not take the other pick with
  // it. One buff is left both in the list and in the save.
  for (int i = 0; i < 2; ++i) buffs.RemoveBuff(*buff);
  ASSERT_EQ(buffs.GetExistBuffs().size(), 1u);
  EXPECT_NE(buffs.GetExistBuffs()[0], buff);
  EXPECT_EQ(Get<IBuffsProgress>().Model().currentLevelBuffs.size(), 1u);
}

}  // namespace
}  // namespace Game
