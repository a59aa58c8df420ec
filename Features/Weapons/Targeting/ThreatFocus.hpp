#pragma once
#include <map>

#include "Features/Weapons/Targeting/ThreatDetector.hpp"

namespace Game::inline Weapons {

class Weapon;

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
