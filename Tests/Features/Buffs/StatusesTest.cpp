/*
 * Applies poison, damage over time and ice to an enemy made with 1000 and lets the world run
 * between the steps. The loss, or the presence of the status component, then tells when each
 * status ticked, was renewed or ended.
 */
#include "Features/Buffs/Statuses/PoisonStatusComponent.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Buffs/Statuses/StunWithEffectService.hpp"
#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"
#include "Tests/Features/Enemies/TargetTest.hpp"

namespace Game {
namespace {

class StatusesTest : public TargetTest {};

TEST_F(StatusesTest, EachSourceOfPoisonKeepsItsOwnPace) {
  BaseEnemy& enemy = Make(1000);
  auto& poison = enemy.Object().Add<PoisonStatusComponent>();
  // Two percent of 1000 make 20 each half second. The later steps add 10 from the rain, 20 from
  // the tick at 0.5 s and, once the value is 4, 40 from the tick at 1.0 s.
  poison.Initialize(enemy, {PoisonSource::HeroPoison, 0.5f, 2});
  EXPECT_FLOAT_EQ(Lost(enemy), 20);  // at once
  world.Run(0.2f);
  poison.AddOrReplace({PoisonSource::PlasmaRain, 10, 1});
  EXPECT_FLOAT_EQ(Lost(enemy), 30);  // a new source also at once
  world.Run(0.35f);
  EXPECT_FLOAT_EQ(Lost(enemy), 50);
  poison.AddOrReplace({PoisonSource::HeroPoison, 0.5f, 4});
  EXPECT_FLOAT_EQ(Lost(enemy), 50);  // a known one with its next tick
  world.Run(0.5f);
  EXPECT_FLOAT_EQ(Lost(enemy), 90);
  enemy.ForceKill();
  world.Run(0.1f);
  EXPECT_FALSE(enemy.Object().Find<PoisonStatusComponent>());
}

TEST_F(StatusesTest, DamageOverTimeLastsFromItsLastApplication) {
  for (bool again : {false, true}) {
    BaseEnemy& enemy = Make(1000);
    auto& burning = enemy.Object().Add<TakeDamageByTimeComponent>();
    auto apply = [&] { burning.Initialize({2, 3, 1}, 5, BlockWeaponBuffType::burningEffect, false); };
    apply();
    burning.StartDealDamage();
    world.Run(2);
    // Renewed after two seconds, the burning costs 50 rather than 30: the time starts afresh, but
    // the full amount is not added on top.
    if (again) apply();
    world.Run(5);
    EXPECT_FLOAT_EQ(Lost(enemy), again ? 50 : 30);
    EXPECT_FALSE(enemy.Object().Find<TakeDamageByTimeComponent>());
  }
}

TEST_F(StatusesTest, IceLastsLongerWhenItIsRenewedInTimeAndRaisesDamage) {
  BaseEnemy& enemy = Make(1000);
  StunWithEffectService service;
  StunEffectData ice{.DamageAmplificationPercent = 30, .IsFreeze = true};
  service.Activate(enemy, 2, ice);
  world.Run(1);
  ice.DamageAmplificationPercent = 20;
  service.Activate(enemy, 2, ice);
  // 100 raised by the 30 percent of the first ice gives 130; the weaker renewal does not lower it.
  enemy.TakeDamage(std::make_shared<DamageData>(100.0f));
  EXPECT_FLOAT_EQ(Lost(enemy), 130);  // the higher one counts
  world.Run(2.5f);
  EXPECT_TRUE(enemy.Object().Find<StunWithEffectComponent>());
  // Two activations of 2 s end at about 4 s. This one comes at 3.5 s and must not extend that, so
  // the ice is gone at 4.2 s.
  service.Activate(enemy, 2, ice);  // too late
  world.Run(0.7f);
  EXPECT_FALSE(enemy.Object().Find<StunWithEffectComponent>());
}

}  // namespace
}  // namespace Game
