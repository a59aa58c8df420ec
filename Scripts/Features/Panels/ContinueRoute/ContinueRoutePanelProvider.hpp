#pragma once
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

class ContinueRoutePanelProvider final : public IContinueRoutePanelProvider {
 public:
  Task<bool> Show() override;

 private:
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline Panels
