/*
 * Ties the result panel to the services it draws on: progress and level for the texts, run rewards
 * for the items, audio for the sound of a defeat. The panel itself is fetched in each Show and not
 * kept here.
 */
#pragma once
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/SkillsPopUp/ISkillsPopUpController.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/Features/Panels/LevelResult/LevelResultPanel.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Panels {

class LevelResultPanelController final : public ILevelResultPanelProvider {
 public:
  // No default for slowly here: it stands in the interface, so only calls through that may leave
  // it out.
  Task<> Show(bool isWon, bool slowly) override;

 private:
  void FillResult(LevelResultPanel& panel, bool isWon);

  Inject<IViewService> _viewService;
  Inject<ISkillsPopUpController> _skillsPopUpController;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILocalizationService> _localizationService;
  Inject<ILevelContext> _levelContext;
  Inject<LevelRunRewardsService> _runRewards;
  // Turns what _runRewards holds at the time of Show into the items of the panel.
  Inject<GameRewardsFactory> _rewardsFactory;
  Inject<IAudioService> _audio;
};

}  // namespace Game::inline Panels
