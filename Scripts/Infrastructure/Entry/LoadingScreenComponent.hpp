#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game {

// What the player sees until there is a game to show.
class LoadingScreenComponent final : public BaseWindow {
 public:
  static Ref<LoadingScreenComponent> Instance;

  void Build();
  // Before that there is nothing to see.
  Wait Loaded() const { return All(_pictures.Loaded(), _interface.Loaded()); }
  void SelfDestroy();

 protected:
  void OnAwake() override;

 private:
  PictureGroup _pictures{"boot"}, _interface{"interface"};
};

}  // namespace Game
