/*
 * Checks how a raider's shield changes what reaches him, on a road with a train. Buffs that count
 * their uses are applied to the elite and to his shield before and after it breaks, and hits on
 * him are looked at for their blocked mark. ForceKill on the shield is what separates the two
 * phases.
 */
#include <gtest/gtest.h>

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Core/WeaponBuffs.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {
namespace {

// The parameter makes two distinct types, so both can sit in one WeaponBuffs. The count is a
// reference and must outlive the buffs.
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
  // The buff that may reach shields counts both calls, one for the owner and one for the shield.
  // The other is held back in both cases, as the owner is still covered.
  buffs.ApplyBuffToEnemy(&elite);
  buffs.ApplyBuffToEnemy(elite.AimHealthable.Get());
  EXPECT_EQ(all, 2);
  EXPECT_EQ(unshielded, 0);

  elite.AimHealthable->ForceKill();
  buffs.ApplyBuffToEnemy(&elite);
  EXPECT_EQ(unshielded, 1);
}

TEST(ShieldTest, HitsThatItBlocksAreMarkedAsSuch) {
  TrainOnRoad road;
  MovableEnemy& elite = road.AddRaider(EnemyBalanceType::EliteSwatShield, 8);
  road.world.Run(1.5f);
  std::vector<bool> blocked;
  // Copies the mark at the moment of the hit, because both hits share one object that may change
  // later.
  elite.DamageNumberEffect.OnDamageTaken = [&](const DamagePtr& hit) { blocked.push_back(hit->IsBlocked); };
  auto kept = std::make_shared<DamageData>(1.0f);  // as guns keep theirs for all their hits
  elite.TakeDamage(kept);
  elite.AimHealthable->ForceKill();
  for (int frame = 0; frame < 30; ++frame) elite.DamageNumberEffect.AddFrame();
  // With the shield gone, the same damage object must no longer be marked: a mark left over from
  // the first hit would show here.
  elite.TakeDamage(kept);
  EXPECT_EQ(blocked, (std::vector{true, false}));
}

}  // namespace
}  // namespace Game
