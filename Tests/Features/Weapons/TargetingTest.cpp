/*
 * Checks which targets the train's guns choose, and how the feature switches change that. The
 * fixture binds its own AbFlags as the game's IAbTestService, so a test switches a feature by
 * setting switches.on. MountGuns gives three guns the same simple stats, AddTarget puts a raider
 * at a set distance before the wall, and GunsOn counts the guns that follow it.
 */
#include <gmock/gmock.h>

#include "Features/AbTest/AbTestConfig.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Features/Weapons/Targeting/IWeaponTargetAssignmentService.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

struct TargetingTest : OnRoadTest {
  TargetingTest() { game.BindExisting<AbFlags, IAbTestService>(switches); }

  // Three guns that take 30 health points a second.
  void MountGuns() {
    for (int id : {4, 8, 7}) AddWagon(id);
    for (auto type : {BlockWeaponType::MachineGun, BlockWeaponType::PlasmaGun, BlockWeaponType::CryoFlame})
      Mount(type);
    for (const Ref<Weapon>& gun : Train().AllWeapons()) {
      gun->Stats.AttackPower = Stat(45);
      gun->Stats.AttackTime = Stat(2);
      gun->Stats.AttacksPerSecond = Stat(1);
      gun->Stats.ReloadTime = Stat(1);
      // One volley is 45 a shot at 1 shot a second for 2 seconds, so 90, and with the second of
      // reloading it takes 3 seconds: 30 a second.
      EXPECT_FLOAT_EQ(gun->EstimateDps(), 30);
    }
  }
  MovableEnemy& AddTarget(float beforeTheWall, float health) {
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MiniMobAxe, 12);
    // Measured from the front of the wall's collider, so the distance holds whatever wagons the
    // train has.
    float front = Train().wallCollider->WorldBounds().max.x;
    raider.Object().SetPosition(Vec2{front + beforeTheWall, raider.GroundY});
    raider.SetFullHealth(health);
    raider.DamageComponent().Invulnerability().ResetInvulnerability();
    return raider;
  }
  int GunsOn(const Healthable& target) {
    return int(std::ranges::count_if(Train().AllWeapons(), [&](const Ref<Weapon>& gun) {
      return gun->TargetFollow->Target() == &target;
    }));
  }

  AbFlags switches;
};

TEST_F(TargetingTest, ThreatsGetAsManyGunsAsTheyNeedWhereThatIsSwitchedOn) {
  MountGuns();
  MovableEnemy& far = AddTarget(8, 500);
  MovableEnemy& near = AddTarget(1, 50);
  auto& weapons = Get<IWeaponsRuntimeController>();
  auto& assignment = Get<IWeaponTargetAssignmentService>();
  struct {
    std::optional<AbFeature> on;
    float health;
    bool isTapped;  // one gun has the player's order
    std::string bullet;
    // Near health of 50 is more than one gun takes in a second and less than two do, so the third
    // stays on the far raider. With 500 all three turn, except a gun under the player's order. A
    // raider with a bullet of its own draws none.
    int onNear;
  } cases[] = {
      {std::nullopt, 50, false, "", 0},
      {AbFeature::ThreatTargeting, 50, false, "", 2},
      {AbFeature::ThreatTargeting, 500, false, "", 3},
      {AbFeature::ThreatTargeting, 500, true, "", 2},
      {AbFeature::ThreatTargeting, 500, false, "arrow", 0},
  };
  // The raider keeps a pointer to this copy after the test's body has ended, hence static. The
  // copy lets the cases change the bullet without touching the config that other raiders of its
  // kind share.
  static EnemyConfig kind;
  kind = *near.enemyConfig;
  near.enemyConfig = &kind;
  for (auto& [on, health, isTapped, bullet, onNear] : cases) {
    switches.on = on;
    kind.Shot.Bullet = bullet;
    near.SetFullHealth(health);
    weapons.EndAttackFlow();
    weapons.StartAttackFlow();
    Train().AllWeapons()[0]->AimAttackToken.aimTarget = isTapped ? &far : nullptr;
    // With the far raider as the sole choice all guns start on it, so any gun found on the near
    // one was moved by the assignment.
    weapons.UpdateAvailableTargets({far});
    ASSERT_EQ(GunsOn(far), 3);
    assignment.StartAttackFlow();
    assignment.Tick({far, near});
    EXPECT_EQ(GunsOn(near), onNear) << health << isTapped << bullet;
  }
}

TEST_F(TargetingTest, GunsInHandsCountTheirMagazines) {
  BoardHero();
  PassengerWeapon& gun = HeroGun();
  gun.Stats.AttackPower = Stat(10);
  gun.Stats.ReloadTime = Stat(1);
  gun.MagazineSize = 6;
  gun.TimeBetweenBullets = 0.1f;
  // Six shots of 10 make 60. They take 6 * 0.1 seconds plus 1 for reloading, and 60 / 1.6 is 37.5.
  EXPECT_FLOAT_EQ(gun.EstimateDps(), 37.5f);
}

TEST_F(TargetingTest, ShieldsOpenByThemselvesWhereNobodyTaps) {
  MountGuns();
  for (bool isWithoutTaps : {false, true}) {
    switches.on = isWithoutTaps ? std::optional(AbFeature::NoTapAim) : std::nullopt;
    auto& aim = Get<TapAimService>();
    aim.Initialize();
    MovableEnemy& elite = AddRaider(EnemyBalanceType::EliteSwatShield, 12);
    const HealthComponent& shield = elite.AimHealthable->HealthComponent();
    auto isHurt = [&] { return shield.Health() < shield.FullHealth(); };
    // Ends at the first damage to the shield. Where taps are needed, all 300 frames pass and the
    // shield must still be whole.
    for (int frame = 0; frame < 300 && !isHurt(); ++frame) {
      FightOneFrame();
      Get<IWeaponsRuntimeController>().StartAttackFlow();
      Get<IWeaponsRuntimeController>().UpdateAvailableTargets(aim.GetWeaponTargets({elite}));
    }
    EXPECT_EQ(isHurt(), isWithoutTaps);
    elite.ForceKill();  // it doesn't stop this
    EXPECT_FALSE(elite.IsAlive());
    elite.Object().Destroy();
    world.Run(0.1f);
  }
}

}  // namespace
}  // namespace Game
