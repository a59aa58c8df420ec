#pragma once
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline SharedControls {

// On a tiled picture: lets it drift.
class ScrollingTextureUI final : public Component {
 public:
  Vec2 Speed{0.05f, 0.05f};  // pictures a second
  bool UseUnscaledTime = true;

 protected:
  void EveryFrame() override {
    auto& picture = Object().Get<UIPicture>();
    if (!picture.Shown()) return;
    const Clock& clock = World::Current().Clock();
    picture.Shift += Speed * picture.Shown()->box.Size() *
                     (UseUnscaledTime ? clock.UnscaledFrameSeconds() : clock.FrameSeconds());
  }
};

}  // namespace Game::inline SharedControls
