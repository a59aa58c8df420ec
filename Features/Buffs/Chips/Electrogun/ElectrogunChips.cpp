/*
 * Puts three chips to work on the electrogun: lightning that jumps between enemies, a bolt that
 * follows a row of shots, and a shotgun mechanism. The first two connect to signals of the gun in
 * ApplyBuff and act later, with the power and bonus of that moment. The third swaps the shooting
 * mechanism at once.
 */
#include "Features/Buffs/Chips/Electrogun/ElectrogunChips.hpp"

#include "Engine/Core/Console.hpp"
#include "Features/Buffs/NearestEnemies.hpp"

namespace Game::inline Buffs {
namespace {

// Damage is rounded to a whole number, so 12.4 deals 12 and anything clearly below a half deals 0.
DamagePtr ElectricHit(float damage, BlockWeaponBuffType chip, Vec2 place) {
  auto hit = std::make_shared<BuffDamageData>(float(RoundToInt(damage)), chip, DamageType::DirectHit);
  hit->DamagePosition = place;
  return hit;
}

}  // namespace

// ---- chain lightning

void ElectrogunChainLightningBuff::ApplyBuff() {
  // Each hit starts a chain with its own list of visited enemies, so several chains can run side
  // by side.
  _hits =
      _weapon->OnBulletHitEnemy.Connect([this](Healthable& enemy) { Run(Chain(enemy), "Chain lightning"); });
}

// The chain spans several waits, in which an enemy may vanish. So the search starts from a stored
// position and not from the enemy, which must exist only at the start.
Task<> ElectrogunChainLightningBuff::Chain(Ref<Healthable> current) {
  Targets visited{current};
  Vec2 origin = PlaceToHit(*current);
  // Value 0 is the reach, so jumps count from 1. The values 5, 60, 40 allow two jumps, which deal
  // 120 and 80 at an outgoing power of 200.
  for (size_t jump = 1; jump < _data->Values.size(); ++jump) {
    co_await Seconds(JumpDelay);
    // The gun is asked again after every wait, so a chain breaks off once it is inactive, just as
    // when no new enemy is in reach.
    Healthable* next = _weapon->IsActive() ? FindNearestEnemy(origin, visited) : nullptr;
    if (!next) break;
    visited.push_back(next);
    // Taken before the hit, which may kill the enemy. The damage, the end of the bolt and the next
    // search all use this same spot.
    const Vec2 place = PlaceToHit(*next);
    next->TakeDamage(ElectricHit(OutgoingPower() * Value(jump) / 100,
                                 BlockWeaponBuffType::electrogunChainLightning, place));
    if (EffectPlayer* bolt = PlayEffectUnder(_effectsService, EffectName::ElectroGunChainLightning,
                                             _effectsHolderProvider->GetLevelEffectsRoot(), origin))
      ElectroChainEffectView::On(*bolt).Follow(current.Get(), origin, next, place);
    _audioService->PlaySound(WeaponSoundType::ElectrogunChainLightning, 0, false, MixerType::Weapons);
    current = next;
    origin = place;
  }
}

Healthable* ElectrogunChainLightningBuff::FindNearestEnemy(Vec2 origin, const Targets& visited) const {
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(origin, Value(0)), ContactFilterSource::EnemyBase(),
                                     found);
  Healthable* nearest = nullptr;
  auto distance = [origin](const Healthable& enemy) { return (PlaceToHit(enemy) - origin).LengthSquared(); };
  ForEachVictim(found, {.tag = "Enemy", .livingOnly = true}, [&](Healthable& enemy) {
    // Enemies already struck are passed over, so a chain can't jump back and forth between two. On
    // equal distance the one found first stays.
    if (!Contains(visited, enemy) && (!nearest || distance(enemy) < distance(*nearest))) nearest = &enemy;
  });
  return nearest;
}

// ---- discharge

void ElectrogunDischargeBuff::ApplyBuff() {
  _buffShot = _weapon->GetNormalAttackLogic().BuffShotReached.Connect([this] { Fire(); });
}

void ElectrogunDischargeBuff::Fire() {
  BaseBullet& bullet = _bulletsService->Get(BulletType::ElectrogunDischargeBullet);
  auto* bolt = dynamic_cast<ElectrogunDischargeBullet*>(&bullet);
  if (!bolt) {
    Console::Error(
        "[ElectrogunDischarge] The template of this bullet must carry an ElectrogunDischargeBullet.");
    // The bullet has already been taken from the service, so it must be released even though it
    // can't be used.
    return bullet.Release();
  }
  const SceneObject& muzzle = *_weapon->View->attackSourcePoint;
  const Vec2 place = muzzle.Position().XY();
  bolt->Object().SetPosition(place);
  bolt->Object().SetAngle(muzzle.Angle());
  bolt->SetMaxDistance(Value(1));
  bolt->Init(_weapon, DirectionOf(muzzle.Angle()),
             ElectricHit(OutgoingPower() * Value(0) / 100, BlockWeaponBuffType::electrogunDischarge, place),
             1);
  _weapon->OnBulletSpawn();
  _audioService->PlaySound(WeaponSoundType::ElectrogunDischarge, 0, false, MixerType::Weapons);
}

// ---- shotgun

void ElectrogunShotgunBuff::ApplyBuff() {
  // The factory captures a copy of the bullet service and not the chip, so calling it doesn't need
  // the chip to be alive.
  _weapon->GetNormalAttackLogic().ReplaceShootingMechanism<ElectrogunShotgunShootingMechanism>(
      ElectrogunShotgunShootingMechanism::Pellets{.factory = [bullets = _bulletsService]() -> BaseBullet& {
                                                    return bullets->Get(BulletType::ElectrogunPelletBullet);
                                                  },
                                                  .count = Count(0),
                                                  .spreadAngle = Value(1),
                                                  .damagePercent = Value(2)});
}

}  // namespace Game::inline Buffs
