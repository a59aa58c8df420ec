/*
 * Keeps a list of card data, in which entry i is level i + 1, and one highlighted level number
 * that arrows, swipes and the way back all change. Initialize recounts the saved stages, rebuilds
 * the list and binds the view only if it is a new one, so the highlight survives a return to the
 * same view. Changes made here go through SetPage to the carousel, while swipes come in through
 * OnSelectionChanged; both end in RefreshActionButtons. In a looping sequence EnsureLevelAvailable
 * lengthens the list ahead of the player.
 */
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Levels {
namespace {

constexpr float ScrollSeconds = 0.4f, NewLevelSeconds = 0.7f;

}  // namespace

LevelScrollPanelView& LevelScrollPanelController::View() const {
  return *_gameplayHolderService->PreLevelPanel->LevelScrollPanelView;
}

void LevelScrollPanelController::Initialize() {
  RecountPassedStages();
  LevelScrollPanelView& view = View();
  view.scrollView->SetItemRequestHandler([this](int index) { EnsureLevelAvailable(index + 1); });
  BuildList(InitialDataCount());
  // The list comes first, because BindView jumps to the player's level and needs its card to be
  // there.
  if (_boundView != &view) BindView(view);
}

// The save counts stages from level 1 on, in the routes as they were when it was written.
void LevelScrollPanelController::RecountPassedStages() {
  if (!_levelSequenceService->HasLoop()) return;
  // One more than the listed stages, the same step that CreatePreviewData takes from level to
  // level. The two must agree, as isCompleted compares the passed stages with those steps.
  auto stagesOf = [this](int level) { return int(_levelSequenceService->GetStages(level).size()) + 1; };
  int passed = 0;
  for (int level = 1; level < ActualLevel(); ++level) passed += stagesOf(level);
  _generalProgressService->RecountPassedStages(passed, stagesOf(ActualLevel()));
}

void LevelScrollPanelController::BindView(LevelScrollPanelView& view) {
  _boundView = view;
  _highlightedLevelShowNumber = ActualLevel();
  view.backToActualButton->OnClicked.Set([this] { SetActualLevel(); });
  view.leftButton->OnClicked.Set([this] { LeftClicked(); });
  view.rightButton->OnClicked.Set([this] { RightClicked(); });
  view.scrollView->OnSelectionChanged.Set([this](int index) { OnSelectionChanged(index); });
  EnsureLevelAvailable(_highlightedLevelShowNumber + 1);
  SetPage(0);
}

void LevelScrollPanelController::SetLockLevels(bool lock) {
  // The new value is stored even without a bound view; the next Initialize then builds from it.
  // With one, the list is rebuilt at its present length, since isOpened is fixed when an entry is
  // made.
  if (std::exchange(_lockLevels, lock) == lock || !_boundView) return;
  BuildList(int(_levelPreviewData.size()));
  RefreshActionButtons();
}

Task<> LevelScrollPanelController::CheckIfNewLevelAnim() {
  // The test is against the highlight, so the carousel also returns from a level the player merely
  // browsed to.
  if (_highlightedLevelShowNumber == ActualLevel()) co_return;
  _highlightedLevelShowNumber = ActualLevel();
  SetPage(NewLevelSeconds);
  co_await RealSeconds(NewLevelSeconds);
}

// ---- the list

LevelPreviewItemData LevelScrollPanelController::CreatePreviewData(int levelShowNumber,
                                                                   int& levelStartStage) {
  const LocationConfig& location = _levelSequenceService->GetLocation(levelShowNumber);
  int count = int(_levelSequenceService->GetStages(levelShowNumber).size());
  std::string name = _localizationService->Localize(location.NameLocalizationKey, location.DisplayName);

  LevelPreviewItemData data{.preview = location.LevelPreview(), .zombiePreview = location.ZombiePreview};
  data.levelName = FillText("{0}. {1}", levelShowNumber, name);
  data.stagesCount = count;
  // With 5 stages from offset 6 and a furthest stage of 9 the result is 3; it stays at 5 past
  // stage 11 and at 0 before 6. Completion needs more than 6 + 5 passed stages, so 12, which takes
  // in the final stop.
  data.bestResult = std::clamp(_generalProgressService->MaxReachedLogicalStage() - levelStartStage, 0, count);
  data.isCompleted = _generalProgressService->PassedStagesPersistent() > levelStartStage + count;
  data.bestResultText =
      data.isCompleted ? _localizationService->Localize(Localization::Levels::COMPLETED)
                       : FillText(_localizationService->Localize(Localization::Levels::LONGEST_ROUTE_FORMAT),
                                  data.bestResult, count);
  data.isOpened = !_lockLevels || ActualLevel() >= levelShowNumber;
  levelStartStage += count + 1;  // the final stop isn't in the list of stages
  return data;
}

void LevelScrollPanelController::BuildList(int count) {
  _levelPreviewData.clear();
  _nextLevelStartStage = 0;
  for (int level = 1; level <= count; ++level)
    _levelPreviewData.push_back(CreatePreviewData(level, _nextLevelStartStage));
  View().scrollView->UpdateData(_levelPreviewData);
}

int LevelScrollPanelController::InitialDataCount() {
  int designs = _levelSequenceService->LevelDesignsCount();
  if (!_levelSequenceService->HasLoop()) return designs;
  // The old length counts too, so a level highlighted far ahead on the last visit keeps its card.
  // With 10 designs, a loop of 4, level 9 and 18 old entries, the list gets 18.
  return std::max({designs, int(_levelPreviewData.size()),
                   ActualLevel() + _levelSequenceService->LoopLevelDesignsCount()});
}

// A sequence that repeats grows by a whole round at a time.
void LevelScrollPanelController::EnsureLevelAvailable(int levelShowNumber) {
  int count = int(_levelPreviewData.size());
  if (!_levelSequenceService->HasLoop() || count >= levelShowNumber) return;
  // With 10 entries and a loop of 4, a request for level 11 gives 14 entries, one for level 20
  // gives 20. The new ones go on from _nextLevelStartStage, so the old ones needn't be counted
  // again.
  int wanted = std::max(levelShowNumber, count + _levelSequenceService->LoopLevelDesignsCount());
  for (int level = count + 1; level <= wanted; ++level)
    _levelPreviewData.push_back(CreatePreviewData(level, _nextLevelStartStage));
  View().scrollView->UpdateData(_levelPreviewData);
}

// ---- the highlight

void LevelScrollPanelController::OnSelectionChanged(int index) {
  _highlightedLevelShowNumber = index + 1;
  EnsureLevelAvailable(index + 2);
  RefreshActionButtons();
}

void LevelScrollPanelController::LeftClicked() {
  _highlightedLevelShowNumber = std::max(_highlightedLevelShowNumber - 1, 1);
  SetPage(ScrollSeconds);
}

void LevelScrollPanelController::RightClicked() {
  EnsureLevelAvailable(_highlightedLevelShowNumber + 1);
  // Without a loop the list didn't grow, so the highlight stops at the last level.
  _highlightedLevelShowNumber = std::min(_highlightedLevelShowNumber + 1, int(_levelPreviewData.size()));
  SetPage(ScrollSeconds);
}

void LevelScrollPanelController::SetActualLevel() {
  _highlightedLevelShowNumber = ActualLevel();
  SetPage(ScrollSeconds);
}

void LevelScrollPanelController::SetPage(float seconds) {
  int index = _highlightedLevelShowNumber - 1;
  if (seconds > 0)
    View().scrollView->ScrollTo(index, seconds);
  else
    View().scrollView->JumpTo(index);
  RefreshActionButtons();
}

void LevelScrollPanelController::RefreshActionButtons() {
  int highlighted = _highlightedLevelShowNumber, actual = ActualLevel();
  View().leftButton->Object().SetActive(highlighted > 1);
  View().rightButton->Object().SetActive(highlighted < int(_levelPreviewData.size()));
  // If the player's own level is 5, level 3 offers the way back to the right. Level 7 offers it to
  // the left, but only while levels are locked.
  View().ShowBackButton(highlighted < actual || (_lockLevels && highlighted > actual), highlighted < actual);

  StartButton& start = *_gameplayHolderService->PreLevelPanel->StartButton;
  bool canStart = !_lockLevels || highlighted == actual;
  start.Object().SetActive(canStart);
  if (!canStart) return;
  if (_energyService) start.SetEnergyCost(_energyService->StartCost());
  PumpAnim::Pump(start.Object(), PumpData::Smooth, false);
}

}  // namespace Game::inline Levels
