#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline PausePanels {

// Asks whether the player really wants to leave the run.
class ConfirmLeavePopUp final : public BaseWindow {
 public:
  Ref<BaseButton> cancelButton, confirmButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline PausePanels
