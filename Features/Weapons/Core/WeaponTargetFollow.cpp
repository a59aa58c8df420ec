/*
 * Chooses a weapon's target and hands it to the rotation, which holds the lock. A tapped enemy
 * comes first, then the present lock, then a random pick. The follower keeps its own reference
 * too, so the two are compared where it matters.
 */
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {

void WeaponTargetFollow::FollowTarget(bool isAttacking, const AimAttackToken& aim) {
  if (!isAttacking) return void(_target = nullptr);
  if (aim.aimTarget && aim.aimTarget->IsAlive()) {
    // Both have to match: the rotation's lock can run out while this reference stays.
    if (_target == aim.aimTarget && _smoothRotation->Target() == aim.aimTarget.Get()) return;
    _smoothRotation->SetTargetForAim(aim.aimTarget.Get(), SmoothRotation::AimSpeed);
    _target = _smoothRotation->Target();
    return;
  }
  // An invulnerable target is given up only if there is a better one; otherwise the gun would
  // change targets for nothing.
  if (_target && IsInvulnerable(*_target) && HasVulnerableEnemy()) {
    _smoothRotation->ResetTarget();
    _target = nullptr;
  }
  if (_smoothRotation->Target()) return;
  Healthable* candidate = GetRandomTarget();
  // A dead candidate is refused here, and the next call picks again.
  if (candidate && _smoothRotation->TrySetTarget(candidate)) _target = candidate;
}

void WeaponTargetFollow::ForceTarget(Healthable* target) {
  if (!target || !target->IsAlive() || _target == target) return;
  // Needed first, as TrySetTarget refuses while a lock is held.
  _smoothRotation->ResetTarget();
  if (_smoothRotation->TrySetTarget(target)) _target = target;
}

void WeaponTargetFollow::DisposeAndReset() {
  _target = nullptr;
  if (_smoothRotation) _smoothRotation->DisposeAndReset();
}

bool WeaponTargetFollow::IsInvulnerable(const Healthable& enemy) {
  return enemy.DamageComponent().Invulnerability().IsInvulnerable();
}

bool WeaponTargetFollow::HasVulnerableEnemy() const {
  return std::ranges::any_of(AllEnemies, [](auto& enemy) { return enemy && !IsInvulnerable(*enemy); });
}

Healthable* WeaponTargetFollow::GetRandomTarget() const {
  std::vector<Healthable*> existing, open;
  existing.reserve(AllEnemies.size());
  open.reserve(AllEnemies.size());
  for (const Ref<Healthable>& enemy : AllEnemies) {
    if (!enemy) continue;
    existing.push_back(enemy.Get());
    if (!IsInvulnerable(*enemy)) open.push_back(enemy.Get());
  }
  const auto& pool = open.empty() ? existing : open;
  // Half the size bounds the index, so the front of AllEnemies is preferred: the bound is 3 for
  // six enemies and 0 for a single one.
  return pool.empty() ? nullptr : pool[size_t(GetRandom(0, int(pool.size()) / 2))];
}

}  // namespace Game::inline Weapons
