#pragma once

#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/IBoostersPanelController.hpp"
#include "Features/RunBoosters/BoosterCardTutorial.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Tutorial/BattleLesson.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Scripts/Modules/Tutorial/Lesson.hpp"

namespace Game::inline Tutorial {

// Teaches to aim in the first battle, and later in the level to fire a booster. A step that is cancelled ends
// at its wait, and its locals undo what it has changed.
class FirstBattleTutorialLogic final : public TutorialLogic {
 public:
  Task<bool> TutorialFlow() override;
  void Stop() override { _level.Cancel(); }

 private:
  bool IsTapAimDisabled() const { return _abTestService->IsEnabled(AbFeature::NoTapAim); }
  bool IsTutorialLevel() const;
  EnemyStageController* CurrentEnemyStage() const;
  // The first living one that stands well inside the phone picture.
  MovableEnemy* FindEnemyOnScreen(const EnemyStageController& stage,
                                  std::optional<EnemyBalanceType> kind = {}) const;

  // In the present battle. A step that a pause or a window has cancelled begins anew when the road is free.
  Task<> RunStep(std::function<Task<>(EnemyStageController&)> step, CancelToken level);
  Task<> TapTutorial(EnemyStageController& stage, CancelToken level);

  Task<> BoosterButtonTutorialFlow(CancelToken level);
  // Nothing when the moment for the step has gone by.
  Task<Ref<BaseButton>> WaitForReadyBoosterButton(CancelToken level);
  bool IsBoosterRevealMoment() const;
  int BoosterRevealStageIndex() const;
  Task<> BoosterButtonTutorial(EnemyStageController& stage, Ref<BaseButton> button, CancelToken level);

  Inject<PassedTutorials> _passed;
  Inject<IAbTestService> _abTestService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<ICameraService> _cameraService;
  Inject<IRunBoostersService> _runBoosters;
  Inject<IBoostersPanelController> _boostersPanelController;
  Inject<BoosterCardTutorial> _boosterCardTutorial;
  InGame<ILevelStagesController> _levelStagesController;
  InGame<ILevelProgressService> _levelProgressService;
  InGame<IWeaponsRuntimeController> _weaponsRuntimeController;
  InGame<IGameUIHolder> _gameUIHolder;
  InGame<TapAimService> _tapAimService;

  CancelSource _level;
};

}  // namespace Game::inline Tutorial
