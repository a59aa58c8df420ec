#pragma once
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// Keeps its element on a seat of the train, wherever the camera goes.
class PassengerSlotFrame final : public Component {
 public:
  explicit PassengerSlotFrame(SceneObject& seat, float below = 0) : _seat(seat), _below(below) {}

 protected:
  void LateFrame() override;

 private:
  Ref<SceneObject> _seat;
  const float _below;  // layout pixels
};

// Somebody on the train who could get off.
class ChosenItem final : public BaseButton {
 public:
  Ref<UIPicture> back;
  Ref<PassengerPortrait> lookView;

  // Special passengers sit in the frame of their rarity.
  void SetBack(PassengerType type, const RarityColorConfig* colors, std::string_view defaultBack);
  void ResetView();  // shows nobody
};

// The train is full: the player picks who makes room for somebody new, or nobody.
class PassengerChoicePanelView final : public LocalizedWindow {
 public:
  static constexpr std::string_view defaultPassengerBack = "card-common";

  Ref<BaseButton> skipButton;
  Ref<SceneObject> chosenItemsRoot;
  std::vector<Ref<ChosenItem>> chosenItems;
  Ref<UIPicture> newPassengerBack;
  Ref<PassengerPortrait> newPassenger;

  void Build();
  ChosenItem& AddItem(SceneObject& seat);  // lies over it
  void ClearItems();
};

}  // namespace Game::inline Passengers
