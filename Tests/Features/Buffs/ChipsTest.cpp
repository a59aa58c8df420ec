/*
 * Puts guns on a firing range and checks what their chips do to raiders, to the gun itself and to
 * what remains once the shooting stops. The firing tests stand raiders up, hand out chips, let the
 * gun fire and read lost health, damage events or objects still active. FireAtThree does this to
 * compare a chipped gun with a bare one, while DescribeGun turns a gun's state into text that can
 * be compared. Chips outlive a rebuilding of the gun; deleting the buff save and then rebuilding
 * brings the bare gun back. The last test checks pictures and texts without a shot.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/Buffs/Chips/Flamethrower/FlamethrowerChips.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Levels/TowerFactory.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"
#include "Features/Weapons/Bullets/BaseBullet.hpp"
#include "Features/Weapons/Laser/LaserWeapon.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Tests/Features/Weapons/FiringRange.hpp"

namespace Game {
namespace {

// What a gun did to its target, and to a raider behind it and one beside it.
struct ChipOutcome {
  float target = 0, behind = 0, beside = 0, hits = 0;
  float ticks = 0, chipDamage = 0;  // of damage over time; of hits that name a chip
  // Each counts the calls of the firing callback in which the state was seen, so two outcomes
  // compare only if both fired for the same number of seconds.
  float held = 0, frozen = 0, slowed = 0, pushed = 0;
};

// Stands up three raiders, fires, and takes everything off the range again, so that the same range
// can serve the next measurement.
ChipOutcome FireAtThree(FiringRange& range, float seconds) {
  MovableEnemy& target = range.Stand(EnemyBalanceType::MediumMob, 4);
  MovableEnemy& behind = range.Stand(EnemyBalanceType::MediumMob, 5.6f, RoadType::Upper);
  MovableEnemy& beside = range.Stand(EnemyBalanceType::MiniMobAxe, 4.2f, RoadType::Lower);
  auto& mover = target.Object().Get<EnemyRigidbodyMover>();
  // Read before the first shot, as the measure for slowing: a limit cut to 70% of it counts as
  // slowed, one cut to 80% does not.
  const float speed = mover.SpeedLimit.Value();
  ChipOutcome outcome;
  Connections hits;
  hits += target.DamageComponent().OnDamageTaken.Connect([&](const DamagePtr&) { ++outcome.hits; });
  // The three share one handler, so ticks and chipDamage are sums over all of them, whereas hits
  // counts the target alone.
  for (MovableEnemy* raider : {&target, &behind, &beside})
    hits += raider->DamageComponent().OnDamageTaken.Connect([&](const DamagePtr& hit) {
      // Plain hits of the gun are not BuffDamageData and end here. The rest is split by damage
      // type: AOE goes to ticks, anything else to chipDamage.
      if (!dynamic_cast<BuffDamageData*>(hit.get())) return;
      (hit->CurrentDamageType == DamageType::AOE ? outcome.ticks : outcome.chipDamage) += hit->Damage;
    });
  range.Fire(seconds, [&] {
    outcome.held += mover.IsStunned();
    outcome.frozen += target.Object().Find<StunWithEffectComponent>() != nullptr;
    outcome.slowed += mover.SpeedLimit.Value() < speed * 0.75f;
    outcome.pushed += mover.GetRigidBody2D().Velocity().x > 1;
  });
  // Losses are read while the raiders still stand; after range.Clear() the references must not be
  // used.
  outcome.target = range.Lost(target), outcome.behind = range.Lost(behind),
  outcome.beside = range.Lost(beside);
  // Disconnected before the range is cleared, so that nothing which happens to the raiders during
  // the clearing gets into the outcome.
  hits.Clear();
  range.Clear();
  return outcome;
}

TEST(ChipsTest, EachDoesWhatItsCardSays) {
  using enum BlockWeaponType;
  using enum BlockWeaponBuffType;
  using Is = ChipOutcome;
  // Rows of one gun must stand together, since the bare gun is measured anew whenever the gun
  // changes. A factor of 1.7 on hits means that a bare gun with 10 hits asks for more than 17 from
  // the chipped one.
  struct {
    BlockWeaponType gun;
    BlockWeaponBuffType chip;
    float Is::* measure;
    float factor;                    // against the bare gun; 0: which shows none of it
    std::vector<float> values = {};  // if the measure depends on them
  } cases[] = {
      {MachineGun, machinegunBerserk, &Is::hits, 1.12f, {10}},
      {MachineGun, addShot, &Is::hits, 1.7f},
      {MachineGun, explosiveBullet, &Is::beside, 0},
      {PlasmaGun, addShot, &Is::hits, 1.7f},
      {PlasmaGun, PlasmaGunBlowBullet, &Is::target, 1.8f},
      {FlameThrower, burningEffect, &Is::ticks, 0},
      {FlameThrower, flameFireGround, &Is::target, 1.25f, {3, 10, 3, 10}},
      {CryoFlame, cryoFlameSlow, &Is::slowed, 0, {-30}},
      {CryoFlame, cryoIceSpike, &Is::hits, 1.7f},
      {CryoFlame, cryoFlameTotalFreeze, &Is::frozen, 0, {80, 1.5f, 80}},
      {Rocket, rocketStun, &Is::held, 0, {80, 1}},
      {Rocket, spawnNewRocketsAfterHit, &Is::chipDamage, 0},
      {Rocket, addShot, &Is::hits, 1.5f},
      {Laser, bigLaser, &Is::target, 1.35f, {50}},
      {Laser, laserRicochet, &Is::behind, 0},
      {Laser, addShot, &Is::target, 1.9f, {1, 100}},
      {Electrogun, electrogunChainLightning, &Is::behind, 0},
      {Electrogun, electrogunDischarge, &Is::chipDamage, 0},
      {Electrogun, electrogunShotgun, &Is::hits, 2},
      {Saw, sawBleed, &Is::ticks, 0},
      {Saw, sawPiercing, &Is::beside, 0},
      {Saw, sawExtraSaw, &Is::hits, 1.7f},
      {Boomerang, boomerangKnockback, &Is::pushed, 0},
      {Boomerang, boomerangBurning, &Is::ticks, 0},
      {Boomerang, boomerangExtraBullet, &Is::hits, 1.15f},
  };
  constexpr float Seconds = 9;
  // Kept across the rows of one gun together with its bare outcome; a change of gun replaces both.
  std::optional<FiringRange> range;
  ChipOutcome bare;
  for (const auto& [gun, chip, measure, factor, values] : cases) {
    SCOPED_TRACE(EnumName(gun) + " " + EnumName(chip));
    if (!range || range->type != gun) {
      range.emplace(gun).MakeRegular();
      bare = FireAtThree(*range, Seconds);
    }
    auto row = std::ranges::find(ChipsOf(gun), chip, &BlockWeaponBuffBalanceConfig::BlockWeaponBuffType);
    // Has to stop the test, because the next line dereferences the row.
    ASSERT_NE(row, ChipsOf(gun).end());
    // A copy, so that fixed values can replace those of the balance without touching the table
    // that other tests read.
    BlockWeaponBuffBalanceConfig known = **row;
    if (!values.empty()) known.valuesPerLevel = {values};
    GiveChip(known);
    ChipOutcome chipped = FireAtThree(*range, Seconds);
    // With factor 0 the bare gun must show nothing at all, and the check below then becomes "more
    // than 0".
    if (factor == 0) EXPECT_EQ(bare.*measure, 0);
    EXPECT_GT(chipped.*measure, bare.*measure * factor);
    // The save goes first, since a gun built anew takes its saved chips with it. The next row thus
    // starts from a bare gun.
    range->Get<IBuffService>().DeleteSave();
    range->Get<IBlockWeaponService>().UpgradeWeapon(gun);
  }
}

// All that a chip which is installed twice, or not at all, would change.
std::string DescribeGun(BlockWeapon& gun) {
  // A gun has no such component if it shoots in another way; the pointer is then null and the text
  // says 0.
  auto* bullets = gun.Object().Find<NormalBulletsAttackLogic>();
  auto* laser = gun.Object().Find<NormalLaserAttackLogic>();
  // Inactive components are counted too, so a part that a chip added and that is merely switched
  // off still makes a difference.
  return fmt::format(
      "power {:.3f}, reload {}, salvo {}, bullets {}, rays {}, {} components", gun.Stats.AttackPower.Value(),
      gun.Stats.ReloadTime.Value(), gun.Stats.FireCounts.Value(),
      bullets ? bullets->ShootingMechanism().BulletsCountToShoot() : 0, laser ? laser->AllRays().size() : 0,
      gun.Object().FindAllBelow<Component>(Search::WithInactive).size());
}

TEST(ChipsTest, AGunIsTheSameHoweverItCameByItsChips) {
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    SCOPED_TRACE(kind.name);
    FiringRange range(kind.BlockWeaponType);
    // The comma lets one frame pass before each description, so every one is taken at the same
    // point after a change.
    auto describe = [&] { return range.world.Frame(), DescribeGun(range.Gun()); };
    const std::string bare = describe();
    for (auto* row : ChipsOf(range.type)) GiveChip(*row);
    const std::string picked = describe();

    // The chips are not given again here: they have to come back from what the buff service keeps,
    // and each of them once.
    range.Get<IBlockWeaponService>().UpgradeWeapon(range.type);
    EXPECT_EQ(describe(), picked) << "built anew";

    // The whole train is replaced. The range must know the new one before it is restored, as
    // Train() and Gun() are asked for it afterwards.
    range.Get<ITowerViewService>().DestroyTowerView();
    range.SetTrain(range.Get<TowerFactory>().CreateTower(*range.Get<ILevelContext>().CurrentLevel));
    range.Get<TowerBuilderService>().RestoreTower(range.Train());
    EXPECT_EQ(describe(), picked) << "restored";

    range.Get<IBuffService>().DeleteSave();
    range.Get<IBlockWeaponService>().UpgradeWeapon(range.type);
    EXPECT_EQ(describe(), bare);
    // Picks the same chips in reverse, so a chip whose effect depends on those installed before it
    // would show up in the text.
    for (auto row = ChipsOf(range.type).rbegin(); row != ChipsOf(range.type).rend(); ++row) GiveChip(**row);
    EXPECT_EQ(describe(), picked) << "the other way round";
  }
}

// Each chip is picked while its gun fires, and the gun is built anew while all that is under way.
TEST(ChipsTest, AGunGoesOnFiringAndLeavesNothingBehind) {
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    SCOPED_TRACE(kind.name);
    // Declared before the range, so it also records what is reported while the range is set up.
    ConsoleRecorder console;
    FiringRange range(kind.BlockWeaponType);
    MovableEnemy& target = range.Stand(EnemyBalanceType::MediumMob, 4.5f);
    MovableEnemy& other = range.Stand(EnemyBalanceType::MediumMob, 3.6f, RoadType::Lower);
    auto hold = [&] {  // against knocks
      target.Object().MoveTo({4.5f, target.Object().Position().y});
    };
    // The gun fires for a while before each chip, so every chip meets a gun that is already at
    // work.
    for (auto* row : ChipsOf(range.type)) {
      range.Fire(0.9f, hold);
      GiveChip(*row);
    }
    // The first round tests the gun whose chips came during the fire, the second the gun built
    // anew. Half a second passes before the loss is noted, to keep down the share of shots from
    // before the change. The second rebuilding comes right before the end of the attack.
    for (int build = 0; build < 2; ++build) {
      range.Fire(0.5f, hold);
      float before = range.Lost(target) + range.Lost(other);
      range.Fire(2.9f, hold);
      EXPECT_GT(range.Lost(target) + range.Lost(other), before);
      range.Get<IBlockWeaponService>().UpgradeWeapon(range.type);
    }
    // The attack is ended first, and the seven seconds after it let bullets, fires, rays and
    // effects run out by themselves.
    range.Get<IWeaponsRuntimeController>().EndAttackFlow();
    range.world.Run(7);
    EXPECT_THAT(range.Active<BaseBullet>(), testing::IsEmpty());
    EXPECT_THAT(range.Active<FireGround>(), testing::IsEmpty());
    EXPECT_THAT(range.Active<LaserRayLengthComponent>(), testing::IsEmpty());
    EXPECT_THAT(range.Active<EffectPlayer>(), testing::IsEmpty());
    EXPECT_FALSE(other.Mover().IsStunned());
    EXPECT_EQ(console.Count(ConsoleKind::Error), 0);
  }
}

// A run gives a chip once, the sandbox as often as one likes.
TEST(ChipsTest, SpikesOfAChipThatCameTwiceFollowTheGun) {
  FiringRange range(BlockWeaponType::CryoFlame);
  auto spikes = std::ranges::find(ChipsOf(range.type), BlockWeaponBuffType::cryoIceSpike,
                                  &BlockWeaponBuffBalanceConfig::BlockWeaponBuffType);
  range.Stand(EnemyBalanceType::MediumMob, 4);
  // Adds up the bullets present at every callback, so one bullet seen in ten callbacks counts ten
  // times. This is a measure of density, not a number of shots.
  auto inTheAir = [&] {
    size_t sum = 0;
    range.Fire(6, [&] { sum += range.Active<BaseBullet>().size(); });
    return sum;
  };
  GiveChip(**spikes);
  const size_t once = inTheAir();
  GiveChip(**spikes);
  // Integer arithmetic: a first sum of 101 asks for more than 151. Without an effect of the second
  // chip the two sums would be about equal.
  EXPECT_GT(inTheAir(), once * 3 / 2);
  range.Get<IWeaponsRuntimeController>().EndAttackFlow();
  range.world.Run(5);
  EXPECT_THAT(range.Active<BaseBullet>(), testing::IsEmpty());
}

TEST(ChipsTest, AFireHasThePowerOfAllFlamethrowers) {
  FiringRange range(BlockWeaponType::FlameThrower);
  auto burning = std::ranges::find(ChipsOf(range.type), BlockWeaponBuffType::burningEffect,
                                   &BlockWeaponBuffBalanceConfig::BlockWeaponBuffType);
  GiveChip(**burning);
  MovableEnemy& raider = range.Stand(EnemyBalanceType::MediumMob, 4);
  float tick = 0;
  // Keeps only the latest burning tick, so after each round of fire it holds the strength with the
  // guns present by then.
  Connection hits = raider.DamageComponent().OnDamageTaken.Connect([&](const DamagePtr& hit) {
    if (dynamic_cast<BuffDamageData*>(hit.get())) tick = hit->Damage;
  });
  range.Fire(2);
  const float ofOne = tick;
  range.AddWagon(4);
  range.Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(range.type);
  range.Fire(2);
  // Without this check, a fire that never burned would pass the next line as 0 == 2 * 0.
  EXPECT_GT(ofOne, 0);
  EXPECT_FLOAT_EQ(tick, 2 * ofOne);
}

TEST(ChipsTest, FlamesEndAlsoWhenABleedingCameFirst) {
  FiringRange range(BlockWeaponType::Saw);
  MovableEnemy& raider = range.Stand(EnemyBalanceType::MediumMob, 4);
  // The order matters: the flames are added to a raider that already bleeds, and their effect must
  // still go when the second is over.
  TakeDamageByTimeComponent::Bleed(raider, {.Duration = 1}, 1, BlockWeaponBuffType::sawBleed);
  TakeDamageByTimeComponent::Burn(raider, EffectName::FlamethrowerBuff, {.Duration = 1}, 1,
                                  BlockWeaponBuffType::burningEffect);
  EXPECT_TRUE(raider.Object().FindBelow<EffectPlayer>());
  range.world.Run(2);
  EXPECT_FALSE(raider.Object().FindBelow<EffectPlayer>());
}

TEST(ChipsTest, EachHasItsOwnPictureAndAWholeText) {
  TrainOnRoad road;
  auto& texts = road.Get<ILocalizationService>();
  std::set<std::string> pictures, names;
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    for (auto* row : ChipsOf(kind.BlockWeaponType)) {
      BuffPtr chip = road.Get<BuffFactory>().Create(*row);
      // Comparing the names shows that the picture found is really the one asked for and not
      // another given in its place.
      EXPECT_EQ(Pictures::Find(chip->BuffTypePreview).name, chip->BuffTypePreview);
      // The whole text must match: no braces or angle brackets, hence no unfilled placeholder or
      // leftover tag, and a full stop at the end.
      EXPECT_THAT(chip->GetDescription(texts), testing::MatchesRegex("[^{}<>]+\\."));
      pictures.insert(chip->BuffTypePreview);
      names.insert(chip->GetName(texts));
    }
  // The sets drop duplicates, so a picture or name used by two chips makes the size fall short of
  // the number of chips.
  EXPECT_EQ(pictures.size(), BlockWeaponChips::All().size());
  EXPECT_EQ(names.size(), BlockWeaponChips::All().size());
}

}  // namespace
}  // namespace Game
