#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game::inline PlayerTower {

// A portal opens, closes and is gone.
class Portal final : public Component {
 public:
  Ref<ClipPlayer> _animation;  // set by the template

  // The one at the start of a level can be heard.
  void OpenPortal(bool isStart, IAudioService* audioService);

 private:
  Task<> Play(std::string clip);
};

}  // namespace Game::inline PlayerTower
