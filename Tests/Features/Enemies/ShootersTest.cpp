/*
 * Checks those who fight from a distance, then how crowds, stuns and health bars behave. Both
 * groups use one fixture, whose train is refilled to a health that lasts, and whose HitsWithin
 * lets the battle run and counts the blows that arrive. Shooters are judged by those hits and by
 * where they halt. Crowds are judged by the positions of the raiders kept in road.raiders.
 */
#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Features/Buffs/Statuses/EnemyHold.hpp"
#include "Features/Buffs/Statuses/StunMechanism.hpp"
#include "Features/Buffs/Statuses/StunWithEffectService.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Attack/Shooters.hpp"
#include "Features/Enemies/Factory/LevelAreaService.hpp"
#include "Features/Enemies/Movement/EnemyFlyer.hpp"
#include "Features/Enemies/Movement/EnemyWalker.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"
#include "Features/Infrastructure/HealthView/HealthBarView.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

using enum EnemyBalanceType;

struct ShootersTest : testing::Test {
  ShootersTest() { Repair(); }
  void Repair() { road.Train().TowerHealthable->SetFullHealth(100000); }
  // Counts damage events rather than lost health, so the strength of a shot doesn't matter. The
  // handler refers to the local hits, so the connection must not outlast the call.
  int HitsWithin(float seconds) {
    int hits = 0;
    Connection counting = road.Train().TowerHealthable->HealthComponent().OnDamage.Connect([&] { ++hits; });
    road.Fight(seconds);
    return hits;
  }
  static Vec2 Place(const Healthable& enemy) { return enemy.Object().Position().XY(); }

  TrainOnRoad road;
};

TEST_F(ShootersTest, EachHaltsInThePictureOnEveryRoadAndHitsTrainsOfOneAndOfFiveBlocks) {
  for (int wagons : {0, 4}) {
    // The wagons are added to the same road, so the first pass meets a train of one block and the
    // second a train of five.
    for (int i = 0; i < wagons; ++i) road.AddWagon(2);
    for (EnemyBalanceType kind : {ShooterBow, ShooterSpear, ShooterGun, EliteShooterShield, FlyingShooter}) {
      for (RoadType lane : {RoadType::Lower, RoadType::Upper}) {
        SCOPED_TRACE(fmt::format("{} {} {}", EnumName(kind), EnumName(lane), wagons));
        Repair();
        MovableEnemy& shooter = road.AddRaider(kind, 7.3f, lane, 3);
        EXPECT_GE(HitsWithin(6.5f), 2);
        // Anywhere from 3.4 to 6.6 will do. Walkers must also stand on their own ground, while the
        // flyer may hover within 1.5 of his height.
        EXPECT_NEAR(Place(shooter).x, 5, 1.6);
        EXPECT_NEAR(Place(shooter).y, kind == FlyingShooter ? MiddleRoadHeight + 3.5f : shooter.GroundY,
                    kind == FlyingShooter ? 1.5 : 0.01);
        shooter.ForceKill();
        // Gives shots already in the air time to land, so they don't count as hits of the next
        // shooter.
        road.Fight(1);
      }
    }
  }
}

TEST_F(ShootersTest, NoneFiresWhileHeldOrAfterHisDeath) {
  for (EnemyBalanceType kind : {ShooterBow, ShooterGun}) {
    SCOPED_TRACE(EnumName(kind));
    MovableEnemy& shooter = road.AddRaider(kind, 5);
    road.Fight(0.2f);
    // Held 0.2 seconds after he appears, before his first shot, so even one hit means that the
    // hold leaks.
    HoldEnemy(shooter, true);
    EXPECT_EQ(HitsWithin(4), 0);
    HoldEnemy(shooter, false);
    EXPECT_GT(HitsWithin(4), 0);
    shooter.ForceKill();
    // An arrow loosed before his death may still land, so the count starts a second later.
    road.Fight(1);
    EXPECT_EQ(HitsWithin(3), 0);
  }
}

