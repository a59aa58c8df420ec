/*
 * Fires each kind of gun at raiders and holds the outcome against its table row, its card and its
 * looks. The GunKindsTest cases build a fresh FiringRange for each gun, so that chips, upgrades
 * and seeds of one don't reach the next; within a range, Stand adds a raider, Fire forces the gun
 * onto the first one and Clear empties the road. The GunsTest cases use the common road fixture
 * instead, for slots, upgrades, the worth of a single hit and the number of objects that remain
 * after repeated fights.
 */
#include <gmock/gmock.h>

#include "Engine/Graphics/Pictures.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "MirvexExtensions/Texts.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"
#include "Tests/Features/Weapons/FiringRange.hpp"

namespace Game {
namespace {

struct GunsTest : OnRoadTest {};

TEST(GunKindsTest, EachIsDrawnAtEveryLevelAndHasItsNames) {
  const Texts english = LoadTexts("en");
  for (auto& member : MembersOf<BlockWeaponType>()) {
    const BlockWeaponKind* kind = FindBlockWeaponKind(BlockWeaponType(member.value));
    // Members with a value of zero or below are no real guns and must have no kind; each one above
    // zero must have one.
    EXPECT_EQ(kind != nullptr, member.value > 0) << member.name;
    if (!kind) continue;
    for (int level = 0; level < BlockWeaponLevels; ++level)
      EXPECT_TRUE(Pictures::Has(BlockWeaponPicture(kind->BlockWeaponType, level))) << member.name << level;
    for (const std::string& key :
         {ToLocalizationKey(kind->BlockWeaponType), ToLocalizationKey(kind->BlockWeaponType) + "Description",
          ToShortLocalizationKey(kind->BlockWeaponType)})
      EXPECT_TRUE(english.contains(key)) << key;
  }
}

TEST(GunKindsTest, EachKillsARaiderThatComes) {
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    SCOPED_TRACE(kind.name);
    FiringRange range(kind.BlockWeaponType);
    Ref<MovableEnemy> raider = range.AddRaider(EnemyBalanceType::MiniMobAxe, 6);
    range.Fight(4);
    EXPECT_FALSE(raider && raider->IsAlive());
  }
}

TEST(GunKindsTest, EachDealsItsDamageFromTheLowestAndTheHighestMount) {
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    SCOPED_TRACE(kind.name);
    FiringRange range(kind.BlockWeaponType);
    range.MakeRegular();
    const float atLeast =
        kind.BlockWeaponType == BlockWeaponType::Boomerang ? 45 : 14;  // its volleys are few
    const float volley = range.Gun().Stats.AttackTime.Value() + range.Gun().Stats.ReloadTime.Value();
    // Rounded up to whole volleys, so that the share of reloading in the measured time is right
    // wherever in a volley it begins. With 2 seconds of attack and 1 of reload, 14 / 3 rounds up
    // to 5 volleys, which take 15 seconds.
    const float seconds = std::ceil(atLeast / volley) * volley;
    const float damage = range.Gun().EstimateDps();  // by its row in the table
    for (bool isHigh : {false, true}) {
      if (isHigh) range.Raise();
      MovableEnemy& raider = range.Stand(EnemyBalanceType::MediumMob, 3.4f);
      range.Fire(1);
      // The damage of the first second is left out, as the gun may still be turning to its target
      // then.
      float before = range.Lost(raider);
      range.Fire(seconds);
      EXPECT_NEAR((range.Lost(raider) - before) / seconds, damage, damage * 0.12f) << isHigh;
      range.Clear();
    }
  }
}

