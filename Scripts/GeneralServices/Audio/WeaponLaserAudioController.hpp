#pragma once
#include "Scripts/GeneralServices/Audio/AliveMobsLoopAudioController.hpp"

namespace Game::inline Sounds {

// One beam is heard for all lasers that attack. Each that is added is removed once.
class WeaponLaserAudioController {
 public:
  void AddAttackingWeapon() { _loops->AddSoundType(WeaponSoundType::LaserAttack, MixerType::Weapons); }
  void RemoveAttackingWeapon() { _loops->RemoveSoundType(WeaponSoundType::LaserAttack); }

 private:
  Inject<AliveMobsLoopAudioController> _loops;
};

}  // namespace Game::inline Sounds
