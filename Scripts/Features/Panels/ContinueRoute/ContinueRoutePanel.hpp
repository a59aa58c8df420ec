/*
 * Gives a question window its two buttons, public so that whoever shows it can set what they do.
 */
#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Panels {

class ContinueRoutePanel final : public BaseWindow {
 public:
  Ref<BaseButton> cancelButton, continueButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Panels
