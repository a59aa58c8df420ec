#pragma once
#include "Features/Stops/Revive/IRevivePanelController.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Stops {

class RevivePanelController final : public IRevivePanelController, public Living {
 public:
  Task<bool> ShowRevivePopUp() override;

 private:
  // The player has paid: his train is whole, also if the program ends before the window has gone.
  void SaveRevived();

  Inject<IViewService> _viewService;
  Inject<IBattleProgress> _battleProgress;
};

}  // namespace Game::inline Stops
