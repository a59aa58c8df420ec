#include <gtest/gtest.h>

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Core/WeaponBuffs.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

template <bool ReachesShields>
struct CountingBuff final : WeaponToEnemyBuff {
  explicit CountingBuff(int& hits) : hits(hits) {}
  void Initialize(const std::shared_ptr<BuffData>&, Weapon&) override {}
  bool CanApplyToShield() const override { return ReachesShields; }
  void ApplyBuff(Healthable&) override { ++hits; }
  int& hits;
};

TEST(ShieldTest, SomeBuffsReachNeitherItNorItsOwnerUntilItBreaks) {
  TrainOnRoad road;
  Weapon& gun = *road.Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(BlockWeaponType::MachineGun);
  int all = 0, unshielded = 0;
  WeaponBuffs buffs(gun, &road.game);
  buffs.ReplaceBuff<CountingBuff<true>>(all);
  buffs.ReplaceBuff<CountingBuff<false>>(unshielded);

  MovableEnemy& elite = road.AddRaider(EnemyBalanceType::EliteSwatShield, 8);
  ASSERT_TRUE(elite.AimHealthable);
  road.world.Run(1.5f);
  buffs.ApplyBuffToEnemy(&elite);
  buffs.ApplyBuffToEnemy(elite.AimHealthable.Get());
  EXPECT_EQ(all, 2);
  EXPECT_EQ(unshielded, 0);

  elite.AimHealthable->ForceKill();
  buffs.ApplyBuffToEnemy(&elite);
  EXPECT_EQ(unshielded, 1);
}

}  // namespace
}  // namespace Game
