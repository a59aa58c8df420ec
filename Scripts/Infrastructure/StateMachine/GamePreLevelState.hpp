#pragma once
#include "Features/BoosterButton/EnergyGenerationService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/Global/UI/Toolbar/ToolbarUnlockAnimationController.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/ILevelAudioContext.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/Loading/ILevelLoadingService.hpp"
#include "Features/Levels/Loading/LobbyPictures.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Rewards/ILevelRewardService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Tutorial/ITutorialService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/Features/Panels/ContinueRoute/IContinueRoutePanelProvider.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/TouchHold.hpp"

namespace Game {

// The lobby: shows the next level until the player starts it. A newcomer finds himself on the road at once,
// and who left a run unfinished is asked whether to go on.
class GamePreLevelState final : public State {
 public:
  Task<> Enter() override;
  void Exit() override;

 private:
  void PlayAmbient();
  bool ShouldAutoStartFirstLevel();
  void InitializePreLevelPanel();
  void RefreshToolbar();
  void RefillEnergy();
  // They stay in memory until the lobby has faded out.
  Wait LoadPictures();
  Task<> ShowLobby();
  Task<> ShowPreLevelPopups();
  // START is wired after the pop-ups, so neither an error nor a cancelled wait in one may end their row.
  Task<> Outlast(Task<> popup);
  Task<> TryShowRateUs();
  Task<> PlayToolbarUnlocks();
  void StartToolbarUnlocks();
  void Subscribe();
  void UnSubscribe();

  Task<> StartLevel(bool isFirstLevelAutoStart);
  // The energy kit, and then how long the wait is if the start still can't be paid.
  Task<> OfferEnergy();
  Task<> TryRecreateHighlightedLevel(int highlighted);

  Task<> TryContinueRevivedRun();
  void HideStation();
  void ResumeRevivedRun();

  Inject<IExpService> _expService;
  Inject<IAudioService> _audioService;
  Inject<IViewService> _iViewService;
  Inject<IUIFactory> _uiFactory;
  Inject<Mirvex> _mirvex;
  Inject<ITutorialService> _tutorialService;
  Inject<PassedTutorials> _passedTutorials;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<ILevelFactory> _levelFactory;
  Inject<ILevelLoadingService> _levelLoadingService;
  Inject<ILevelRewardService> _levelRewardService;
  Inject<IReviveService> _reviveService;
  Inject<ICardsService> _cardsService;
  Inject<IEnergyService> _energyService;
  Inject<IShopService> _shopService;
  Inject<IShopOffersService> _shopOffersService;
  Inject<IDailyRewardsService> _dailyRewardsService;
  Inject<EnergyGenerationService> _energyGenerationService;
  Inject<IToolbarService> _toolbarService;
  Inject<ICommonProgress> _commonProgress;
  Inject<IBattleProgress> _battleProgress;
  Inject<ILevelAudioContext> _levelAudioContext;
  Inject<IGameContextService> _gameContextService;
  Inject<CameraFollowService> _cameraFollowService;
  Inject<ILocalizationService> _localizationService;
  Inject<LevelSequenceService> _levelSequenceService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<LevelScrollPanelController> _levelScrollPanelController;
  Inject<ILevelFinishProgressHandler> _levelFinishProgressHandler;
  Inject<IContinueRoutePanelProvider> _continueRoutePanelProvider;
  Inject<ToolbarUnlockAnimationController> _toolbarUnlockAnimation;
  Ref<KestrowPreLevelPanel> _preLevelPanel;
  Inject<LobbyPictures> _pictures;
  Task<> _place;  // of a level that isn't the lobby's: START is deaf while it is loaded
  CancelSource _toolbarUnlocks;
  Connection _onPageUnlocked, _onLobbyHidden;
};

}  // namespace Game
