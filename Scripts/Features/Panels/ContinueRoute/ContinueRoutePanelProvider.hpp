/*
 * Pairs the window that asks about an interrupted run with the provider that shows it and returns
 * the answer.
 */
#pragma once
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Panels {

class ContinueRoutePanel final : public LocalizedWindow {
 public:
  // Set by Build; the provider then gives them their clicks.
  Ref<BaseButton> cancelButton, continueButton;

  void Build();
};

class ContinueRoutePanelProvider final : public IContinueRoutePanelProvider {
 public:
  Task<bool> Show() override;

 private:
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline Panels
