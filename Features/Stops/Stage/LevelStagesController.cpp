/*
 * Walks the run through the level: StartStage looks up the stage at the current index, Enter makes
 * its controller and listens to it, and the controller's event leads to StageCompleted, which
 * exits the stage, moves the index on and calls StartStage again. An adaptive stage is first
 * turned into a real one, or skipped. The index lives in _levelProgressService and must be changed
 * before StartStage reads it.
 */
#include "Features/Stops/Stage/LevelStagesController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Battle/BossStageController.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Features/Stops/StageKinds.hpp"

namespace Game::inline Stops {
namespace {

constexpr float TimeToMoveMap = 4;  // seconds after the start of a stage

}  // namespace

// The index must lie within CurrentLevelStages, as at() throws beyond its end. instantBoss isn't
// passed on to an adaptive stop.
void LevelStagesController::StartStage(bool instantBoss) {
  std::shared_ptr<StageData> stageData =
      _levelContext->CurrentLevelStages.at(size_t(_levelProgressService->CurrentStageIndex()));
  if (stageData->stageConfig->StageType() == StageType::adaptiveStopPoint)
    Run(_adaptiveStart = StartAdaptiveStage(std::move(stageData)), "An adaptive stop");
  else
    Enter(std::move(stageData), instantBoss);
}

// The level keeps the adaptive record, so a run that is continued here decides anew.
Task<> LevelStagesController::StartAdaptiveStage(std::shared_ptr<StageData> adaptive) {
  if (auto stageData = co_await _adaptiveStageService->CreateAdaptiveStage(std::move(adaptive)))
    co_return Enter(std::move(stageData));
  // Nothing came of the adaptive stop, so it is passed over without a controller.
  _levelProgressService->SetNextStage();
  StartStage();
}

void LevelStagesController::Enter(std::shared_ptr<StageData> stageData, bool instantBoss) {
  int index = _levelProgressService->CurrentStageIndex();
  _stageData = stageData;
  _current = CreateStageController(stageData->stageConfig->StageType(), _container);
  if (!_current) return;
  if (auto* boss = dynamic_cast<BossStageController*>(_current.get())) {
    boss->InstantBossOnEnter = instantBoss;
    _audioService->PlayThemeMusic(MusicSoundType::Boss);
  } else if (_last && _last->StageType() == StageType::boss && _current->StageType() != StageType::final) {
    _audioService->PlayThemeMusic(MusicSoundType::Gameplay);
  }
  Run(_progressBar = UpdateProgressBarAsync(), "The map of the level");
  _levelProgressService->StartNewStage(*stageData);
  _analyticsService->LevelStageStarted(Tag(), index);
  _completed = _current->OnStageCompleted.Connect(this, &LevelStagesController::StageCompleted);
  // Comes last, so that a stage which is complete at once finds the connection made and its start
  // already reported.
  _current->Enter(std::move(stageData));
}

Task<> LevelStagesController::UpdateProgressBarAsync() {
  LevelProgressBaseUI& map = *_gameUIHolder->GamePanel->LevelProgressBaseUI;
  // Read before the wait. If stage 3 ends after 2 seconds, ExitFromStage must end this task, or 2
  // seconds later the map would go back to stage 3.
  int stage = _levelProgressService->CurrentStageIndex();
  map.Fill(stage);
  co_await Seconds(TimeToMoveMap);
  map.MoveElementsToStagePositions(stage, true);
  map.InitializeAlpha(stage, true);
  map.UpdateViews(stage);
}

void LevelStagesController::StageCompleted() {
  // Taken first, because ExitFromStage empties _current.
  enum StageType type = _current->StageType();
  _analyticsService->LevelStageCompleted(Tag(), _levelProgressService->CurrentStageIndex());
  _levelProgressService->CompleteStage(type);
  if (_adsService) _adsService->StopRewardLoading();
  ExitFromStage();
  // Leaves before SetNextStage, since no stage follows the final stop.
  if (type == StageType::final) return OnAllStagesCompleted();
  Run(_adBreakService->TryShow(), "An ad break");
  _levelProgressService->SetNextStage();
  StartStage();
}

void LevelStagesController::ExitFromStage() {
  if (!_current) return;
  _completed.Disconnect();
  _progressBar.End();
  if (_last) _last->CleanUp();
  // Keeps two generations: when stage 5 ends, the things of stage 4 are cleaned up and those of
  // stage 5 stay. The move also keeps the controller alive while its own event is still running.
  _last = std::move(_current);
  _last->Exit();
}

void LevelStagesController::ExitAndCleanUp() {
  // Ended first, or a stage that is still being decided could enter after the clean-up.
  _adaptiveStart.End();
  ExitFromStage();
  if (_last) _last->CleanUp();
  _last.reset();
}

void LevelStagesController::OnPlayerDied() {
  _adBreakService->Reset();
  if (_current) _current->OnPlayerDied();
}
void LevelStagesController::OnPlayerDeathPending() {
  if (_current) _current->OnPlayerDeathPending();
}
void LevelStagesController::OnPlayerRevived() {
  if (_current) _current->OnPlayerRevived();
}

// With ten stages and the train at index 4, the indices 5 to 9 pass and the rest are ignored.
void LevelStagesController::ForcePassToStage(int stageIndex) {
  if (!_current || _current->StageType() == StageType::final || _deathPending->IsDeathPending()) return;
  if (stageIndex <= _levelProgressService->CurrentStageIndex()) return;
  if (stageIndex > _levelProgressService->LastStageIndex()) return;
  ExitAndCleanUp();
  _towerHolder->Tower->Mover->Stop();  // a boss comes to where it is now
  // The drive that was cut short doesn't get to reset this itself.
  if (_passengerEmotionService) _passengerEmotionService->SetTowerMoveState(false);
  _cardsShowFlow->Clear();
  _cardChoice->End();
  // _stageData outlives the exit, so it still names the stage just left.
  if (_stageData->stageStopObject) _stageData->stageStopObject->Object().SetActive(false);
  _levelProgressService->ChangeStageIndex(stageIndex);
  StartStage(true);
}

std::string_view LevelStagesController::Tag() const { return _levelContext->Location->DisplayName; }

void LevelStagesController::ForcePassToNextStage() {
  ForcePassToStage(_levelProgressService->CurrentStageIndex() + 1);
}

void LevelStagesController::ForcePassToBoss() {
  // Searches from the end, so the last boss of the route is chosen. If he is running or already
  // passed, ForcePassToStage does nothing.
  for (int i = _levelProgressService->LastStageIndex(); i >= 0; --i)
    if (_levelContext->CurrentLevelStages[size_t(i)]->stageConfig->StageType() == StageType::boss)
      return ForcePassToStage(i);
}

// What runs after the jump decides: a boss, even one who was there before, is killed in place.
Task<> LevelStagesController::ForcePassToBossKill() {
  ForcePassToBoss();
  if (auto* boss = dynamic_cast<BossStageController*>(_current.get()))
    co_await boss->ForceKillBoss();
  else
    ForcePassToStage(_levelProgressService->LastStageIndex());
}

}  // namespace Game::inline Stops
