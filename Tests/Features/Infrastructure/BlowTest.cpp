/*
 * Checks damage to an area: a plain blow that hits at once and removes itself, and a plasma blow
 * that bursts, burns on and can be set off again. Targets come from the base fixture, and Place
 * makes a blow from a template with just that component.
 */
#include "Features/Infrastructure/Attacks/Blow.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Tests/Features/Enemies/TargetTest.hpp"

namespace Game {
namespace {

class BlowTest : public TargetTest {
 protected:
  template <class T>
  T& Place(Vec2 place) {
    return Instantiate<T>({"blow", [](SceneObject& root) { root.Add<T>(); }}, {.Position = place});
  }
};

TEST_F(BlowTest, HitsItsOwnSideWithinItsCircleAndGoes) {
  struct {
    WeaponLayersType side;
    // The loss expected of the two targets at 1.2; the one at 1.8 is out of reach in both cases.
    float near;
  } cases[] = {{WeaponLayersType::enemyWithRoads, 20}, {WeaponLayersType::playerWithRoads, 0}};
  for (auto [side, expected] : cases) {
    BaseEnemy* targets[] = {&Make(100, {-1.2f, 0}), &Make(100, {1.2f, 0}), &Make(100, {1.8f, 0})};
    Ref<Blow> blow = Place<Blow>({});
    // The scale has to come before Init, which hits at once with the scaled circle.
    blow->Object().SetLocalScale(3);
    auto hit = std::make_shared<DamageData>(20.0f);
    hit->WeaponLayersType = side;
    blow->Init(hit);
    EXPECT_EQ(Lost(*targets[0]), expected);
    EXPECT_EQ(Lost(*targets[1]), expected);
    EXPECT_EQ(Lost(*targets[2]), 0);
    for (BaseEnemy* target : targets) target->Object().Destroy();
    world.Run(2.1f);
    EXPECT_FALSE(blow);
  }
}

TEST_F(BlowTest, PlasmaBurstsOnceKeepsBurningAndForgetsItsBuffs) {
  BaseEnemy& enemy = Make(1000, {0, MiddleRoadHeight});
  auto& blow = Place<PlasmaBoosterBlow>({0, MiddleRoadHeight});
  int stuns = 0, slows = 0;
  // Sets off the same object each time and only switches it off afterwards, so whatever it fails
  // to reset shows in the next use.
  auto setOff = [&](const BuffActions& buffs) {
    blow.Object().SetActive(true);
    blow.InitPlasmaDamage(7.2f, 0);
    blow.Init(std::make_shared<DamageData>(100.0f));
    blow.AddBuffEffects(buffs);
    world.Run(2);
    blow.Object().SetActive(false);
  };
  setOff({{BuffIdentifiers::PlasmaGunStunBuffIdentifier, [&](Healthable&) { ++stuns; }},
          {BuffIdentifiers::PlasmaGunSlowBuffIdentifier, [&](Healthable&) { ++slows; }}});
  EXPECT_EQ(stuns, 1);
  EXPECT_NEAR(slows, 31, 1);
  // The burst costs 100 once. Each burn slows once and costs 8 for the 7.2 given, so 31 burns make
  // 348.
  EXPECT_EQ(Lost(enemy), float(100 + 8 * slows));

  stuns = slows = 0;
  // No buffs this time, so any call would come from those of the first use.
  setOff({});
  EXPECT_EQ(stuns + slows, 0);
}

}  // namespace
}  // namespace Game
