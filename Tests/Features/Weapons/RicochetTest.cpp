/*
 * Sends a ricochet bullet from the BulletsService through five targets, with 0, 1 and 3 ricochets.
 * The direct hit takes 20 from the first target and each spring takes 5 from the next nearest, so
 * target i is hurt just if i is at most the number of ricochets.
 */
#include "Features/Weapons/Bullets/BulletsService.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"
#include "Tests/Features/Enemies/TargetTest.hpp"

namespace Game {
namespace {

class RicochetTest : public TargetTest {};

TEST_F(RicochetTest, SpringsToTheNearestUntilItHasNoneLeft) {
  Container services("test");
  services.Bind<BulletsService>();
  services.Get<BulletsService>().Initialize();
  for (int ricochets : {0, 1, 3}) {
    BaseEnemy* targets[] = {&Make(100), &Make(100, {0.4f, 0.4f}), &Make(100, {3, 0}), &Make(100, {3, 3.5f}),
                            &Make(100, {12, 0})};
    auto& bullet =
        dynamic_cast<RicochetBullet&>(services.Get<BulletsService>().Get(BulletType::PlayerRicochetBullet));
    bullet.Object().SetPosition(Vec2{});
    bullet.SetRicochet(ricochets, 5);
    bullet.Init(nullptr, {1, 0}, std::make_shared<DamageData>(20.0f, DamageType::DirectHit), 1);
    world.Run(1);
    EXPECT_EQ(Lost(*targets[0]), 20);
    for (int i = 1; i < 5; ++i) EXPECT_EQ(Lost(*targets[i]), i <= ricochets ? 5 : 0) << ricochets << i;
    // The next round puts new targets in the same places.
    for (BaseEnemy* target : targets) target->Object().Destroy();
    world.Run(0.1f);
  }
}

}  // namespace
}  // namespace Game
