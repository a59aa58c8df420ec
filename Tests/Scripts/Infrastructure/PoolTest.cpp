/*
 * Checks that a pool of scene objects reuses what is released, forgets what was destroyed and
 * takes its items along when disposed, and that a property tells its listeners of each setting.
 * Coin writes its hooks into a shared list, which the pool fixture empties before each test.
 */
#include <gtest/gtest.h>

#include "Engine/World/World.hpp"
#include "Scripts/Infrastructure/NotifiedProperty.hpp"
#include "Scripts/Infrastructure/Pools/SceneObjectPool.hpp"

namespace Game {
namespace {

std::vector<std::string> calls;

struct Coin : PoolableComponent {
  // Also notes whether the object is active at that moment; both hooks are expected to run while
  // it is.
  void Note(const char* what) { calls.push_back(what + std::string(Object().IsActive() ? " active" : "")); }
  void OnTake() override { Note("taken"); }
  void OnRelease() override { Note("released"); }
};

struct PoolTest : testing::Test {
  PoolTest() {
    calls.clear();
    pool.InitRoot(nullptr);
  }
  World world;
  SceneObjectPool<Coin> pool{{"Coin", [](SceneObject& root) { root.Add<Coin>(); }}, 2};
};

TEST_F(PoolTest, ItemsAreUsedAgain) {
  Coin& coin = pool.Get();
  pool.WarmUp();
  // One made by Get plus the two of WarmUp.
  EXPECT_EQ(pool.Capacity(), 3);
  coin.Object().SetParent(nullptr);
  coin.Object().SetPosition({5, 5});
  coin.TryToRelease();
  // The coin is back already, so this second release does nothing and "released" is noted once.
  pool.Release(coin);
  EXPECT_EQ(calls, (std::vector<std::string>{"taken active", "released active"}));
  EXPECT_EQ(coin.Object().Position(), Vec3(0, -30));
  EXPECT_EQ(&pool.Get(), &coin);
  EXPECT_EQ(pool.Capacity(), 3);
}

TEST_F(PoolTest, DestroyedItemsAreForgotten) {
  pool.WarmUp();
  Coin &used = pool.Get(), &parked = pool.Get();
  pool.Release(parked);
  parked.Object().Destroy();
  used.Object().Destroy();
  // An object destroyed while in use is not taken back, and the parked one is dropped too, which
  // leaves 0.
  pool.Release(used);
  EXPECT_EQ(pool.Capacity(), 0);
  EXPECT_NE(&pool.Get(), &parked);
  world.Frame();
  EXPECT_EQ(pool.Capacity(), 1);
}

TEST_F(PoolTest, ADisposedPoolTakesItsItemsWithIt) {
  Ref<SceneObject> item = pool.Get().Object();
  // Taken out from under the pool's root, so that the pool has to remember it to destroy it.
  item->SetParent(nullptr);
  pool.DisposePool();
  world.Frame();
  EXPECT_FALSE(item);
}

TEST(NotifiedPropertyTest, TellsEachTimeItIsSet) {
  NotifiedProperty<int> health;
  std::vector<int> seen;
  const NotifiedProperty<int>& watched = health;
  // Adds the argument to the property's current value: 5 + 5 = 10 shows that the new value is in
  // place before listeners are called.
  Connection connection = watched.OnValueChanged.Connect([&](int value) { seen.push_back(value + watched); });
  health.SetValue(5);
  health.SetValue(5);
  EXPECT_EQ(seen, (std::vector{10, 10}));
}

}  // namespace
}  // namespace Game
