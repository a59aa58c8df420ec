#pragma once
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline PausePanels {

// On the button of the road that pauses the run.
class PauseButtonManager final : public Component {
 protected:
  void Created() override {
    Object().Get<BaseButton>().OnClicked.Always(
        [this] { Run(_pausePanelProvider->Show(), "Pausing the run"); });
  }

 private:
  Inject<IPausePanelProvider> _pausePanelProvider;
};

}  // namespace Game::inline PausePanels
