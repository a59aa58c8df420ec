#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game {

// What the player sees until there is a game to show.
class LoadingScreenComponent final : public BaseWindow {
 public:
  static Ref<LoadingScreenComponent> Instance;

  void Build();
  void SelfDestroy();

 protected:
  void OnAwake() override;
};

}  // namespace Game
