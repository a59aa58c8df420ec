#include "Features/Aim/NearestTarget.hpp"

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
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
  shield.Show();
  EXPECT_EQ(GetNearestTarget({}, all), &shield);
  EXPECT_EQ(GetNearestTarget({-0.3f, 0}, all), &carrier);
  carrier.ForceKill();
  EXPECT_EQ(GetNearestTarget({-0.3f, 0}, all), &near);
  EXPECT_EQ(GetNearestTarget({0, 1.1f}, all), nullptr);
}

TEST_F(NearestTargetTest, AShieldIsOnlyHurtAfterATapAndBreaksOnce) {
  AimHealthable& shield = Make<AimHealthable>(100);
  shield.Initialize();
  shield.Show();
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

}  // namespace
}  // namespace Game
