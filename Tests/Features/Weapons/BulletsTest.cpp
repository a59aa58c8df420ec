/*
 * Lets bullets fly at a few targets in a small world and checks how much health each target lost.
 * The ricochet test takes its bullet from a BulletsService in a container of its own, while Shoot
 * builds one kind of bullet from a template made on the spot. Each case makes its targets anew and
 * destroys them at its end, then runs the world briefly, so that the next case can use the same
 * places.
 */
#include "Features/Weapons/Bullets/BulletsService.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"
#include "Scripts/Modules/Levels/EffectsHolderProvider.hpp"
#include "Tests/Features/Enemies/TargetTest.hpp"

namespace Game {
namespace {

class BulletsTest : public TargetTest {};

TEST_F(BulletsTest, ARicochetSpringsToTheNearestUntilItHasNoneLeft) {
  Container services("test", &silent);
  services.Bind<BulletsService>();
  services.Bind<EffectsHolderProvider, IEffectsHolderProvider>();
  services.Get<BulletsService>().Initialize();
  for (int ricochets : {0, 1, 3}) {
    // They stand in the order the bullet reaches them: from {0.4, 0.4} the target at {3, 0} is
    // nearer than the one at {3, 3.5}. Even 3 ricochets leave the last one whole.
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
    for (BaseEnemy* target : targets) target->Object().Destroy();
    world.Run(0.1f);
  }
}

template <class T>
RigidbodyBullet& Shoot() {
  Template made{"bullet", [](SceneObject& root) {
                  root.SetLayer("bullet");
                  root.Add<Collider>().SetShape(Shape::Box({}, {0.5f, 0.1f}));
                  root.Get<Collider>().SetTrigger(true);
                  root.Add<Body>().SetGravityScale(0);
                  root.Add<T>().lifeTime = 0.3f;
                }};
  RigidbodyBullet& bullet = Instantiate<T>(made, {.Position = Vec2{-2, 0}});
  bullet.Init(nullptr, {1, 0}, std::make_shared<DamageData>(20.0f, DamageType::DirectHit), 1);
  return bullet;
}

TEST_F(BulletsTest, EachKindHitsItsOwnOnce) {
  struct {
    RigidbodyBullet& (*shoot)();
    // The second target stands 1.2 above the first, where just the blow reaches it, and the third
    // 3 behind it, where just penetration does.
    float first, beside, behind;
  } cases[] = {
      {Shoot<DefaultBullet>, 20, 0, 0},
      {Shoot<PenetrationBullet>, 20, 0, 20},
      {Shoot<BlowBullet>, 20, 20, 0},
  };
  for (auto& [shoot, first, beside, behind] : cases) {
    BaseEnemy* targets[] = {&Make(100), &Make(100, {0, 1.2f}), &Make(100, {3, 0})};
    // Kept as a Ref because the bullet should be gone after the run, and a Ref can still be asked
    // about that.
    Ref<RigidbodyBullet> bullet = shoot();
    world.Run(1);
    EXPECT_EQ(Lost(*targets[0]), first);
    EXPECT_EQ(Lost(*targets[1]), beside);
    EXPECT_EQ(Lost(*targets[2]), behind);
    EXPECT_FALSE(bullet);
    for (BaseEnemy* target : targets) target->Object().Destroy();
    world.Run(0.1f);
  }
}

}  // namespace
}  // namespace Game
