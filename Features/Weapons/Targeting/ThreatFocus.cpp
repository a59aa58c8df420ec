/*
 * Points guns at chosen targets by forcing their TargetFollow. ThreatFocus lists the threats,
 * counts the damage that guns already deal to them, and then hands the free guns out in order of
 * urgency. BossWeakPointFocus works apart from that and only moves guns that already aim at a
 * boss.
 */
#include "Features/Weapons/Targeting/ThreatFocus.hpp"

#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float KillWindowSeconds = 1;

}  // namespace

void BossWeakPointFocus::Apply(const std::vector<Weapon*>& weapons, const Targets& enemies) {
  for (const Ref<Healthable>& enemy : enemies) {
    auto* boss = dynamic_cast<BaseBoss*>(enemy.Get());
    AimHealthable* point = boss && boss->IsAlive() ? boss->ActiveAim() : nullptr;
    if (!point || !point->IsAutoTarget()) continue;
    for (Weapon* weapon : weapons)
      if (weapon->TargetFollow->Target() == boss) weapon->TargetFollow->ForceTarget(point);
  }
}

void ThreatFocus::Assign(const std::vector<Weapon*>& weapons, const Targets& enemies, float frontX) {
  CollectThreats(enemies, frontX, _threats);
  // Without threats the guns keep the targets they have.
  if (_threats.empty()) return;
  CountAssignedDps(weapons);
  for (const Threat& threat : _threats) {
    // A threat that no gun aims at yet starts from 0 here. The reference stays valid because a map
    // does not move its entries.
    float& assigned = _assignedDps[threat.Target];
    // For 120 health the threat needs 120 damage a second. Guns of 50 each are added at 0, 50 and
    // 100, so three go there. Once the free guns run out, less urgent threats get none.
    float needed = threat.Target->HealthComponent().Health() / KillWindowSeconds;
    while (assigned < needed && !_freeWeapons.empty()) {
      Weapon* weapon = TakeFastestToTurn(*threat.Target);
      weapon->TargetFollow->ForceTarget(threat.Target);
      assigned += weapon->EstimateDps();
    }
  }
}

// Relies on _threats being filled for this round. A gun already on a living threat stays there and
// counts towards it, even when that threat has more than it needs; the others become free.
void ThreatFocus::CountAssignedDps(const std::vector<Weapon*>& weapons) {
  _assignedDps.clear();
  _freeWeapons.clear();
  for (Weapon* weapon : weapons) {
    const Healthable* target = weapon->TargetFollow->Target();
    bool isThreat = target && target->IsAlive() &&
                    std::any_of(_threats.begin(), _threats.end(),
                                [&](const Threat& threat) { return threat.Target == target; });
    if (isThreat)
      _assignedDps[target] += weapon->EstimateDps();
    else
      _freeWeapons.push_back(weapon);
  }
}

// Needs at least one free gun, which the loop in Assign checks, as the result of the search is
// dereferenced. The gun with the smallest angle left to turn wins, whatever its turning speed, and
// leaves the free list so that it is not given out twice.
Weapon* ThreatFocus::TakeFastestToTurn(const Healthable& target) {
  Vec2 goal = target.DamageColliderComponent().DamageableTransform().Position().XY();
  auto turnOf = [&](const Weapon* weapon) {
    const SceneObject& root = *weapon->View->rotationRoot;
    Vec2 way = goal - root.Position().XY();
    // A target right on the pivot has no direction, so it counts as no turn at all.
    if (way.LengthSquared() < 1e-15f) return 0.0f;
    return std::abs(DeltaAngle(root.Angle(), DegreesOf(way)));
  };
  auto fastest = std::min_element(_freeWeapons.begin(), _freeWeapons.end(),
                                  [&](const Weapon* a, const Weapon* b) { return turnOf(a) < turnOf(b); });
  Weapon* weapon = *fastest;
  _freeWeapons.erase(fastest);
  return weapon;
}

}  // namespace Game::inline Weapons
