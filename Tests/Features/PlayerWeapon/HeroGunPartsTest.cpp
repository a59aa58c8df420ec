/*
 * Checks what gun parts do to the hero's gun and to the raiders it hits. Parts are made up as
 * lists of buffs and go through the combat applier onto the gun of a hero who is already aboard.
 * Some tests then read the gun's stats, others apply its buffs to a raider and read his health.
 * Buffs stay on the gun between calls, so a test that tries several has to remove the earlier
 * ones.
 */
#include <gmock/gmock.h>

#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuffs.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"

namespace Game {
namespace {

using BufType = PlayerWeaponPartBufType;
using Bufs = OrderedMap<BufType, std::vector<float>>;

struct HeroGunPartsTest : OnRoadTest {
  HeroGunPartsTest() { BoardHero(); }

  // As if these parts were on the hero's gun.
  void Equip(std::vector<Bufs> parts) {
    // The list gets its full size at once because the gun parts are pointers into it, and growing
    // would move the rows. They hold until the end of this call.
    std::vector<PlayerWeaponPartBalanceConfig> rows(parts.size());
    PlayerWeaponParts equipped;
    for (size_t i = 0; i < parts.size(); ++i) {
      rows[i].Bufs = parts[i];
      equipped.push_back(&rows[i]);
    }
    PlayerWeaponPartCombatApplier::Apply(HeroGun(), equipped);
  }
};

TEST_F(HeroGunPartsTest, PartsAddUpAndChangeTheGun) {
  WeaponStats& stats = HeroGun().Stats;
  float critical = stats.CritChance.Value(), reload = stats.ReloadTime.Value();
  // Equal buffs of two parts add up: 5 + 7.5 is 12.5, and 1.5 + 0 ricochets become 2. The 2.5
  // bullets also become 2, and 20 percent of speed shortens the reload to 0.8.
  Equip(
      {{{BufType::CritChance, {5}}, {BufType::ShootBulletCount, {2.5f}}, {BufType::RicocheteBullet, {1.5f}}},
       {{BufType::CritChance, {7.5f}}, {BufType::ReloadSpeed, {20}}, {BufType::RicocheteBullet, {0, 50}}}});
  EXPECT_FLOAT_EQ(stats.CritChance.Value(), critical + 12.5f);
  EXPECT_FLOAT_EQ(stats.ReloadTime.Value(), reload * 0.8f);
  EXPECT_EQ(HeroGun().CombatBuffs.ExtraBulletsPerShot, 2);
  EXPECT_EQ(HeroGun().Buffs->GetBuff<PlayerRicochetBuff>()->Count(), 2);
  EXPECT_FLOAT_EQ(HeroGun().Buffs->GetBuff<PlayerRicochetBuff>()->Damage(), stats.AttackPower.Value() / 2);
}

TEST_F(HeroGunPartsTest, PartsDoubleAHitAndBreakArmour) {
  // The lowered critical chance keeps a critical hit from multiplying the damage a second time.
  Equip({{{BufType::DoubleDamage, {100}}, {BufType::BreakArmor, {30}}, {BufType::CritChance, {-100}}}});
  const DamagePtr hit = HeroGun().MakeHit(0);
  EXPECT_FLOAT_EQ(hit->Damage, HeroGun().Stats.AttackPower.Value() * 2);
  EXPECT_EQ(hit->ArmorPenetrationPercent, 30);
}

TEST_F(HeroGunPartsTest, HitsExplodeBleedAndKill) {
  // Each case gets a new raider with 1000 health, who is removed afterwards so that he can't take
  // part in the next. Applying the buffs deals no ordinary hit, so what is lost comes from the
  // buff alone.
  auto healthAfter = [&](Bufs bufs, float seconds) {
    MovableEnemy& raider = AddRaider(EnemyBalanceType::MiniMobAxe, 6);
    raider.SetFullHealth(1000);
    raider.DamageComponent().Invulnerability().ResetInvulnerability();
    world.Run(0.1f);
    Equip({bufs});
    HeroGun().ApplyBuffTo(raider);
    world.Run(seconds);
    float health = raider.HealthComponent().Health();
    raider.Object().Destroy();
    world.Run(0.1f);
    return health;
  };
  float power = HeroGun().Stats.AttackPower.Value();
  // The last number is a percentage of the attack power: 200 takes it twice.
  EXPECT_NEAR(healthAfter({{BufType::ExplosionBullet, {100, 1, 200}}}, 0), 1000 - power * 2, 0.1f);
  HeroGun().Buffs->DeleteExistingBuff<PlayerExplosionBuff>();
  // Three times 10 percent of 1000 is 300, and six seconds are enough for it. With 0 in the middle
  // nothing is lost.
  EXPECT_NEAR(healthAfter({{BufType::Bleeding, {100, 3, 10}}}, 6), 700, 1);
  EXPECT_EQ(healthAfter({{BufType::Bleeding, {100, 0, 10}}}, 2), 1000);
  HeroGun().Buffs->DeleteExistingBuff<PlayerBleedingBuff>();
  EXPECT_LE(healthAfter({{BufType::OneShot, {100}}}, 0), 0);
}

TEST_F(HeroGunPartsTest, AOneShotKillShowsWhatTheRaiderHadLeft) {
  MovableEnemy& raider = AddRaider(EnemyBalanceType::MiniMobAxe, 6);
  raider.SetFullHealth(1000);
  raider.HealthComponent().SetHealth(30);
  float shown = 0;
  // The hook catches the damage as it is shown, which must be the 30 left and not the full 1000.
  raider.DamageNumberEffect.OnDamageTaken = [&](const DamagePtr& hit) { shown = hit->Damage; };
  world.Run(1);  // until he can be hurt
  Equip({{{BufType::OneShot, {100}}}});
  HeroGun().ApplyBuffTo(raider);
  EXPECT_FALSE(raider.IsAlive());
  EXPECT_EQ(shown, 30);
}

}  // namespace
}  // namespace Game
