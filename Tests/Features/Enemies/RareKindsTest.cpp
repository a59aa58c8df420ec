/*
 * Checks abilities and looks by taking a shipped kind, altering a copy of its configuration and
 * making the enemy with a factory of its own. Add does this and keeps both the factory and the
 * raider, and the fixture's destructor clears the raiders away before the factories go. Other
 * tests use AddRaider for an unaltered kind and attach the rare part by hand. As elsewhere on this
 * road, time passes through Fight or world.Run between checks.
 */
#include <gmock/gmock.h>

#include <list>
#include <set>

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Enemies/Attack/Shooters.hpp"
#include "Features/Enemies/Factory/EnemyFactory.hpp"
#include "Features/Enemies/Looks/ElephantSpecialState.hpp"
#include "Features/Enemies/Looks/WarriorVariant.hpp"
#include "Features/Enemies/MarkOnEnemy.hpp"
#include "Features/Enemies/Movement/EnemyFlyer.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

// What raiders can do and wear though no shipped kind does.
struct RareKindsTest : testing::Test, TrainOnRoad {
  RareKindsTest() { Train().TowerHealthable->SetFullHealth(1e6f); }
  // This body runs before _factories is destroyed, and the road, being a base, goes last. Raiders
  // therefore leave while both still stand, and the frame lets their destruction be carried out.
  // Some tests have destroyed theirs already, hence the test of the Ref.
  ~RareKindsTest() override {
    for (const Ref<MovableEnemy>& raider : raiders)
      if (raider) raider->Object().Destroy();
    world.Frame();
  }

  // Like a shipped kind, but for what `change` does to it.
  template <class Change>
  MovableEnemy& Add(EnemyBalanceType like, Change change, EnemyCreateData data = {.SpawnXPos = 7}) {
    // A copy, so that change doesn't alter the configuration that other tests and factories load.
    EnemyConfig kind = *EnemyConfigList::Load().GetConfig(like);
    change(kind);
    data.SpawnData.enemyType = like;
    data.SpawnData.roadType = RoadType::Middle;
    // The scope must be open while the factory is built and used, so that what it asks for comes
    // from this test's game.
    Container::Scope scope(&game);
    return *raiders.emplace_back(*_factories.emplace_back(EnemyConfigList{{kind}}).Create(data));
  }

 private:
  // A list, because its elements keep their addresses when more are added, and raiders may still
  // depend on earlier factories.
  std::list<EnemyFactory> _factories;
};

TEST_F(RareKindsTest, AJetPackTakesOffAndHoversBeforeTheTrain) {
  MovableEnemy& pilot = Add(EnemyBalanceType::FlyingShooter,
                            [](EnemyConfig& kind) { kind.EnemyBehaviour = EnemyBehaviour::JetPackFlyer; });
  SceneObject& body = *pilot.WarriorVariant->content;
  // He starts tilted by 15 degrees and is level once he has taken off.
  EXPECT_FLOAT_EQ(body.LocalAngle(), 15);
  Fight(4);
  EXPECT_NEAR(body.LocalAngle(), 0, 0.1f);
  for (int second = 0; second < 5; ++second) {
    Fight(1);
    Vec2 place = pilot.Object().Position().XY();
    // That is anywhere from 1 to 8, checked at the end of five separate seconds so that drifting
    // away is noticed.
    EXPECT_NEAR(place.x, 4.5f, 3.5f);
    EXPECT_NEAR(place.y, MiddleRoadHeight + 4.2f, 4);
  }
  EXPECT_LT(Train().TowerHealthable->HealthComponent().HealthNormalized(), 1);
}

TEST_F(RareKindsTest, EachReachesAsFarAsHeHasDrawnAndNoneTooShort) {
  std::set<float> reaches;
  for (int i = 0; i < 4; ++i) {
    MovableEnemy& raider =
        Add(EnemyBalanceType::MiniMobAxe, [](EnemyConfig& kind) { kind.MaxRandomCenterOffset = 0.3f; });
    auto& reach = *raider.WarriorVariant->attackDescription->attackAreaComponent;
    // The reach is the distance from the raider to the left edge of his attack area. Rounding to
    // thousandths keeps float noise from making equal reaches look different; four entries in the
    // set mean four different draws.
    reaches.insert(std::round((raider.Object().Position().x - reach.GetArea().min.x) * 1000));
    const float before = TrainHealth();
    Fight(5);
    EXPECT_LT(TrainHealth(), before);
    // The next raider must hurt the train alone, or his reach would not be proved.
    raider.Object().Destroy();
    world.Frame();
  }
  EXPECT_EQ(reaches.size(), 4u);
}

