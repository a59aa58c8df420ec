/*
 * Checks how loot dropped at a dead enemy is paid out. Tokens reach the wallet later, when the
 * train touches them, their object is destroyed or the rest is collected, while weapon parts count
 * from the drop on. Drop places a new object at a distance from the train and hands it to the
 * dropper.
 */
#include <gmock/gmock.h>

#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

struct EnemyLootTest : testing::Test, TrainOnRoad {
  SceneObject& Drop(float x, CurrencyType type, int amount) {
    SceneObject& root = Get<ILevelContext>().CurrentLevel->buildingsParent->AddChild("dead raider");
    root.SetPosition(Vec2{Train().Object().Position().x + x, 0});
    Get<EnemyLootDropper>().Drop(root, type, amount);
    return root;
  }
  int64_t Tokens() { return Get<ICurrencyWallet>().TryGet(CurrencyType::PassengerTokens)->Amount(); }
};

// The amounts 1, 10 and 100 show in the sum which piece has paid: 11 means the first two, 111 all
// three.
TEST_F(EnemyLootTest, EachPiecePaysOnceHoweverItGoes) {
  int64_t before = Tokens();
  const SceneObject& taken = Drop(0, CurrencyType::PassengerTokens, 1);
  SceneObject& vanishing = Drop(12, CurrencyType::PassengerTokens, 10);
  Drop(12, CurrencyType::PassengerTokens, 100);
  EXPECT_EQ(Tokens() - before, 0);
  world.Run(2);
  EXPECT_EQ(Tokens() - before, 1);  // the train stands on it
  EXPECT_EQ(taken.ChildCount(), 0u);
  vanishing.Destroy();
  world.Run(0.1f);
  EXPECT_EQ(Tokens() - before, 11);
  // The second call comes before the world runs on and must not pay the 100 again.
  for (int i = 0; i < 2; ++i) Get<EnemyLootDropper>().CollectRemainingLoot();
  world.Run(0.1f);
  EXPECT_EQ(Tokens() - before, 111);
}

TEST_F(EnemyLootTest, PartsOfGunsBelongToThePlayerAtOnce) {
  Drop(12, CurrencyType::PlayerWeaponPart, 3);
  EXPECT_EQ(Get<LevelRunRewardsService>().WeaponPartIds().size(), 3u);
  world.Run(1);
  Get<EnemyLootDropper>().CollectRemainingLoot();
  EXPECT_EQ(Get<LevelRunRewardsService>().WeaponPartIds().size(), 3u);
}

}  // namespace
}  // namespace Game
