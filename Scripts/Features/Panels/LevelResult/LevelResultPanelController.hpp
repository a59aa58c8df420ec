#pragma once
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Levels/ILevelContext.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

class LevelResultPanelController final : public ILevelResultPanelProvider {
 public:
  Task<> Show(bool isWon) override;

 private:
  void FillResult(LevelResultPanel& panel, bool isWon);
  void FillRewards(LevelResultPanel& panel);

  Inject<IViewService> _viewService;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILocalizationService> _localizationService;
  Inject<ILevelContext> _levelContext;
  Inject<LevelRunRewardsService> _runRewards;
  Inject<IPlayerWeaponPartBalanceService> _weaponParts;
  Inject<IIconService> _iconService;
};

}  // namespace Game::inline Panels
