/*
 * Checks attack objects that are taken from a pool, thrown and handed back for another throw. The
 * fixture swaps the attack config for a single stone that flies without gravity and counts its
 * blows. The tests put raiders on the road, throw at chest height and run the world for longer
 * than the stone's half second of flight. A last test covers the list of attack pictures.
 */
#include <gtest/gtest.h>

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Attacks/AttackObject.hpp"
#include "Features/Infrastructure/Attacks/AttackPoolService.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

constexpr auto StoneType = AttackType::Grenade;

struct Stone final : AttackObject {
  // Static because the pool makes the stones and the tests do not hold them. It outlives each
  // test, so the fixture sets it back to 0.
  static inline int blows = 0;
  void SpawnBoosterHitBlow() override { ++blows; }
};

const Template StoneTemplate{"stone", [](SceneObject& root) {
                               auto& stone = root.Add<Stone>();
                               stone._rigidbody2D = root.Add<Body>();
                               // Without gravity the stone keeps the height of the chest it was
                               // aimed at.
                               stone._rigidbody2D->SetGravityScale(0);
                               stone.attackArea = root.Add<Collider>();
                               stone.attackArea->SetShape(Shape::Circle({}, 0.1f));
                               stone.attackArea->SetTrigger(true);
                               stone.vectorPower = 6;
                               stone._timeToDestroy = 0.5f;
                             }};

struct AttackPoolTest : testing::Test, TrainOnRoad {
  AttackPoolTest() {
    // The pool is emptied before the config changes and set up after it, so no object of the old
    // attacks remains and the stone is known.
    pool.Cleanup();
    Get<AttackConfig>() = {.PassengerAttacks = {{StoneType, {"unused", nullptr}}},
                           .GeneralAttacks = {{StoneType, StoneTemplate, 1}}};
    pool.Setup();
    Stone::blows = 0;
  }

  MovableEnemy& Target(float x) {
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MiniMobAxe, x, RoadType::Middle, 0);
    raider.SetFullHealth(100);
    world.Run(0.3f);
    return raider;
  }
  // Level with the target's chest, from the left.
  void ThrowAt(const Healthable& target) {
    Vec2 chest = target.DamageColliderComponent().DamageCollider->WorldBounds().Center();
    pool.Throw(StoneType, {.Position = chest - Vec2{1, 0}, .Power = 10, .Direction = {1, 0}});
  }

  IAttackPoolService& pool = Get<IAttackPoolService>();
};

TEST_F(AttackPoolTest, AReusedObjectHitsTheSameEnemyOnceInEachThrow) {
  MovableEnemy& raider = Target(5);
  // Taken and handed back at once, just to learn which object the throws will use.
  BaseAttackObject& only = pool.Get(StoneType);
  pool.Release(StoneType, only);
  // Every throw costs 10 once. If the object still remembered whom it had hit, the second throw
  // would leave the health at 90.
  for (float left : {90.0f, 80.0f}) {
    ThrowAt(raider);
    EXPECT_TRUE(only.IsActive());
    world.Run(0.6f);
    EXPECT_EQ(raider.HealthComponent().Health().Value(), left);
    EXPECT_FALSE(only.IsActive());
  }
}

TEST_F(AttackPoolTest, ATowerEndsTheFlightAndThePoolSkipsWhatWasDestroyed) {
  MovableEnemy &tower = Target(5), &behind = Target(6.2f);
  // The layer is what makes this raider count as a tower. The other one stands 1.2 further along
  // the flight and stays unhurt because the stone ends here.
  tower.DamageColliderComponent().DamageableTransform().SetLayer("EnemyTower");
  tower.Object().Get<Body>().SetSimulated(false);
  ThrowAt(tower);
  world.Run(0.6f);
  EXPECT_EQ(tower.HealthComponent().Health().Value(), 90);
  EXPECT_EQ(behind.HealthComponent().Health().Value(), 100);
  EXPECT_EQ(Stone::blows, 1);

  // Fast enough to jump the road in one step.
  pool.Throw(StoneType, {.Position = {9, 0}, .Direction = {0, -15}});
  world.Run(0.6f);
  // Hitting the road ends the flight with a blow as well.
  EXPECT_EQ(Stone::blows, 2);
  // No check follows: Cleanup itself has to get through after flights that ended in blows.
  pool.Cleanup();
}

TEST_F(AttackPoolTest, CleanupEndsAFlightAndLeavesNothingBehind) {
  pool.Cleanup();
  // Gives destroyed objects a frame to go, so that the count is that of a world with an empty
  // pool.
  world.Frame();
  int objects = world.Scenes().ObjectCount(), handBacks = 0;
  pool.Setup();
  // A second Setup must not leave extra objects, which the count at the end would show.
  pool.Setup();
  auto& stone = pool.Get<AttackObject>(StoneType);
  stone.OnWantDestroy = [&](BaseAttackObject&) { ++handBacks; };
  stone.Object().SetPosition({5, 5});
  stone.Init(10, {1, 0}, StoneType, {});
  Task<> flight = stone.ThrowBooster();
  // At 0.2 seconds both the flight of 0.5 and the spin of 5 are under way, so Cleanup has to end
  // them itself.
  Tween spin = TweenSpin(stone.Object(), 360, 5);
  world.Run(0.2f);

  pool.Cleanup();
  EXPECT_TRUE(flight.IsOver());
  EXPECT_TRUE(spin.IsOver());
  // Runs past the end the flight would have had. A timer left over would now hand the stone back
  // or make it blow.
  world.Run(1);
  EXPECT_EQ(handBacks + Stone::blows, 0);
  EXPECT_EQ(world.Scenes().ObjectCount(), objects);
  EXPECT_THROW(pool.Get(StoneType), std::out_of_range);
}

TEST(AttacksViewConfigTest, ALevelBeyondTheListHasTheLastPicture) {
  AttacksViewConfig views({{AttackType::Saw, {"first", "second"}}});
  EXPECT_EQ(views.GetPreview(AttackType::Saw, 0), "first");
  // Index 2 is past the two pictures and gets the last one. A type without an entry throws
  // instead.
  EXPECT_EQ(views.GetPreview(AttackType::Saw, 2), "second");
  EXPECT_THROW(views.GetPreview(AttackType::Laser, 0), std::out_of_range);
  EXPECT_THROW(AttacksViewConfig({{AttackType::Saw, {}}, {AttackType::Saw, {}}}), std::invalid_argument);
}

}  // namespace
}  // namespace Game
