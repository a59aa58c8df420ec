#pragma once

#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Reactor/IReactorBalanceService.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Tutorial/Lesson.hpp"

namespace Game::inline Tutorial {

// Three lessons. The way to the reactor comes in the lobby's chain, or after the milestone that unlocks it.
// Equipping and enhancing come whenever the reactor is opened while they are due.
class ReactorTutorialLogic final : public TutorialLogic, public IInitializable {
 public:
  // The way to the reactor.
  Task<bool> TutorialFlow() override;
  // Also ends the wait for the milestone's reward, and the sequence on the open panel.
  void Stop() override;
  void Initialize() override;

 private:
  class ReactorLesson;

  bool IsOpenPending() const { return !_passed->IsPassed(TutorialIDs::ReactorOpenTutor); }
  bool IsEquipPending() const;
  bool IsCraftPending() const;
  bool CanSummon() const { return _craftService->CanCraftForTokens(_balanceService->SummonX1()); }
  int TotalLevels() const;

  void OnMilestoneReached(const TowerMilestoneReward& reward);
  Task<> RunOpenAfterReward();

  void OnReactorShown();
  Task<> RunPanelFlow();
  Task<> EquipFlow();
  Task<> CraftEnhanceFlow();

  Inject<PassedTutorials> _passed;
  Inject<IReactorCollectionService> _collection;
  Inject<IReactorCraftService> _craftService;
  Inject<IReactorBalanceService> _balanceService;
  Inject<ITowerLevelingService> _towerLevelingService;
  Inject<ReactorPanelController> _panel;
  InGame<IGameUIHolder> _gameUIHolder;
  InGame<TowerLevelingPanelController> _trainPage;

  Task<> _milestoneTrigger, _panelFlow;
  int _lessonCount = 0;  // more than one while a later lesson takes over
  Connections _connections;
};

}  // namespace Game::inline Tutorial
