#pragma once
#include "Features/Stops/Revive/IRevivePanelController.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Stops {

class RevivePanel;

class RevivePanelController final : public IRevivePanelController, public Living {
 public:
  Task<bool> ShowRevivePopUp() override;

 private:
  void HidePanel(RevivePanel& panel);

  Inject<IViewService> _viewService;
  Inject<IAdsService> _adsService;
};

}  // namespace Game::inline Stops