TEST(GunKindsTest, EachHitsAsOftenAsItsCardSays) {
  constexpr float Seconds = 60;
  using enum BlockWeaponBuffType;
  // Chips that change how often a gun hits. The second grade gets those its gun has, and other
  // chips stay out of the count.
  constexpr BlockWeaponBuffType hitMore[] = {machinegunBerserk, addShot, sawExtraSaw, boomerangExtraBullet};
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    for (int grade : {0, 1}) {
      SCOPED_TRACE(fmt::format("{}, grade {}", kind.name, grade + 1));
      FiringRange range(kind.BlockWeaponType);
      if (grade > 0) {
        // The second grade also has a cooldown buff of -30, so the number on the card is checked
        // with a changed rate and not just with the one from the table.
        range.Get<IBuffService>().ApplySingleBuff(
            range.Get<BuffFactory>().CreateBuffWithNewValue(AllTowerBuffType::blockWeaponCooldown, -30));
        for (auto* chip : ChipsOf(range.type))
          if (std::ranges::count(hitMore, chip->BlockWeaponBuffType)) GiveChip(*chip);
      }
      BlockWeaponCardData card;
      card.inTypeIndex = int(kind.BlockWeaponType);
      card.rarityIndex = grade;
      const std::string text = range.Get<CardFaceService>().GetFace(card)->description;
      // The promise is the last line of the description. If there is just one line, rfind gives
      // npos, adding 1 wraps it to 0, and the whole text is taken.
      const std::string promise = text.substr(text.rfind('\n') + 1);
      const float number = std::stof(promise.substr(promise.find_first_of("0123456789")));
      // A number with an "s" at its end is the time between hits: "0.5s" makes 60 / 0.5 = 120 hits
      // in the minute. Any other ending means hits a second, so a 2 makes 120 as well.
      const float hits = Seconds * (promise.ends_with('s') ? 1 / number : number);  // or seconds for each
      if (grade > 0) {
        // This comes after the card is read, since the card is dealt for the grade the gun is
        // about to get. The gun takes on the new level through UpgradeWeapon.
        range.Get<IBlockWeaponEvoService>().UpWeaponEvoLevelIndex(range.type);
        range.Get<IBlockWeaponService>().UpgradeWeapon(range.type);
      }
      int count = 0;
      Connection counting = range.Stand(EnemyBalanceType::MediumMob, 3.4f)
                                .DamageComponent()
                                .OnDamageTaken.Connect([&](const DamagePtr&) { ++count; });
      range.Fire(Seconds);
      EXPECT_NEAR(float(count), hits, hits / 10) << promise;
    }
}

TEST(GunKindsTest, NothingPassesTheSmallestRaiderOnAnyRoad) {
  using enum BlockWeaponType;
  for (BlockWeaponType gun : {Rocket, Electrogun, Saw, Boomerang, FlameThrower, CryoFlame}) {
    FiringRange range(gun);
    for (bool isHigh : {false, true}) {
      if (isHigh) range.Raise();
      for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper}) {
        MovableEnemy& raider = range.Stand(EnemyBalanceType::MiniMobKnife, 3.6f, road);
        range.Fire(2);
        EXPECT_GT(range.Lost(raider), 0) << EnumName(gun) << isHigh << EnumName(road);
        // Fire aims at the first raider in the list, so the one on this road has to leave before
        // the next is added.
        range.Clear();
      }
    }
  }
}

TEST(GunKindsTest, TheDischargeHitsTheSmallestRaiderOnAnyRoad) {
  FiringRange range(BlockWeaponType::Electrogun);
  for (auto* row : ChipsOf(range.type))
    if (row->BlockWeaponBuffType == BlockWeaponBuffType::electrogunDischarge) GiveChip(*row);
  for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper}) {
    int bolts = 0;
    Connection hits = range.Stand(EnemyBalanceType::MiniMobKnife, 3.6f, road)
                          .DamageComponent()
                          .OnDamageTaken.Connect([&](const DamagePtr& hit) {
                            // Counts hits that carry BuffDamageData and passes over the others, so
                            // the gun's plain shots can't make the test succeed without the chip.
                            bolts += dynamic_cast<BuffDamageData*>(hit.get()) != nullptr;
                          });
    range.Fire(4);
    EXPECT_GT(bolts, 0) << EnumName(road);
    range.Clear();
  }
}

TEST(GunKindsTest, WhatWaitsOnAGunLeavesWithTheShotAndComesBack) {
  for (auto [gun, name] :
       {std::pair{BlockWeaponType::Rocket, "rockets"}, {BlockWeaponType::Boomerang, "wing-1"}}) {
    FiringRange range(gun);
    SceneObject* part = range.Gun().View->rotationRoot.Get();
    // The boomerang's part lies one level deeper, below "wings".
    if (gun == BlockWeaponType::Boomerang) part = part->FindChild("wings");
    part = part->FindChild(name);
    range.Stand(EnemyBalanceType::MediumMob, 4);
    bool hasLeft = false;
    // Looked at in every frame, because the part may leave and be back before the firing ends.
    range.Fire(1.5f, [&] { hasLeft |= !part->IsActive(); });
    EXPECT_TRUE(hasLeft) << name;
    range.Get<IWeaponsRuntimeController>().EndAttackFlow();
    range.world.Run(5);
    EXPECT_TRUE(part->IsActive()) << name;
  }
}

