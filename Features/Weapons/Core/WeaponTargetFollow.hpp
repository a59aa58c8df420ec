#pragma once
#include "Features/Weapons/Core/SmoothRotation.hpp"
#include "Features/Weapons/Core/WeaponStats.hpp"

namespace Game::inline Weapons {

using Targets = std::vector<Ref<Healthable>>;
inline bool Contains(const Targets& targets, const Healthable& one) {
  return std::any_of(targets.begin(), targets.end(),
                     [&](const Ref<Healthable>& other) { return other == &one; });
}

// Which enemy a weapon shoots at: the one that the player tapped, else any of the nearer half, until it dies.
class WeaponTargetFollow {
 public:
  explicit WeaponTargetFollow(SmoothRotation& rotation) : _smoothRotation(rotation) {}

  Targets AllEnemies;

  Healthable* Target() const { return _target.Get(); }
  // Once a frame.
  void FollowTarget(bool isAttacking, const AimAttackToken& aim);
  void ForceTarget(Healthable* target);
  void DisposeAndReset();

  static bool IsInvulnerable(const Healthable& enemy);

 private:
  bool HasVulnerableEnemy() const;
  Healthable* GetRandomTarget() const;

  Ref<Healthable> _target;
  Ref<SmoothRotation> _smoothRotation;
};

}  // namespace Game::inline Weapons
