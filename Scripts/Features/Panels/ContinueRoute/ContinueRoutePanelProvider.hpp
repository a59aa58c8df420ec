#pragma once
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

class ContinueRoutePanel final : public BaseWindow {
 public:
  Ref<BaseButton> cancelButton, continueButton;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

class ContinueRoutePanelProvider final : public IContinueRoutePanelProvider {
 public:
  Task<bool> Show() override;

 private:
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline Panels
