/*
 * Leads extra laser rays from the enemy that is hit on to others and hurts those. Refresh builds
 * one chain of joints for each ray of the weapon, ApplyBuff joins them up at a hit, and Update
 * drives the timer behind DealDamage. ApplyBuff and DealDamage share _includedTargets, which is
 * gathered anew at each hit and read at each tick.
 */
#include "Features/Buffs/Chips/Laser/LaserChips.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"

namespace Game::inline Buffs {

void LaserRicochetBulletBuff::Initialize(const std::shared_ptr<BuffData>& data, Weapon& weapon) {
  ChipBuff::Initialize(data, weapon);
  Refresh();
}

void LaserRicochetBulletBuff::Refresh() {
  // The member is emptied first, so it holds no joint while the old ones are destroyed.
  for (const Joints& joints : std::exchange(_additionalLaserJoints, {}))
    for (const Ref<AdditionalLaserRayViewComponent>& joint : joints) joint->Object().Destroy();
  _includedTargets.clear();
  for (const Ref<LaserRayViewComponent>& ray : _weapon->GetNormalAttackLogic().AllRays()) {
    Joints& joints = _additionalLaserJoints.emplace_back();
    for (int i = 0; i < Count(0); ++i) {
      auto& joint = Instantiate<AdditionalLaserRayViewComponent>(*ray->AdditionalLaserRayViewTemplate,
                                                                 {.Parent = &_weapon->Object()});
      joint.LaserRayView = ray;
      // With 2 rays and a count of 3 there are six joints, and two of them start at a main ray.
      joint.StartsAtMainRay = i == 0;
      joints.push_back(joint);
    }
  }
}

// A chain keeps its ends while they live and the ray stays on its enemy.
void LaserRicochetBulletBuff::ApplyBuff(Healthable& enemy) {
  if (std::exchange(_originEnemy, enemy) != &enemy)
    for (const Joints& joints : _additionalLaserJoints)
      for (const Ref<AdditionalLaserRayViewComponent>& joint : joints) joint->To = nullptr;
  // Cleared once for all chains, not for each: a later chain then sees whom the earlier ones have
  // reached and prefers others.
  _includedTargets.clear();
  for (const Joints& joints : _additionalLaserJoints) Connect(joints);
}

void LaserRicochetBulletBuff::Connect(const Joints& joints) {
  Healthable* start = _originEnemy.Get();
  for (const Ref<AdditionalLaserRayViewComponent>& joint : joints) {
    Include(*start);
    if (!joint->To || !joint->To->IsAlive()) joint->To = ChooseEnd(*start);
    if (!joint->To) return;
    joint->MainTarget = _originEnemy;
    joint->From = start;
    start = joint->To.Get();
    Include(*start);
  }
}

// Those that no chain has reached come first.
Healthable* LaserRicochetBulletBuff::ChooseEnd(const Healthable& start) const {
  // From A to B, with C also alive, the next joint can only pick C, as A and B are included.
  // Without C nothing is fresh, so the chain goes back to A.
  std::vector<Healthable*> all, fresh;
  for (const Ref<Healthable>& enemy : _weapon->TargetFollow->AllEnemies) {
    if (!enemy || !enemy->IsAlive() || enemy == &start) continue;
    all.push_back(enemy.Get());
    if (!Contains(_includedTargets, *enemy)) fresh.push_back(enemy.Get());
  }
  const auto& candidates = fresh.empty() ? all : fresh;
  return candidates.empty() ? nullptr : candidates[size_t(GetRandom(0, int(candidates.size()) - 1))];
}

// No enemy is listed twice, so one where several chains meet is still hurt once a tick.
void LaserRicochetBulletBuff::Include(Healthable& enemy) {
  if (!Contains(_includedTargets, enemy)) _includedTargets.push_back(enemy);
}

// Nobody is hurt by a ray that isn't seen.
void LaserRicochetBulletBuff::Update() {
  if (_weapon->GetNormalAttackLogic().InAttack() && _originEnemy && _originEnemy->IsAlive())
    _invokeActionByFrame.Update(World::Current().Clock().FrameSeconds());
}

// It passes the Healthable by: no numbers, and no bonus against bosses.
void LaserRicochetBulletBuff::DealDamage() {
  const float damage = PlusPercent(OutgoingPower(), Value(1));
  // The loop walks a copy, so it holds even if a hit changes the list. The first enemy is listed
  // too, but gets nothing here.
  for (const Ref<Healthable>& enemy : Targets(_includedTargets))
    if (enemy && enemy != _originEnemy && enemy->IsAlive())
      enemy->DamageComponent().TakeDamage(std::make_shared<BuffDamageData>(
          damage, BlockWeaponBuffType::laserRicochet, DamageType::DirectHit));
}

}  // namespace Game::inline Buffs
