#pragma once
#include "Engine/UI/UIText.hpp"
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline LevelHud {

// One passenger on board. The bright picture grows over the faded one while the ability gets ready.
class PassengersAbilityItem final : public BaseButton {
 public:
  Ref<UIPicture> fadePreview, preview;
  Ref<UIPicture> frame;  // around one that is always ready

  void SetPicture(std::string_view icon);
  void SetProgress(float progress) { preview->SetAmount(progress); }
};

// Tells what a passenger can do, and hides by itself.
class PassengerAbilityBubble final : public BaseUIItem {
 public:
  Ref<SceneObject> root;
  Ref<HeroLookImageView> lookView;
  Ref<UIText> description;
  PassengerType lastPassengerType = PassengerType::none;

  void Build();
  Wait ShowAsync() override;
  Wait HideAsync() override;
  // Stands over this element and points at it, as far as the screen allows.
  void PointAt(const UIRect& element);

 private:
  Task<> HideLater();

  Ref<UIRect> _pointer;
  Task<> _hiding;
};

// A row of all passengers on board, at the lower edge of the screen.
class PassengersAbilityPanel final : public BaseUIItem {
 public:
  Ref<PassengerAbilityBubble> bubble;
  Ref<SceneObject> groupRoot;  // holds the items

  void Build();
  PassengersAbilityItem& AddItem(std::string_view icon);
};

}  // namespace Game::inline LevelHud
