/*
 * Runs two battle steps, aiming by tap and then firing a booster. TutorialFlow decides from the
 * passed marks and the level's progress what is due, and RunStep repeats a step that a covered
 * road has cut short. The steps keep their changes to the battle in locals, so a return and a
 * cancelled wait clean up alike. Their waits hang on the token of _level or on a lesson's token
 * made from it, which is how Stop() ends the flow.
 */
#include "Features/Tutorial/FirstBattleTutorialLogic.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/PlayerAttackInputArea.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Tutorial {
namespace {

constexpr int TutorialLevelNumber = 1, TutorialStageIndex = 0;
constexpr int BoosterStageIndex = BoostersPanelController::FirstGameRevealStageIndex;
constexpr float EnemyOnScreenViewportMargin = 0.08f;  // of the picture's width

// Seconds of game time.
constexpr float TapTutorialDelay = 1, BoosterTutorialDelay = 0.5f;
constexpr float EnemyOnScreenTimeout = 10;  // the tap step has no close button yet while it waits
constexpr float BoosterKillEnemiesTimeout = 1;

// The end is fixed at the call, in game time. The wait does not tell which of the two ended it, so
// callers look at the condition again. The function is copied into the wait, but what it refers to
// must live until the wait is over.
Wait UntilOrSeconds(std::function<bool()> condition, float seconds) {
  const Clock& clock = World::Current().Clock();
  return Until([condition, &clock, end = clock.GameTime() + seconds] {
    return condition() || clock.GameTime() >= end;
  });
}

// Targets of other types are left out. The pointers are raw, so use them at once or put them in a
// Ref before waiting.
std::vector<MovableEnemy*> LivingEnemies(const EnemyStageController& stage) {
  std::vector<MovableEnemy*> living;
  for (const Ref<Healthable>& target : stage.GetAllEnemiesList())
    if (auto* enemy = dynamic_cast<MovableEnemy*>(target.Get()); enemy && enemy->IsAlive())
      living.push_back(enemy);
  return living;
}

}  // namespace

// Gives false if nothing was due or the booster step is written off unseen. A step that was begun
// and broken off still gives true.
Task<bool> FirstBattleTutorialLogic::TutorialFlow() {
  // The tap step is bound to its level, stage and an enemy stage here. For the booster only the
  // mark is asked, as its moment is awaited later.
  const bool isTapDue =
      !IsTapAimDisabled() && !_passed->IsPassed(TutorialIDs::FirstBattleTap) && IsTutorialLevel() &&
      _levelProgressService->CurrentStageIndex() == TutorialStageIndex && CurrentEnemyStage();
  const bool isBoosterDue = !_passed->IsPassed(TutorialIDs::FirstBattleBooster);
  if (!isTapDue && !isBoosterDue) co_return false;

  // Stop() may have cancelled the source in an earlier run, and the waits of this one need a live
  // token.
  _level.Renew();
  const CancelToken level = _level.Token();
  // The steps give back what they hold while the scene's services are still there.
  Connection onSceneEnd = Container::Game()->OnEnd.Connect([this] { Stop(); });

  if (isTapDue) {
    // Marked before the step runs, so a player who closes it is not taught again.
    _passed->MarkPassed(TutorialIDs::FirstBattleTap);
    auto step = [&](EnemyStageController& stage) { return TapTutorial(stage, level); };
    // Completed() takes in a cancellation, so the booster step can follow a closed tap step.
    // Whether the level itself was cancelled is asked next.
    co_await RunStep(step, level).Completed();
  }
  if (!isBoosterDue || level.IsCancelled()) co_return true;

  // Three cases: without the reactor the card lesson comes first and the button step after it;
  // with the reactor on the tutorial level the button step follows directly; with it on another
  // level the step is marked and dropped.
  if (!_runBoosters->IsReactorEnabled()) {
    co_await _boosterCardTutorial->Run(level);
  } else if (!IsTutorialLevel()) {
    _passed->MarkPassed(TutorialIDs::FirstBattleBooster);
    co_return false;
  }
  co_await BoosterButtonTutorialFlow(level).Completed();
  co_return true;
}

bool FirstBattleTutorialLogic::IsTutorialLevel() const {
  return _generalProgressService->LevelShowNumber() == TutorialLevelNumber;
}

// Null when the current stage is of another type, so callers test the result.
EnemyStageController* FirstBattleTutorialLogic::CurrentEnemyStage() const {
  return dynamic_cast<EnemyStageController*>(_levelStagesController->CurrentStageController());
}

