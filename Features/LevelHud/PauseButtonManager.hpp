#pragma once
#include "Scripts/Features/Panels/PausePanel/IPausePanelProvider.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/TimeScale/FocusPause.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline LevelHud {

// On the button of the road that pauses the run. A player who comes back from another window finds it
// pressed.
class PauseButtonManager final : public Component {
 protected:
  void Created() override {
    auto pause = [this] { Run(_pausePanelProvider->Show(), "Pausing the run"); };
    Object().Get<BaseButton>().OnClicked.Always(pause);
    _focusReturned = _focusPause->OnPlayGoesOn.Connect([this, pause] {
      if (_gameContextService->IsInGameplay()) pause();
    });
  }

 private:
  Inject<IPausePanelProvider> _pausePanelProvider;
  Inject<FocusPause> _focusPause;
  Inject<IGameContextService> _gameContextService;
  Connection _focusReturned;
};

}  // namespace Game::inline LevelHud
