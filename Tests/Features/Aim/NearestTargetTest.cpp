/*
 * Checks which enemy is aimed at, when a shield can be hurt and how a gun turns. Enemies are made
 * at small distances from the origin so that rank and distance compete: an enemy's shield is found
 * through its AimHealthable, though it is not in the list of targets itself.
 */
#include "Features/Aim/NearestTarget.hpp"

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Core/SmoothRotation.hpp"
#include "Tests/Features/Enemies/TargetTest.hpp"

namespace Game {
namespace {

class NearestTargetTest : public TargetTest {};

TEST_F(NearestTargetTest, ShieldsComeBeforeCarriersAndThoseBeforeAllOthers) {
  BaseEnemy& near = Make(10, {0.1f, 0});
  BaseEnemy& carrier = Make(10, {0.4f, 0});
  carrier.DropType = EnemyDropType::blow;
  BaseEnemy& elite = Make(10, {0.7f, 0});
  AimHealthable& shield = Make<AimHealthable>(10, {0.9f, 0});
  shield.Initialize();
  elite.AimHealthable = shield;
  Targets all{near, carrier, elite};

  EXPECT_EQ(GetNearestTarget({}, all), &carrier);
  // Until it is shown the shield does not count, and the carrier wins at 0.4 although another
  // enemy is nearer at 0.1.
  shield.Show();
  EXPECT_EQ(GetNearestTarget({}, all), &shield);
  // From here the shield is 1.2 away and passed over despite its rank, while the carrier at 0.7 is
  // taken.
  EXPECT_EQ(GetNearestTarget({-0.3f, 0}, all), &carrier);
  carrier.ForceKill();
  EXPECT_EQ(GetNearestTarget({-0.3f, 0}, all), &near);
  // The nearest enemy is about 1.104 away, too far to be chosen.
  EXPECT_EQ(GetNearestTarget({0, 1.1f}, all), nullptr);
}

TEST_F(NearestTargetTest, AShieldIsOnlyHurtAfterATapAndBreaksOnce) {
  AimHealthable& shield = Make<AimHealthable>(100);
  shield.Initialize();
  shield.Show();
  // Asks the collider anew at each call, since AimState switches it.
  auto isHittable = [&] { return shield.DamageColliderComponent().DamageCollider->IsEnabled(); };
  EXPECT_FALSE(isHittable());
  shield.AimState(true);
  EXPECT_TRUE(isHittable());
  shield.AimState(false);
  EXPECT_FALSE(isHittable());
  shield.ForceKill();
  EXPECT_TRUE(shield.IsDisabled());
  EXPECT_FALSE(shield.IsShown());
}

TEST_F(NearestTargetTest, AGunTurnsOnlyBetweenItsAnglesAndStaysUpright) {
  struct {
    Vec2 target;
    float least, most, angle;
    bool isTurned;
  } cases[] = {{{-1, 1}, -180, 180, 45, true}, {{-1, 1}, -30, 60, 60, false}, {{0, -1}, -30, 60, -30, false}};
  // (-1, 1) lies at 135 degrees. With the full range the gun is mirrored and shows 45; with a
  // limit of 60 it stops there unmirrored. Straight down is -90 and stops at -30.
  for (auto& c : cases) {
    SceneObject& gun = world.Scenes().Permanent().AddRoot("gun");
    RotateTowards(gun, c.target, 0, c.least, c.most);
    EXPECT_NEAR(gun.LocalAngle(), c.angle, 1e-3f);
    EXPECT_EQ(gun.IsTurned(), c.isTurned);
  }
}

TEST_F(NearestTargetTest, TheNearestToTheHeroIsFoundAtAnyDistance) {
  SceneObject& hero = world.Scenes().Permanent().AddRoot("hero");
  std::vector<Ref<BaseEnemy>> enemies{Make(10, {30, 0}), Make(10, {-20, 0})};
  // This overload has no such limit of distance: 20 beats 30, though both are far beyond the reach
  // above.
  EXPECT_EQ(GetNearestTarget(hero, enemies).first, enemies[1].Get());
  // The enemy stands on the very spot but has no shield, so there is nothing to return.
  EXPECT_EQ(GetNearestTargetWithAim({30, 0}, {enemies[0]}), nullptr);
}

}  // namespace
}  // namespace Game
