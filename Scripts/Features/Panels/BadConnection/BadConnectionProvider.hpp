#pragma once
#include "Scripts/Features/Panels/BadConnection/BadConnectionPanel.hpp"
#include "Scripts/Features/Panels/BadConnection/IBadConnectionProvider.hpp"
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Panels {

// Several may need the message at a time: they share the panel, and each tap on its button is for all.
class BadConnectionProvider final : public IBadConnectionProvider {
 public:
  Task<> ShowBadConnection() override;
  Task<> WaitForConnection() override;

 private:
  BadConnectionPanel& Panel();
  bool IsOtherPopupOpened(const BadConnectionPanel& panel) const;

  Inject<IViewService> _viewService;
  Inject<IWindowRegistry> _windowRegistry;
  Inject<NetworkConnectionService> _network;
};

}  // namespace Game::inline Panels
