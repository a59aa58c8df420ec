/*
 * Strikes whatever part of the train lies in an attacker's reach. Init stores the look's
 * description and makes one damage record; HitContacts then asks physics for the colliders in the
 * attack area and deals that record to each victim. Init has to come first, as striking and
 * switching the area both go through what it stores.
 */
#include "Features/Enemies/Attack/EnemyAttacker.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline Enemies {

void EnemyAttacker::Init(float attackPower, AttackDescription& description) {
  _damageData = std::make_shared<DamageData>(attackPower, DamageType::DirectHit);
  _attackPower = attackPower;
  _description = description;
  // A look may have no area. Where it has one, a random offset is drawn now and kept for the
  // checks that follow.
  if (description.attackAreaComponent) description.attackAreaComponent->Init();
}

void EnemyAttacker::ResetAttack() {
  _inAttackNow = false;
  OnAttackReset();
}

void EnemyAttacker::AttackAreaSetActive(bool state) { _description->attackAreaComponent->SetEnabled(state); }

void EnemyAttacker::SetCallbackForEnemiesSpawner(ManuallySpawnEnemyCallback callback, int skinIndex) {
  _manuallySpawnEnemyCallback = std::move(callback);
  _currentSkinIndex = skinIndex;
}

bool EnemyAttacker::HitContacts() {
  if (!_description->attackAreaComponent->IsEnabled()) return false;
  Bounds area = _description->attackAreaComponent->GetArea();
  World::Current().Physics().Overlap(Shape::Box(area.Center(), area.Size()), GameLayers({"PlayerTower"}),
                                     _contacts);
  bool hasHit = false;
  ForEachVictim(_contacts, {}, [&](Healthable& victim) {
    hasHit = true;
    // The same record serves every blow, so its position is written anew: the middle of the area,
    // not the point of contact.
    _damageData->DamagePosition = area.Center();
    victim.TakeDamage(_damageData);
    const EnemyConfig* kind = Object().Get<MovableEnemy>().enemyConfig;
    const SoundType sound = kind ? kind->MeleeImpactSound : SoundType::MobAttackMelee;
    if (sound != SoundType::None) _audioService->PlaySound(sound);
  });
  return hasHit;
}

}  // namespace Game::inline Enemies