MovableEnemy* FirstBattleTutorialLogic::FindEnemyOnScreen(const EnemyStageController& stage,
                                                          std::optional<EnemyBalanceType> kind) const {
  // For a view from -5 to 5 the margin is 10 * 0.08 = 0.8, so an enemy must stand between -4.2 and
  // 4.2.
  const float left = _cameraService->MinWorldXPos(), right = _cameraService->MaxWorldXPos();
  const float margin = (right - left) * EnemyOnScreenViewportMargin;
  for (MovableEnemy* enemy : LivingEnemies(stage)) {
    // An enemy without a config matches no kind, but is accepted when no kind is asked for.
    if (kind && (!enemy->enemyConfig || enemy->enemyConfig->EnemyType != *kind)) continue;
    const Vec3 place = enemy->Object().Position();
    if (place.x > left + margin && place.x < right - margin &&
        std::abs(place.y - _cameraService->CurrentPos().y) < _cameraService->MaxWorldYPos())
      return enemy;
  }
  return nullptr;
}

Task<> FirstBattleTutorialLogic::RunStep(std::function<Task<>(EnemyStageController&)> step,
                                         CancelToken level) {
  // Taken once, so that a repeat stays with this battle and does not slip into the next stage.
  const Ref<EnemyStageController> stage = CurrentEnemyStage();
  // The step runs inside the condition. The loop goes round if the step was cancelled, the level
  // was not, and the road is covered. After the close button the road is free, so the loop ends; a
  // step that returns by itself, even early, counts as done.
  while (stage && stage->State() != EnemyStageState::finished && !co_await step(*stage).Completed() &&
         !level.IsCancelled() && BattleLesson::IsRoadCovered())
    co_await Until([] { return !BattleLesson::IsRoadCovered(); }).With(level);
}

// ---- aiming

Task<> FirstBattleTutorialLogic::TapTutorial(EnemyStageController& firstStage, CancelToken level) {
  // The order of the locals is needed: the curtain calls the panel when it ends, so the lesson
  // must outlive it. The train gets its weapons back after time runs normally again.
  BattleLesson lesson(firstStage, level);
  MutedTrain muted(firstStage);
  const Ref<EnemyStageController>& stage = lesson.Stage;
  auto enemyOnScreen = [&] { return stage ? FindEnemyOnScreen(*stage) : nullptr; };

  co_await Until([&] { return stage && stage->State() == EnemyStageState::battle; }).With(lesson.Token());
  co_await Seconds(TapTutorialDelay).With(lesson.Token());
  co_await UntilOrSeconds(enemyOnScreen, EnemyOnScreenTimeout).With(lesson.Token());
  Ref<MovableEnemy> target = enemyOnScreen();
  // The wait above may have run out of time, so the screen was searched once more. Returning here
  // is a normal end, and RunStep does not try again.
  if (!target) co_return;

  co_await lesson.Panel.Show().With(lesson.Token());
  LiftedControl area(_gameUIHolder->GamePanel->PlayerAttackInputArea->Object());
  if (!area.IsLifted()) co_return;
  BattleCurtain curtain(lesson.Panel);

  // One pass for each enemy shown. If it dies before the player has aimed, its sorting is given
  // back and the next pass looks for another; with none on screen the step ends.
  while (stage && !_tapAimService->Target()) {
    if (!target || !target->IsAlive()) target = enemyOnScreen();
    if (!target) break;
    RaisedEnemies raised(*stage, {target.Get()});
    // The pointer holds its own Ref, so it stays with this pass's enemy when target is reassigned,
    // and shows no place once that enemy is gone.
    lesson.Panel.ShowPointer([target]() -> std::optional<Vec2> {
      if (!target) return std::nullopt;
      return target->DamageColliderComponent().DamageableTransform().Position().XY();
    });
    co_await Until([&] {
      return !target || !target->IsAlive() || _tapAimService->Target();
    }).With(lesson.Token());
  }
}

// ---- the booster

Task<> FirstBattleTutorialLogic::BoosterButtonTutorialFlow(CancelToken level) {
  // The card lesson may have ended through a cancelled level, and then nothing may be marked as
  // passed.
  if (level.IsCancelled()) co_return;
  Ref<BaseButton> button = co_await WaitForReadyBoosterButton(level);
  // Marked even if no button came, so a missed moment is not made up for later. A cancelled wait
  // ends the task above this line and leaves the step open.
  _passed->MarkPassed(TutorialIDs::FirstBattleBooster);
  if (!button || !CurrentEnemyStage()) co_return;
  // LiftedControl would add a missing component by itself; here its absence counts as an error in
  // the button's setup.
  if (!button->Object().Find<UITutorialComponent>()) {
    Log::Gameplay::Error("Booster slot button has no UITutorialComponent, booster tutorial skipped");
    co_return;
  }
  auto step = [&](EnemyStageController& stage) { return BoosterButtonTutorial(stage, button, level); };
  co_await RunStep(step, level);
}