TEST_F(ShootersTest, APlaceIsGivenBackByTheDeadAndTheLost) {
  float middle = road.AddRaider(ShooterBow, 8).Mover().XTargetPoint;
  // The first shooter gets the middle of the free stretch: 2.5 + 5.35 / 2 = 5.175. The second must
  // be sent elsewhere while that place is taken.
  EXPECT_FLOAT_EQ(middle, 2.5f + (1.35f + 4) / 2);
  EXPECT_NE(road.AddRaider(ShooterGun, 8).Mover().XTargetPoint, middle);
  road.raiders[0]->ForceKill();
  // One dies and the other is removed without dying; both ways must free the place, and the frame
  // lets the removal be carried out.
  road.raiders[1]->Object().Destroy();
  road.world.Frame();
  EXPECT_EQ(road.AddRaider(ShooterBow, 8).Mover().XTargetPoint, middle);
  EXPECT_FALSE(road.Train().Object().FindChild("aim"));

  EnemyCreateData told{.SpawnXPos = 8, .SpawnData = {.enemyType = ShooterBow, .distanceBeforeTower = 2}};
  // A given distance of 2 decides the place by itself, 2.5 + 2 = 4.5, whoever else stands there.
  EXPECT_FLOAT_EQ(road.Get<IEnemyFactory>().Create(told)->Mover().XTargetPoint, 4.5f);
}

TEST_F(ShootersTest, AnArrowSticksInTheWallUntilItsTimeIsOver) {
  MovableEnemy& archer = road.AddRaider(ShooterBow, 5);
  // A stuck arrow hangs below the train in the object tree, which is how it is told from one in
  // flight.
  auto stuck = [&] { return road.Train().Object().FindBelow<ReturnToPoolComponent>(); };
  for (int frame = 0; frame < 300 && !stuck(); ++frame) road.FightOneFrame();
  ASSERT_TRUE(stuck());
  EXPECT_LT(stuck()->Object().Position().x, 1.6f);
  // He must shoot no more, or a fresh arrow would be found when the old one's time is over.
  archer.ForceKill();
  road.Fight(3.1f);
  EXPECT_FALSE(stuck());
}

TEST_F(ShootersTest, ABulletWhoseEffectHasNoPoolStillHitsAndReturns) {
  auto& pools = road.Get<IEnemyBulletsPoolService>();
  EnemyBullet& bullet = pools.GetBullet(GenerateIndex("arrow"));
  bullet.Object().SetPosition({3, -2.5f});
  bullet.Init({.attackPower = 5,
               .speed = 10,
               .dir = {-1, 0},
               .onHeroHitEffectName = "unknown",
               .EnemyBulletsPoolService = &pools});
  // Exactly one hit: the missing effect must neither stop the damage nor keep the bullet from
  // being switched off and striking again.
  EXPECT_EQ(HitsWithin(0.5f), 1);
  EXPECT_FALSE(bullet.Object().IsActive());
}

TEST(ArcTest, ItIsThrownAsFastAsItsPointNeeds) {
  auto launch = EnemyDistanceShotAttackComponent::LaunchFor({.ParabolicTrajectory = true}, {-10, 0});
  EXPECT_NEAR(launch.speed, 13.58, 0.01);
  EXPECT_NEAR(launch.gravityScale, 1.44, 0.001);
  // A point 10 away takes 13.58, and for one 30 away the speed stops at 15.
  EXPECT_EQ(EnemyDistanceShotAttackComponent::LaunchFor({.ParabolicTrajectory = true}, {-30, 0}).speed, 15);
}

// ---- crowds

using CrowdTest = ShootersTest;

// CrowdTest is another name for the same fixture, so these tests also begin with a refilled train.
// The big one and the small ones start at one point, which makes them push each other as hard as
// they can.
TEST_F(CrowdTest, NobodyIsPressedThroughHisRoadOrTheTrain) {
  for (int i = 0; i < 4; ++i) road.AddRaider(MiniMobAxe, 7.3f);
  road.AddRaider(EliteBigPig, 7.3f);
  road.AddRaider(MiniMobAxe, 7.3f, RoadType::Fly);
  road.Fight(5);
  for (const Ref<MovableEnemy>& raider : road.raiders) {
    EXPECT_GT(Place(*raider).y, MiddleRoadHeight - 0.3f);
    EXPECT_GT(Place(*raider).x, 2.4f);
  }
}

TEST_F(CrowdTest, TheSlowQueueUpAndTheFastClimb) {
  auto highest = [&](RoadType lane, float speed) {
    // Leaves just this call's four raiders to be measured.
    road.raiders.clear();
    for (int i = 0; i < 4; ++i) road.AddRaider(MiniMobAxe, 4 + float(i) * 1.2f, lane, speed);
    float top = 0;
    for (int frame = 0; frame < 300; ++frame) {
      road.FightOneFrame();
      // The top is sought in every frame, since a raider may climb and come down again before the
      // end.
      for (const Ref<MovableEnemy>& raider : road.raiders)
        top = std::max(top, Place(*raider).y - raider->GroundY);
    }
    return top;
  };
  EXPECT_LT(highest(RoadType::Lower, 1.5f), 0.3f);
  EXPECT_GT(highest(RoadType::Upper, 3.5f), 0.9f);
}

