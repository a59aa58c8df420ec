#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline SharedControls {

// Lets prizes pop into view, with a sound and a few sparks each, also while the game is paused.
class GameRewardsShowAnimHandler final {
 public:
  // All children of an object, one after another. Over when the last is there.
  Wait Play(SceneObject& root);
  Wait PlayItem(SceneObject& item, float delay = 0);
  // Only the sound and the sparks.
  void Sparkle(SceneObject& item);

 private:
  Inject<IAudioService> _audioService;
  Inject<IEffectsService> _effectsService;
};

}  // namespace Game::inline SharedControls
