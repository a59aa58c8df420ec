#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Cards {

// The banner over the battle when hits begin to count several times. It goes by itself.
class MultPanel final : public BaseWindow {
 public:
  void Build();
  void ShowMultEffect(int mult);

 private:
  Ref<SceneObject> _banner;
  Ref<Graphic> _glowImage;
  Ref<UIText> _multText;
};

}  // namespace Game::inline Cards
