/*
 * Reassigns the guns of the tower at a fixed interval during an attack. Tick gathers the guns that
 * may be moved, spreads them over the threats if that feature is on, and then sends those aimed at
 * a boss to his weak point.
 */
#include "Features/Weapons/Targeting/WeaponTargetAssignmentService.hpp"

#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Weapons {

void WeaponTargetAssignmentService::StartAttackFlow() {
  // Starts full, so the first Tick assigns guns without waiting.
  _sinceTick = TickInterval;
  _isThreatTargetingEnabled = _abTestService->IsEnabled(AbFeature::ThreatTargeting);
}

void WeaponTargetAssignmentService::Tick(const Targets& enemies) {
  _sinceTick += World::Current().Clock().FrameSeconds();
  if (_sinceTick < TickInterval) return;
  _sinceTick = 0;
  if (!_towerHolder->Tower || !_towerHolder->Tower->wallCollider) return;
  std::vector<Weapon*> weapons = CollectRetargetableWeapons();
  if (weapons.empty()) return;
  if (_isThreatTargetingEnabled)
    _threatFocus.Assign(weapons, enemies, _towerHolder->Tower->wallCollider->WorldBounds().max.x);
  // Comes last so that guns just sent to a boss also move on to his open weak point.
  BossWeakPointFocus::Apply(weapons, enemies);
}

// Tower must be set, which Tick checks first. Deactivated guns and those with an aim target of
// their own are left out.
std::vector<Weapon*> WeaponTargetAssignmentService::CollectRetargetableWeapons() const {
  std::vector<Weapon*> free;
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
    if (weapon && weapon->TargetFollow && weapon->CurrentAttackLogicType() != AttackLogicType::Deactivated &&
        !weapon->AimAttackToken.aimTarget)
      free.push_back(weapon.Get());
  return free;
}

}  // namespace Game::inline Weapons
