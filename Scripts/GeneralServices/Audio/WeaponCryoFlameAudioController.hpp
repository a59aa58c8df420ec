#pragma once
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"

namespace Game::inline Sounds {

// One stream is heard for all cryo weapons that attack, and one end when the last of them stops. Each that is
// added is removed once.
class WeaponCryoFlameAudioController {
 public:
  void AddAttackingFlamethrower();
  void RemoveAttackingFlamethrower();
  void SetPaused(bool paused);

 private:
  Inject<Audio> _audio;
  Inject<ISoundConfigProvider> _catalogue;
  Inject<SfxPlayer> _sfx;
  int _activeAttackingWeaponsCount = 0;
  std::optional<SoundController> _loop;  // plays on unheard between two attacks
};

}  // namespace Game::inline Sounds
