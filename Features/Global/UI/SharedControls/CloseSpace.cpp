/*
 * Clicks as soon as the area is pressed, not on release, provided that its button is interactable
 * at that moment.
 */
#include "Features/Global/UI/SharedControls/CloseSpace.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline SharedControls {

void CloseSpace::OnAwake() {
  Button = Object().Get<Engine::Button>();
  Object().Get<Touchable>().OnDown.Always([this](auto&) {
    if (Button->IsInteractable()) Click();
  });
}

CloseSpace& AddCloseSpace(UIParent window) {
  SceneObject& area = AddWideHitArea(window).Name("tap").Object();
  area.Add<UIGroup>();
  // OnAwake looks up this button, so it is added before CloseSpace.
  area.Add<Engine::Button>();
  return area.Add<CloseSpace>();
}

}  // namespace Game::inline SharedControls
