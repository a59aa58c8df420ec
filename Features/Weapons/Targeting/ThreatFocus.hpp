#pragma once
#include <map>

#include "Features/Weapons/Targeting/ThreatDetector.hpp"

namespace Game::inline Weapons {

class Weapon;

struct BossWeakPointFocus {
  // Moves the guns that shoot at a boss to his weak point, if that opens without a tap.
  static void Apply(const std::vector<Weapon*>& weapons, const Targets& enemies);
};

// Spreads guns over threats: on each as many as kill it within a second, the most urgent first.
class ThreatFocus {
 public:
  void Assign(const std::vector<Weapon*>& weapons, const Targets& enemies, float frontX);

 private:
  void CountAssignedDps(const std::vector<Weapon*>& weapons);
  Weapon* TakeFastestToTurn(const Healthable& target);

  std::vector<Threat> _threats;  // the most urgent first
  std::vector<Weapon*> _freeWeapons;
  std::map<const Healthable*, float> _assignedDps;
};

}  // namespace Game::inline Weapons
