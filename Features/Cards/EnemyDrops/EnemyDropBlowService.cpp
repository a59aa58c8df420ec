/*
 * Sets off an explosion at a place: effect, sound, camera shake and vibration first, then a hit on
 * each enemy found within the radius. Both public methods share Blow for this and differ in the
 * effect, the sound and the function that says what happens to a victim.
 */
#include "Features/Cards/EnemyDrops/EnemyDropBlowService.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"

namespace Game::inline Cards {
namespace {

constexpr float Radius = 3, FreezeSeconds = 2;

}  // namespace

void EnemyDropBlowService::DefaultBlow(Vec3 position) {
  Blow(position.XY(), EffectName::PlasmaGunExplosionBuff, WeaponSoundType::PlasmaGunBooster,
       [](Healthable& enemy) { enemy.ForceKill(); });
}

void EnemyDropBlowService::CryoBlow(Vec3 position) {
  // Half a unit below the given place. Effect, search and damage all use this same centre.
  Vec2 center = position.XY() - Vec2{0, 0.5f};
  Blow(center, EffectName::CryoBigBlow, WeaponSoundType::CryoFlameBooster, [&](Healthable& enemy) {
    // Made anew for each enemy, as it depends on his full health: with 100 it is 50, however much
    // he has left.
    auto hit = std::make_shared<DamageData>(enemy.HealthComponent().FullHealth() / 2, DamageType::AOE);
    hit->DamagePosition = center;
    enemy.TakeDamage(hit);
    // Asked after the damage, so that only survivors are frozen.
    if (enemy.IsAlive()) _stunWithEffectService->Activate(enemy, FreezeSeconds, StunEffectData::Ice());
  });
}

void EnemyDropBlowService::Blow(Vec2 center, EffectName effect, WeaponSoundType sound,
                                const std::function<void(Healthable&)>& hit) const {
  _effectsService->PlayAt(effect, center);
  _audioService->PlaySound(sound);
  _shakeCameraService->TapAim();
  _vibrationService->VibratePreset(HapticPreset::Success);
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(center, Radius),
                                     ContactFilterSource(WeaponLayersType::enemyWithRoads).Layers, found);
  ForEachVictim(found, {.tag = "Enemy"}, hit);
}

}  // namespace Game::inline Cards
