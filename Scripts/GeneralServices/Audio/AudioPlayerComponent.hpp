#pragma once
#include "Engine/Scene/Component.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game {

// Lets a template play sounds at the events of its controls and clips.
class AudioPlayerComponent final : public Component {
 public:
  void PlaySound(SoundType sound) { _audioService->PlaySound(sound); }

 private:
  Inject<IAudioService> _audioService;
};

}  // namespace Game
