#pragma once
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

// Somebody on the train who could get off. It lies over his seat, wherever that is seen.
class ChosenItem final : public BaseButton {
 public:
  Ref<UIPicture> back;
  Ref<PassengerPortrait> lookView;
  Ref<SceneObject> seat;

  // Special passengers sit in the frame of their rarity.
  void SetBack(PassengerType type, const RarityColorConfig* colors, std::string_view defaultBack);
  void ResetView();  // shows nobody

 protected:
  void LateFrame() override;
};

// The train is full: the player picks who makes room for somebody new, or nobody.
class PassengerChoicePanelView final : public BaseWindow {
 public:
  static constexpr std::string_view defaultPassengerBack = "card-common";

  Ref<BaseButton> skipButton;
  Ref<SceneObject> chosenItemsRoot;
  std::vector<Ref<ChosenItem>> chosenItems;
  Ref<UIPicture> newPassengerBack;
  Ref<PassengerPortrait> newPassenger;

  void Build();
  ChosenItem& AddItem();
  void ClearItems();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
