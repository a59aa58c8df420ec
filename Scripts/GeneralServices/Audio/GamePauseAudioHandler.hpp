#pragma once
#include "Scripts/GeneralServices/Audio/WeaponCryoFlameAudioController.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

namespace Game::inline Sounds {

// Looping effects stand still while the game is paused, and so do those that still wait for their moment,
// such as a boss's blow. Music and what ends by itself go on.
class GamePauseAudioHandler {
 public:
  void Initialize();

 private:
  void OnPause(bool paused);

  Inject<SfxPlayer> _sfx;
  Inject<WeaponCryoFlameAudioController> _cryoFlame;
  Inject<TimeScaleService> _timeScale;
  std::vector<SoundController*> _pausedByGamePause;
  Container& _container = *Container::Current();
  Connection _onPause, _onEnd;
};

}  // namespace Game::inline Sounds
