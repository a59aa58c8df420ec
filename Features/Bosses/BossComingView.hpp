#pragma once

#include "Engine/UI/UIText.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Bosses {

// A red band that announces a boss. It sweeps in, stays a moment, goes by itself and takes no input.
class BossComingView : public BaseWindow {
 public:
  Ref<UIText> TitleText;

  void Build();
  void ShowAnimation();

 private:
  Ref<SceneObject> _band, _sign;
};

// The same for the swarm that comes before him.
class SwarmComingView final : public BossComingView {};

}  // namespace Game::inline Bosses
