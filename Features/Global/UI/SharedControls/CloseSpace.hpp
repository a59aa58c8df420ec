#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline SharedControls {

// An area that clicks when it is pressed, without sound or motion.
class CloseSpace final : public BaseButton {
 protected:
  void OnAwake() override;
  void ClickSound() override {}
  void ClickVibration() override {}
};
// Over all that the window shows.
CloseSpace& AddCloseSpace(UIParent window);

}  // namespace Game::inline SharedControls