TEST_F(CrowdTest, TheCeilingHoldsAHundred) {
  // Four raiders share each of 25 places, from 7.3 to 31.3, so the pile grows high enough to meet
  // the ceiling.
  for (int i = 0; i < 100; ++i) road.AddRaider(MiniMobAxe, 7.3f + float(i % 25), RoadType::Middle, 4);
  road.Fight(8);
  for (const Ref<MovableEnemy>& raider : road.raiders) {
    EXPECT_LT(Place(*raider).y, 0.5f);
    EXPECT_GT(Place(*raider).x, 2.4f);
  }
}

TEST_F(CrowdTest, AStunEndsThoughWhatGaveItIsGone) {
  MovableEnemy& raider = road.AddRaider(MiniMobAxe, 7);
  // The mechanism is a temporary and is gone after this line, so the end of the stun must not
  // depend on it.
  StunMechanism(&road.Get<IEffectsService>()).ApplyStun(raider, 0.5f);
  EXPECT_TRUE(raider.Mover().IsStunned());
  road.Fight(0.6f);
  EXPECT_FALSE(raider.Mover().IsStunned());
}

TEST_F(CrowdTest, IceAndStunHoldARaiderUntilBothHaveEnded) {
  // Either effect may be the longer. At 0.7 seconds the one of 0.5 is over and the one of 1 still
  // holds; at 1.2 both are over. The first to end must not free the raider.
  for (auto [ice, stun] : {std::pair{1.0f, 0.5f}, {0.5f, 1.0f}}) {
    MovableEnemy& raider = road.AddRaider(MiniMobAxe, 7);
    StunWithEffectService().Activate(raider, ice, StunEffectData::Ice());
    StunMechanism(&road.Get<IEffectsService>()).ApplyStun(raider, stun);
    road.Fight(0.7f);
    EXPECT_TRUE(raider.Mover().IsStunned()) << ice;
    road.Fight(0.5f);
    EXPECT_FALSE(raider.Mover().IsStunned()) << ice;
  }
}

TEST_F(CrowdTest, ThoseWhoSwingCountAsAttacking) {
  MovableEnemy& bull = road.AddRaider(EliteBull, 7);
  road.Fight(0.5f);
  // After half a second he is still swinging toward the train, and this already counts as an
  // attack.
  EXPECT_TRUE(bull.EnemyAttacker().InAttackNow());
}

TEST_F(CrowdTest, ASmallEnemysBarStaysFromHisFirstDamageToHisDeath) {
  MovableEnemy& raider = road.AddRaider(MiniMobAxe, 7);
  HealthBarView& bar = *raider.HealthView()->healthBar;
  road.world.Run(0.5f);
  EXPECT_FALSE(bar.Object().IsActiveInScene());
  raider.TakeDamage(std::make_shared<DamageData>(5.0f));
  // Three seconds without further damage show that the bar doesn't fade by itself.
  road.world.Run(3);
  EXPECT_TRUE(bar.Object().IsActiveInScene());
  raider.ForceKill();
  EXPECT_FALSE(bar.Object().IsActiveInScene());
}

TEST_F(CrowdTest, AShieldShowsItsHitsAndEndsWithItsOwner) {
  MovableEnemy& elite = road.AddRaider(EliteSwatShield, 7);
  AimHealthable& shield = *elite.AimHealthable;
  road.world.Run(1.5f);
  // The shield must be opened by an aim first, or an ordinary hit would not hurt it.
  shield.AimState(true);
  shield.TakeDamage(std::make_shared<DamageData>(5.0f));
  EXPECT_GT(shield.HealthView()->content->Get<SpriteRenderer>().Color().r, 0);  // the flash
  road.world.Run(0.05f);
  EXPECT_NE(shield.HealthView()->content->LocalScale(), (Vec2{1, 1}));
  elite.ForceKill();
  // The shield ends within the owner's ForceKill, but without the disabled state that goes with
  // bursting.
  EXPECT_FALSE(shield.IsAlive());
  EXPECT_FALSE(shield.IsDisabled()) << "it doesn't burst";
}

}  // namespace

}  // namespace Game
