/*
 * Registers the services of the stops in two groups. Install takes the panels, selectors and flows
 * that are bound apart from the game scene, InstallGameScene those that work on the running level.
 * A class named alone is bound as itself; the types after it are the interfaces it is bound under
 * as well.
 */
#include "Features/Stops/Stage/StagesInstaller.hpp"

#include "Features/GrabMachine/GrabMachineService.hpp"
#include "Features/Stops/Abandoned/AbandonedPlacePanel.hpp"
#include "Features/Stops/AdBreak/AdBreakService.hpp"
#include "Features/Stops/FlipCoin/FlipCoinStageController.hpp"
#include "Features/Stops/FortuneWheel/FortuneWheelRewards.hpp"
#include "Features/Stops/GrabMachine/GrabMachineStageController.hpp"
#include "Features/Stops/NewsStand/NewsStandStageController.hpp"
#include "Features/Stops/Passengers/AskToJoinPanel.hpp"
#include "Features/Stops/Passengers/SocialPassengerChoicePaneController.hpp"
#include "Features/Stops/SlotMachine/SlotMachineStageController.hpp"
#include "Features/Stops/Stage/LevelStagesController.hpp"
#include "Features/Stops/Stage/StageCompletedFlow.hpp"
#include "Features/Stops/Stage/StagesFactory.hpp"
#include "Features/Stops/Stage/StopFactory.hpp"
#include "Features/Stops/StopPrizes.hpp"

namespace Game::inline Stops {

void StagesInstaller::Install(Container& container) {
  // Bound outside the game scene although it works with the level's services, which it therefore
  // holds as InGame and not as Inject.
  container.Bind<StageCompletedFlow>();
  container.Bind<StopPrompt>();
  container.Bind<FlipCoinPanelController>();
  container.Bind<SlotMachinePanelController>();
  container.Bind<NewsStandGamePanelController>();
  container.Bind<GrabMachineRewardsService>();
  container.Bind<GrabMachineService, IGrabMachineService>();
  container.Bind<GrabMachineGamePanelController>();
  container.Bind<FortuneWheelWinnerSelector>();
  container.Bind<AbandonedChestLuckSelector>();
}

void StagesInstaller::InstallGameScene(Container& container) {
  // Needs AdaptiveStageService and IAdBreakService, which are bound further down in this same
  // group.
  container.Bind<LevelStagesController, ILevelStagesController>();
  container.Bind<StopStagesViewConfig>();
  container.Bind<StopFactory, IStopFactory>();
  // Draws on StopStagesViewConfig and IStopFactory from the lines above; its boss and tower
  // factories have to be bound elsewhere.
  container.Bind<StagesFactory, IStagesFactory>();
  container.Bind<AdaptiveStageService>();
  // Bound under two interfaces: LevelStagesController asks for it as IAdBreakService, and as
  // IRunListener it is one of the listeners of the run.
  container.Bind<AdBreakService, IAdBreakService, IRunListener>();
  container.Bind<StopPrizes>();
  container.Bind<FortuneWheelRewardFactory>();
  container.Bind<AbandonedPlacePanelController>();
  container.Bind<AskToJoinPanelController>();
  container.Bind<PassengerChangeController>();
  container.Bind<SocialPassengerChoicePaneController>();
}

}  // namespace Game::inline Stops
