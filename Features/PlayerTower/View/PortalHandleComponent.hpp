#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game {
inline namespace Passengers {
class MainPlayerOnTower;
}

inline namespace PlayerTower {

class Portal;

// Opens portals around the train, one at a time.
class PortalHandleComponent final : public Component {
 public:
  Ref<class MainPlayerOnTower> MainPlayerOnTower;  // the hero, while he is on board

  void LevelStartPortal();   // above the train
  void OpenPortalAndJump();  // before it, at the end

 private:
  void Open(bool isStart, Vec2 offset, float angle);

  Inject<IAudioService> _audioService;
  Ref<Portal> _currentPortal;
};

}  // namespace PlayerTower
}  // namespace Game