Task<Ref<BaseButton>> FirstBattleTutorialLogic::WaitForReadyBoosterButton(CancelToken level) {
  bool isUsedByPlayer = false;
  Connection onUsed = _boostersPanelController->OnBoosterActivated.Connect([&] { isUsedByPlayer = true; });
  // With the reactor the step expires once the stage index has passed the reveal stage. Without
  // it, only a booster fired by the player ends the wait.
  auto isTooLate = [&] {
    if (!_runBoosters->IsReactorEnabled()) return isUsedByPlayer;
    return _levelProgressService->CurrentStageIndex() > BoosterRevealStageIndex();
  };

  while (!isTooLate()) {
    if (IsBoosterRevealMoment()) {
      co_await Seconds(BoosterTutorialDelay).With(level);
      // Can be called again in a later pass, when the button was not ready or the road was
      // covered.
      _boostersPanelController->RevealFirstGameIntro();
      co_await NextFrame().With(level);
      // A window or the fall of the last enemy would end the step before it is seen.
      BaseButton* button = _boostersPanelController->TryGetReadyButton();
      if (button && !BattleLesson::IsRoadCovered() && CurrentEnemyStage() &&
          !LivingEnemies(*CurrentEnemyStage()).empty())
        co_return button;
    }
    co_await NextFrame().With(level);
  }
  co_return nullptr;
}

int FirstBattleTutorialLogic::BoosterRevealStageIndex() const {
  // Without tap aiming there is no aiming step to wait for, so the booster moves up to the first
  // step's stage.
  return IsTapAimDisabled() ? TutorialStageIndex : BoosterStageIndex;
}

bool FirstBattleTutorialLogic::IsBoosterRevealMoment() const {
  const EnemyStageController* stage = CurrentEnemyStage();
  if (!stage || stage->State() != EnemyStageState::battle) return false;
  const int index = _levelProgressService->CurrentStageIndex();
  if (_runBoosters->IsReactorEnabled())
    return index == BoosterRevealStageIndex() && FindEnemyOnScreen(*stage);

  // Without the reactor a booster slot must exist. On the tutorial level nothing happens before
  // BoosterStageIndex, at that stage a ShooterBow must be on screen, and later any enemy will do,
  // as on other levels.
  if (_runBoosters->Slots().empty()) return false;
  if (index > BoosterStageIndex || !IsTutorialLevel()) return FindEnemyOnScreen(*stage);
  return index == BoosterStageIndex && FindEnemyOnScreen(*stage, EnemyBalanceType::ShooterBow);
}

Task<> FirstBattleTutorialLogic::BoosterButtonTutorial(EnemyStageController& stage, Ref<BaseButton> button,
                                                       CancelToken level) {
  const int enemyCount = int(LivingEnemies(stage).size());
  if (!button || !button->IsVisibleAndInteractable() || enemyCount == 0) co_return;
  BattleLesson lesson(stage, level);
  IWeaponsRuntimeController& weapons = *_weaponsRuntimeController;
  weapons.TutorialPauseAttack(true);
  // Declared outside the block below, so the weapons stay paused until the booster has had its
  // moment, and also resume on an early return.
  ScopeGuard resume([&] { weapons.TutorialPauseAttack(false); });

  {
    PumpAnim::Pump(button->Object(), PumpData::Smooth);
    // The block ends the lift, the sorting and the curtain together, so the booster works at
    // normal speed.
    LiftedControl lifted(button->Object());
    if (!lifted.IsLifted()) co_return;
    RaisedEnemies raised(stage, stage.GetAllEnemiesList());
    lesson.Panel.ShowImmediately();
    BattleCurtain curtain(lesson.Panel);

    bool boosterClicked = false;
    Connection onClick = button->OnClicked.Connect([&] { boosterClicked = true; });
    // A button that vanishes or can no longer be pressed ends the wait too, since the click could
    // not come any more.
    co_await Until([&] {
      return boosterClicked || !button || !button->IsVisibleAndInteractable();
    }).With(lesson.Token());
  }

  // The booster alone does its work for a moment.
  lesson.Panel.BlockRaycastState(true);
  auto areKilled = [&] { return !lesson.Stage || lesson.Stage->KilledCount() >= enemyCount; };
  // Completed() keeps a window opened in this last moment from cancelling the step, which RunStep
  // would otherwise begin anew.
  co_await UntilOrSeconds(areKilled, BoosterKillEnemiesTimeout).With(lesson.Token()).Completed();
}

}  // namespace Game::inline Tutorial
