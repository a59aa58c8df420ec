#include <gmock/gmock.h>

#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

struct GunsTest : OnRoadTest {};

TEST(GunKindsTest, EachKillsARaider) {
  for (auto type : {BlockWeaponType::MachineGun, BlockWeaponType::PlasmaGun, BlockWeaponType::FlameThrower,
                    BlockWeaponType::CryoFlame}) {
    SCOPED_TRACE(EnumName(type));
    TrainOnRoad road;
    ASSERT_TRUE(road.Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(type));
    Ref<MovableEnemy> raider = road.AddRaider(EnemyBalanceType::MiniMobAxe, 6);
    road.Fight(12);
    EXPECT_FALSE(raider && raider->IsAlive());
  }
}

// What a single hit is worth, and who has a part in it.
TEST_F(GunsTest, BonusesCriticalHitsAndTheTapRaiseAHit) {
  BlockWeapon& gun = *Mount(BlockWeaponType::MachineGun);
  auto set = [](Stat& stat, float value) { stat = Stat(value); };
  struct Case {
    float power, bonus, critChance, critScale, aimPercent;
    bool isAimed;
    float damage;
  } cases[] = {
      {10, 0, 0, 1.5f, 0, false, 10}, {10, 50, 0, 1.5f, 0, false, 15}, {10, 0, 100, 1.5f, 0, false, 15},
      {10, 50, 100, 2, 0, false, 30}, {10, 0, 0, 1.5f, 20, false, 10}, {10, 0, 0, 1.5f, 20, true, 12},
  };
  MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, 6);
  for (const Case& c : cases) {
    set(gun.Stats.AttackPower, c.power);
    set(gun.Stats.CritChance, c.critChance);
    set(gun.Stats.CritDamageScale, c.critScale);
    gun.AimAttackToken.AimDmgPercent = c.aimPercent;
    gun.AimAttackToken.aimTarget = c.isAimed ? &raider : nullptr;
    DamagePtr hit = gun.MakeHit(c.bonus);
    EXPECT_FLOAT_EQ(hit->Damage, c.damage);
    EXPECT_EQ(hit->IsCritical, c.critChance == 100);
  }
}

TEST_F(GunsTest, FurtherFightsNeedHardlyAnythingNew) {
  for (int id : {4, 8, 7}) AddWagon(id);
  for (auto type : {BlockWeaponType::MachineGun, BlockWeaponType::PlasmaGun, BlockWeaponType::FlameThrower})
    Mount(type);
  auto fight = [&] {
    world.Seed(5);
    Health().SetFullHealth(1e6f);
    for (int i = 0; i < 25; ++i) AddRaider(EnemyBalanceType::MiniMobAxe, 6 + float(i) * 0.4f);
    Fight(20);
    for (const Ref<MovableEnemy>& raider : raiders)
      if (raider) raider->Object().Destroy();
    raiders.clear();
    Get<IBulletsService>().ReleaseAll();
    world.Run(8);  // the last effect goes back
    return world.Scenes().ObjectCount();
  };
  for (int i = 0; i < 10; ++i) fight();
  int objects = fight();
  for (int i = 0; i < 10; ++i) fight();
  EXPECT_LE(fight(), objects + 10);  // now and then more flies at once than ever before
}

}  // namespace
}  // namespace Game
