#include "Features/Enemies/Attack/EnemyAttacker.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline Enemies {

void EnemyAttacker::Init(float attackPower, AttackDescription& description) {
  _damageData = std::make_shared<DamageData>(attackPower, DamageType::DirectHit);
  _description = description;
}

bool EnemyAttacker::HitContacts() {
  Bounds area = _description->GetArea();
  World::Current().Physics().Overlap(Shape::Box(area.Center(), area.Size()), GameLayers({"PlayerTower"}),
                                     _contacts);
  bool hasHit = false;
  ForEachVictim(_contacts, {}, [&](Healthable& victim) {
    hasHit = true;
    _damageData->DamagePosition = area.Center();
    victim.TakeDamage(_damageData);
    const EnemyConfig* kind = Object().Get<MovableEnemy>().enemyConfig;
    _audioService->PlaySound(kind ? kind->MeleeImpactSound : SoundType::MobAttackMelee);
  });
  return hasHit;
}

}  // namespace Game::inline Enemies
