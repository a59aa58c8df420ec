/*
 * Holds what the walk from stage to stage has to remember: the running controller, the one before
 * it, the link to the running one's event, and the tasks that must end with them. _current and
 * _last own their controllers, and an exit moves the one into the other. The tasks are members so
 * that leaving a stage can end them.
 */
#pragma once
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Features/Stops/AdBreak/IAdBreakService.hpp"
#include "Features/Stops/Depot/AdaptiveStageService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Stops {

class LevelStagesController final : public ILevelStagesController {
 public:
  // Still owned here; the pointer is good until the controller is dropped from _last.
  StageController* CurrentStageController() const override { return _current.get(); }
  void StartStage() override { StartStage(false); }
  void ExitAndCleanUp() override;

  void OnPlayerDied() override;
  void OnPlayerDeathPending() override;
  void OnPlayerRevived() override;

  void ForcePassToStage(int stageIndex) override;
  void ForcePassToNextStage() override;
  void ForcePassToBoss() override;
  Task<> ForcePassToBossKill() override;

 private:
  Task<> StartAdaptiveStage(std::shared_ptr<StageData> adaptive);
  // The public StartStage passes false; ForcePassToStage passes true.
  void StartStage(bool instantBoss);
  void Enter(std::shared_ptr<StageData> stageData, bool instantBoss = false);
  void StageCompleted();
  // The map follows when the train has nearly come.
  Task<> UpdateProgressBarAsync();
  void ExitFromStage();
  std::string_view Tag() const;  // of the level, for analytics

  // Taken when this object is made, and later handed to CreateStageController for the controllers.
  Container& _container = *Container::Current();
  // Empty before the first stage, after an exit and while an adaptive stop is being decided.
  std::unique_ptr<StageController> _current;
  std::unique_ptr<StageController> _last;  // its things are still in the scene
  // To the event of _current; cut before the controller moves to _last.
  Connection _completed;
  std::shared_ptr<StageData> _stageData;  // of the current stage
  Task<> _progressBar, _adaptiveStart;

  Inject<AdaptiveStageService> _adaptiveStageService;
  Inject<IAdBreakService> _adBreakService;
  Inject<ICardsRuntimeShowFlow> _cardsShowFlow;
  Inject<ICardChoicePanelController> _cardChoice;
  Inject<IPlayerDeathPendingService> _deathPending;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ITowerHolder> _towerHolder;
  // May be empty, as may _adsService below, so check before use.
  InjectIfBound<IPassengerEmotionService> _passengerEmotionService;
  Inject<IAudioService> _audioService;
  Inject<IAnalyticsService> _analyticsService;
  InjectIfBound<IAdsService> _adsService;
};

}  // namespace Game::inline Stops
