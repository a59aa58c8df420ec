#pragma once
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Sounds {

// Tells the audio service which open windows muffle the music. Each counts once, however often it is shown.
class WindowSoundMuffler {
 public:
  WindowSoundMuffler();

 private:
  void OnShown(const OpenedWindow& opened);
  void OnHidden(const OpenedWindow& opened);

  Inject<IAudioService> _audio;
  Inject<IWindowRegistry> _registry;
  std::vector<Ref<BaseWindow>> _muffling;
  Connection _onShown, _onHidden;
};

}  // namespace Game::inline Sounds
