#pragma once
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Cards {

// The train's attack, defence and health beside a choice.
class IPlayerStatsPanelController {
 public:
  virtual ~IPlayerStatsPanelController() = default;

  virtual void SetPlayerStats(bool visible) = 0;  // when a choice opens and closes
  virtual void Refresh() = 0;
};

class PlayerStatsPanelController final : public IPlayerStatsPanelController {
 public:
  void SetPlayerStats(bool) override {}  // the window stays hidden
  void Refresh() override { _viewService->GetView<PlayerStatsPanel>(ViewName::PlayerStatsPanel)->Refresh(); }

 private:
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline Cards
