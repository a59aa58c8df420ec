/*
 * Puts enemies that carry drops on a test road and checks what their deaths do to those around
 * them, where their signs stand, which picture a reward shows and how ice ends. The fixture
 * inherits the road, so the tests reach world, raiders and Get directly, while AddCarrier makes an
 * enemy through the factory and appends it to raiders. Time moves in chosen steps between the
 * checks, so the length of a step is part of what is tested.
 */
#include <gmock/gmock.h>

#include "Features/Buffs/Statuses/IStunWithEffectService.hpp"
#include "Features/Buffs/Statuses/StunEffectData.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Cards/EnemyDrops/EnemyDrop.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

struct EnemyDropsTest : testing::Test, TrainOnRoad {
  MovableEnemy& AddCarrier(float x, EnemyDropType drop, RoadType road = RoadType::Middle) {
    EnemyCreateData data{.SpawnXPos = x};
    data.SpawnData.enemyType = EnemyBalanceType::MediumMob;
    data.SpawnData.roadType = road;
    data.SpawnData.aimData = {drop, 0};
    return *raiders.emplace_back(*Get<IEnemyFactory>().Create(data));
  }
  // A raider without the component counts as not frozen, so this can be asked of those whom no ice
  // has touched.
  static bool IsFrozen(const MovableEnemy& raider) {
    auto* stun = raider.Object().Find<StunWithEffectComponent>();
    return stun && stun->IsFrozen();
  }
};

TEST_F(EnemyDropsTest, ExplosionsReachThoseAroundTheirCarrier) {
  struct {
    EnemyDropType drop;
    bool isEnabled;
    float healthLeft;  // of a neighbour, as a part
    bool isFrozen;
  } cases[] = {
      {EnemyDropType::blow, true, 0, false},
      {EnemyDropType::cryoBlow, true, 0.5f, true},
      {EnemyDropType::damageMult, true, 1, false},
      {EnemyDropType::blow, false, 1, false},
  };
  for (auto& [drop, isEnabled, healthLeft, isFrozen] : cases) {
    SCOPED_TRACE(EnumName(drop));
    // The service is shared by the cases, so the switch is set anew for each; the last row turns
    // it off and expects blow to leave the neighbour whole.
    Get<IEnemyDropService>().SetEnabled(isEnabled);
    MovableEnemy& carrier = AddCarrier(10, drop);
    MovableEnemy& neighbour = AddCarrier(11.5f, EnemyDropType::none);
    MovableEnemy& distant = AddCarrier(17, EnemyDropType::none);
    world.Run(0.5f);  // out of the protection of the first moment
    // No frame runs between the kill and the checks, so the blast and the ice must reach the
    // neighbour, 1.5 away, within this call, and spare the one 7 away.
    carrier.ForceKill();
    EXPECT_FLOAT_EQ(neighbour.HealthComponent().HealthNormalized(), healthLeft);
    EXPECT_EQ(IsFrozen(neighbour), isFrozen);
    EXPECT_EQ(distant.HealthComponent().HealthNormalized(), 1);
    EXPECT_FALSE(IsFrozen(distant));
    for (MovableEnemy* raider : {&carrier, &neighbour, &distant}) raider->Object().Destroy();
    world.Run(0.1f);
  }
}

TEST_F(EnemyDropsTest, SignsOfThoseWhoWalkSideBySideStandAboveEachOther) {
  for (RoadType road : {RoadType::Lower, RoadType::Middle, RoadType::Upper})
    AddCarrier(10, EnemyDropType::chest, road);
  auto gap = [&](int above, int below) {
    auto height = [&](int carrier) {
      return raiders[size_t(carrier)]->Object().FindBelow<EnemyDrop>()->Object().Position().y;
    };
    return height(above) - height(below);
  };
  world.Frame();
  // Measured after a single frame, before the signs have had a second to spread, to compare with
  // at the end.
  const float usual = gap(2, 0);
  world.Run(1);
  EXPECT_GT(gap(1, 0), 0.7f);
  EXPECT_GT(gap(2, 1), 0.7f);
  raiders[1]->Object().Destroy();
  // With the middle carrier gone and the upper one 3 aside, the signs no longer crowd each other
  // and return to their usual gap. Index 2 still means the upper one, as destroying a raider
  // leaves its entry in place.
  raiders[2]->Object().Move({3, 0});
  world.Run(1);
  EXPECT_NEAR(gap(2, 0), usual, 0.1f);
}

TEST_F(EnemyDropsTest, ARewardShowsTheFirstOfItsCellsThatHasAPicture) {
  struct {
    RewardDataConfig row;
    std::string picture;
  } cases[] = {
      {{{{"SoftCurrency", "40"}, {"maxHp_AllTowerBuffCard", "1"}}}, "icons/coin"},
      {{{{"maxHp_AllTowerBuffCard", "1"}, {"SoftCurrency", "40"}}}, "icons/buff-max-hp"},
      {{{{"Random_BlockWeaponCard", "0"}, {"Rocket_BlockWeaponCard", "0"}, {"HP", "5"}}}, "gun-rocket"},
      {{{{"RandomBlock", "1"}, {"HP", "5"}}}, "icons/heart"},
  };
  for (auto& [row, picture] : cases) {
    // The row must be in the table before the carrier is made, since the picture is checked with
    // no frame between. In the third row Random_BlockWeaponCard is passed over,
    // Rocket_BlockWeaponCard gives gun-rocket, and HP is not reached.
    EditTable<EnemyDropBalanceConfig>(game).Rewards = {row};
    MovableEnemy& carrier = AddCarrier(10, EnemyDropType::Slot_1);
    const auto* drop = carrier.Object().FindBelow<EnemyDrop>();
    ASSERT_TRUE(drop) << picture;
    EXPECT_EQ(drop->dropSpriteRenderer->Picture()->name, picture);
  }
}

TEST_F(EnemyDropsTest, WhoIsFrozenBurstsAtTheTrainOrThaws) {
  MovableEnemy& atTheTrain = AddRaider(EnemyBalanceType::MiniMobAxe, 3);
  MovableEnemy& onTheRoad = AddRaider(EnemyBalanceType::MiniMobAxe, 20);
  Fight(2);
  ASSERT_TRUE(atTheTrain.IsAlive());
  for (MovableEnemy* raider : {&atTheTrain, &onTheRoad})
    Get<IStunWithEffectService>().Activate(*raider, 2, StunEffectData::Ice());
  Fight(0.2f);
  EXPECT_FALSE(atTheTrain.IsAlive());
  EXPECT_TRUE(onTheRoad.IsAlive());

  auto isInIce = [&] {
    auto isIce = [](auto* sprite) { return sprite->Picture() && sprite->Picture()->name == "fx-ice"; };
    return std::ranges::any_of(onTheRoad.Object().FindAllBelow<SpriteRenderer>(), isIce);
  };
  EXPECT_TRUE(isInIce());
  // Together with the 0.2 seconds above this makes 2.2, just past the 2 seconds of ice.
  Fight(2);
  EXPECT_TRUE(onTheRoad.IsAlive());
  EXPECT_FALSE(isInIce());
}

}  // namespace
}  // namespace Game
