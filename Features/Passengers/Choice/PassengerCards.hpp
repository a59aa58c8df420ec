#pragma once
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Passengers {

// Somebody who waits at a station. 312 x 456.
class SocialPassengerCard final : public BaseButton {
 public:
  Ref<PassengerPortrait> lookView;
  Ref<UIText> nicknameText, dmgText;
  Ref<SceneObject> stats;          // the line with the damage
  Ref<SceneObject> pickedObject;   // gets on
  Ref<SceneObject> replaceObject;  // somebody must get off first

  static SocialPassengerCard& Add(UIParent parent);
};

// An ability to choose, as wide as its parent.
class PassengerAbilityCardView final : public BaseButton {
 public:
  Ref<UIText> nameText, descText;
  Ref<UIPicture> preview;

  static PassengerAbilityCardView& Add(UIParent parent);
};

}  // namespace Game::inline Passengers