TEST(GunKindsTest, OneSeedGivesOneBattleHoweverItLooks) {
  auto fight = [](BlockWeaponType gun, uint64_t looks) {
    FiringRange range(gun);
    for (auto* row : ChipsOf(gun)) GiveChip(*row);
    // Seeded after the gun and its chips are in place, so both fights begin from the same state of
    // the dice. Just the seed for the looks differs, and a visual effect that rolled the battle's
    // dice would shift the later rolls and change the health lost.
    range.world.Dice().Seed(7);
    range.world.LooksDice().Seed(looks);
    for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper})
      range.Stand(EnemyBalanceType::MediumMob, 3 + float(road) * 0.5f, road);
    range.Fire(6);
    std::vector<float> lost;
    for (const Ref<MovableEnemy>& raider : range.raiders) lost.push_back(range.Lost(*raider));
    return lost;
  };
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    EXPECT_EQ(fight(kind.BlockWeaponType, 1), fight(kind.BlockWeaponType, 2)) << kind.name;
}

TEST_F(GunsTest, OneThatCannotBeBuiltTakesNoSlot) {
  EXPECT_ANY_THROW(Mount(BlockWeaponType::Random));
  // The failed Mount must leave the slot free, or there might be no room for this gun.
  EXPECT_TRUE(Mount(BlockWeaponType::Saw));
}

TEST_F(GunsTest, AnEvolutionGivesTheOldGunsEffectBack) {
  Ref<EffectPlayer> effect = Get<IEffectsService>().GetEffect(EffectName::WeaponAttach);
  // The upgrade replaces the gun the effect hangs on. If the effect were destroyed along with it,
  // the Ref would be empty a frame later.
  Mount(BlockWeaponType::Laser)->WeaponEffectsComponent->AttachEffect(*effect);
  Get<IBlockWeaponService>().UpgradeWeapon(BlockWeaponType::Laser);
  world.Frame();
  EXPECT_TRUE(effect);
}

// What a single hit is worth, and who has a part in it.
TEST_F(GunsTest, BonusesCriticalHitsAndTheTapRaiseAHit) {
  BlockWeapon& gun = *Mount(BlockWeaponType::MachineGun);
  auto set = [](Stat& stat, float value) { stat = Stat(value); };
  // Bonus and critical scale multiply: 10 with a bonus of 50 is 15, and a critical scale of 2
  // makes it 30. The aim percentage counts just for a gun with an aim target, where 20 turns 10
  // into 12. Chances of 0 and 100 leave nothing to luck.
  struct Case {
    float power, bonus, critChance, critScale, aimPercent;
    bool isAimed;
    float damage;
  } cases[] = {
      {10, 0, 0, 1.5f, 0, false, 10}, {10, 50, 0, 1.5f, 0, false, 15}, {10, 0, 100, 1.5f, 0, false, 15},
      {10, 50, 100, 2, 0, false, 30}, {10, 0, 0, 1.5f, 20, false, 10}, {10, 0, 0, 1.5f, 20, true, 12},
  };
  MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, 6);
  for (const Case& c : cases) {
    set(gun.Stats.AttackPower, c.power);
    set(gun.Stats.CritChance, c.critChance);
    set(gun.Stats.CritDamageScale, c.critScale);
    gun.AimAttackToken.AimDmgPercent = c.aimPercent;
    gun.AimAttackToken.aimTarget = c.isAimed ? &raider : nullptr;
    DamagePtr hit = gun.MakeHit(c.bonus);
    EXPECT_FLOAT_EQ(hit->Damage, c.damage);
    EXPECT_EQ(hit->IsCritical, c.critChance == 100);
  }
}

TEST_F(GunsTest, FurtherFightsNeedHardlyAnythingNew) {
  for (int id : {4, 8, 7}) AddWagon(id);
  for (auto type : {BlockWeaponType::MachineGun, BlockWeaponType::PlasmaGun, BlockWeaponType::FlameThrower})
    Mount(type);
  auto fight = [&] {
    world.Seed(5);
    // Enough health for the train to last through all the fights.
    Health().SetFullHealth(1e6f);
    for (int i = 0; i < 25; ++i) AddRaider(EnemyBalanceType::MiniMobAxe, 6 + float(i) * 0.4f);
    Fight(20);
    for (const Ref<MovableEnemy>& raider : raiders)
      if (raider) raider->Object().Destroy();
    raiders.clear();
    Get<IBulletsService>().ReleaseAll();
    world.Run(8);  // the last effect goes back
    return world.Scenes().ObjectCount();
  };
  // The first ten fights fill the pools, and the eleventh gives the number to compare with. Eleven
  // more follow, so even one object left behind by each fight would add 11 and break the limit of
  // 10.
  for (int i = 0; i < 10; ++i) fight();
  int objects = fight();
  for (int i = 0; i < 10; ++i) fight();
  EXPECT_LE(fight(), objects + 10);  // now and then more flies at once than ever before
}

}  // namespace
}  // namespace Game