TEST_F(RareKindsTest, AMarkedRaiderGlowsAndHasHalfAsMuchHealthAgain) {
  const float usual = AddRaider(EnemyBalanceType::MiniMobAxe, 7).HealthComponent().FullHealth();
  MovableEnemy& marked =
      Add(EnemyBalanceType::MiniMobAxe, [](EnemyConfig&) {}, {.SpawnXPos = 7, .MarkLevel = 1});
  EXPECT_FLOAT_EQ(marked.HealthComponent().FullHealth(), 1.5f * usual);
  world.Run(0.5f);
  auto* glow = marked.Object().FindBelow<MarkOnEnemyView>();
  ASSERT_TRUE(glow);
  EXPECT_GT(glow->Object().FindBelow<ParticleSystem>()->Count(), 0);
  marked.ForceKill();
  // The glow must go out within ForceKill, as no frame follows it.
  EXPECT_FALSE(glow->Object().IsActive());
}

TEST_F(RareKindsTest, ASpawnerCallsForOthersInHisOwnSkin) {
  std::vector<std::tuple<int, float, int>> calls;
  EnemyCreateData data{.SpawnXPos = 7, .SkinIndex = 1};
  data.ManuallySpawnCallback = [&](int level, Vec3 place, int skin) -> MovableEnemy* {
    calls.emplace_back(level, place.x, skin);
    return nullptr;
  };
  // Both attackers get the same call, but just the one marked as a spawner may pass it on. The
  // single expected entry holds level 2, x 9 and the skin 1 of the caller.
  for (bool isSpawner : {false, true}) {
    MovableEnemy& raider = Add(
        EnemyBalanceType::ShooterBow, [&](EnemyConfig& kind) { kind.IsSpawnerForOtherEnemies = isSpawner; },
        data);
    dynamic_cast<ShootableEnemyAttacker&>(raider.EnemyAttacker()).SpawnEnemiesManually(2, {9, 0});
  }
  EXPECT_THAT(calls, testing::ElementsAre(std::tuple(2, 9.0f, 1)));
}

TEST_F(RareKindsTest, OthersWalkBetweenTheLegsOfALargeOne) {
  // The first large one stays on the road while the second comes. The second's back lies 2 lower
  // and his front 2 higher, so his pair encloses the first's and the two don't mix.
  for (auto [back, front] : {std::pair{-13281, -3998}, {-13283, -3996}}) {
    MovableEnemy& large = AddRaider(EnemyBalanceType::MediumMob, 7);
    SceneObject& look = large.WarriorVariant->Object();
    auto& legs = look.Add<ElephantSpecialState>();
    legs.BackSortingGroup = look.AddChild("back").Add<SortingGroup>();
    legs.FrontSortingGroup = look.AddChild("front").Add<SortingGroup>();
    Fight(1);
    EXPECT_EQ(legs.BackSortingGroup->Order(), back);
    EXPECT_EQ(legs.FrontSortingGroup->Order(), front);
    // His own group would draw him as one piece and leave no room between back and front.
    EXPECT_FALSE(large.Object().Get<SortingGroupComponent>().SortingGroup->IsEnabled());
    EXPECT_LT(large.Object().Position().x, 6.5f);
  }
}

TEST_F(RareKindsTest, ARopeIsPulledUpAndGone) {
  SceneObject& object =
      AddRaider(EnemyBalanceType::FlyingShooter, 7).WarriorVariant->content->AddChild("rope");
  Ref<HangRope> rope = object.Add<HangRope>();
  // The renderer must be set before SetSprite, which gives it the picture and the height of 14.
  rope->_spriteRenderer = object.Add<SpriteRenderer>("fx-light.glow");
  rope->SetSprite("fx-arc.arc");
  EXPECT_FLOAT_EQ(object.Get<SpriteRenderer>().Size().y, 14);
  const float height = object.Position().y;
  rope->HideRope();
  // Looked at after 0.9 and 1.1 seconds: first well on its way up, then destroyed.
  world.Run(0.9f);
  ASSERT_TRUE(rope);
  EXPECT_GT(object.Position().y, height + 5);
  world.Run(0.2f);
  EXPECT_FALSE(rope);
}

}  // namespace
}  // namespace Game
