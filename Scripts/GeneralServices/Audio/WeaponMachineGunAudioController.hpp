#pragma once
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"

namespace Game::inline Sounds {

// One row of shots is heard for all machine guns that attack. Each that is added is removed once.
class WeaponMachineGunAudioController {
 public:
  void AddAttackingMachineGuns();
  void RemoveAttackingMachineGuns();

 private:
  Task<> PlayShots();

  Inject<SfxPlayer> _sfx;
  int _activeAttackingMachineGuns = 0;
  Task<> _shots;
};

}  // namespace Game::inline Sounds
