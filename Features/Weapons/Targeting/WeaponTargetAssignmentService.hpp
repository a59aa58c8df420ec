/*
 * Holds the state of the periodic retargeting: the time since the last round, the feature switch
 * and the working lists inside ThreatFocus, which are reused from round to round.
 */
#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Weapons/Targeting/IWeaponTargetAssignmentService.hpp"
#include "Features/Weapons/Targeting/ThreatFocus.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Weapons {

class WeaponTargetAssignmentService final : public IWeaponTargetAssignmentService {
 public:
  void StartAttackFlow() override;
  void Tick(const Targets& enemies) override;

 private:
  static constexpr float TickInterval = 0.2f;  // seconds

  std::vector<Weapon*> CollectRetargetableWeapons() const;

  Inject<ITowerHolder> _towerHolder;
  Inject<IAbTestService> _abTestService;
  ThreatFocus _threatFocus;
  float _sinceTick = TickInterval;
  // Read once in StartAttackFlow, so it stays the same until the next call of that.
  bool _isThreatTargetingEnabled = false;
};

}  // namespace Game::inline Weapons
