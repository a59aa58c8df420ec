/*
 * Shows the route as a strip of stage icons on a road that fills, with the last stage set apart on
 * the right. Build makes the fixed pictures and roots, which Initialize needs: it spawns the icons
 * from the level's stages and then sets road, positions, visibility and states for the current
 * stage. From the third stage on the strip slides left, and the last icon carries the number of
 * the next boss beyond the seen icons, or else of the end of the route.
 */
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline ProgressMap {
namespace {

constexpr float Step = 156.5f;  // from stage to stage
constexpr int SeenStages = 3;
constexpr int MinStageToMove = 2;
constexpr float FillSeconds = 5;

}  // namespace

// The road leads from the first stage that is seen to the last one of all.
void LevelProgressBaseUI::Build() {
  AddPicture(Object(), "stage-road").FillAs(PictureFill::Tile).FillX().Height(50);
  _fill = AddPicture(Object(), "stage-road-done").FillAs(PictureFill::FromLeft, 0).FillX().Height(50);

  UIPicture& gap = AddShade(Object(), Paint::Ink).CenterX(Step).Size({56, 50});
  gap.TakesHits = false;
  _gap = gap.Object();
  for (float x : {-16, 0, 16})
    AddShade(gap, Paint::Quiet).Center({x, 0}).Size({9, 9}).Turn(45).TakesHits = false;

  _root = AddBox(Object(), "stages").Object();
  _finalRoot = AddBox(Object(), "last stage").Object();
}

void LevelProgressBaseUI::Initialize(bool fillAtOnce) {
  std::vector<StageType> stages;
  for (auto& stage : _levelContext->CurrentLevelStages) stages.push_back(stage->stageConfig->StageType());
  // A route of one stage leaves nothing, and Spawn then hides the whole strip.
  if (!stages.empty()) stages.pop_back();  // the final stop
  Spawn(stages);

  int current = _levelProgressService->CurrentStageIndex();
  Fill(current, fillAtOnce);
  MoveElementsToStagePositions(current, false);
  InitializeAlpha(current, false);
  UpdateViews(current);
}

void LevelProgressBaseUI::Spawn(const std::vector<StageType>& stages) {
  _root->DestroyChildren();
  _finalRoot->DestroyChildren();
  _playableItems.clear();
  _lastItem = nullptr;
  Object().SetActive(!stages.empty());
  if (stages.empty()) return;

  for (size_t i = 0; i + 1 < stages.size(); ++i) {
    _playableItems.push_back(AddItem(*_root, stages[i], Step * float(i)));
    _playableItems.back()->SetStageNumber(int(i) + 1);
  }
  _lastItem = AddItem(*_finalRoot, stages.back(), Step * SeenStages);
  UpdateBossItem(0);
}

LevelProgressBaseUI::Item LevelProgressBaseUI::AddItem(UIParent parent, StageType type, float x) {
  return LevelProgressItem::Add(parent, type, _iconService->GetStageIcon(type), {x, 0});
}

void LevelProgressBaseUI::Fill(int stage, bool force) {
  // The strip slides in between, so the train stays at its second place until the last two.
  float part = stage == 0 ? 0 : 0.33f;
  // The later conditions win. With a PlayableCount of 4, stages 0 to 4 give 0, 0.33, 0.33, 0.66
  // and 1.
  if (stage + 1 == PlayableCount()) part = 0.66f;
  if (stage >= PlayableCount()) part = 1;
  // An older tween would go on changing the amount.
  KillTweens(*_fill);
  if (force || stage == 0)
    _fill->SetAmount(part);
  else
    TweenProperty(*_fill, &UIPicture::Amount, &UIPicture::SetAmount, part, FillSeconds);
}

void LevelProgressBaseUI::MoveElementsToStagePositions(int stage, bool smooth) {
  if (stage > 1) {
    int steps = std::max(std::min(MaxStageToMove(), stage) - 1, 0);
    // Counted from the start position, so a repeated call does not move the items twice. At stage
    // 3, where MaxStageToMove allows it, 2 steps shift them 313 to the left.
    for (const Item& item : _playableItems)
      item->MoveTo(item->StartPosition() - Vec2{float(steps) * Step, 0}, smooth);
    // The seen items then have the numbers stage to stage + 2, so the boss is looked for behind
    // them.
    UpdateBossItem(stage + 2);
  }
  _gap->SetActive(stage + 2 < PlayableCount());
}

// By the first boss behind the stage with this number, or else by the end of the route.
void LevelProgressBaseUI::UpdateBossItem(int afterNumber) {
  if (!_lastItem) return;
  auto boss = std::ranges::find_if(_playableItems, [&](const Item& item) {
    return item->StageType() == StageType::boss && item->StageNumber() > afterNumber;
  });
  _lastItem->SetStageNumber(boss != _playableItems.end() ? (*boss)->StageNumber() : PlayableCount() + 1);
}

void LevelProgressBaseUI::InitializeAlpha(int stage, bool smooth) {
  int first = 0;
  // Keeps the stage before the current one in view: stage 3 gives first = 2, unless MaxStageToMove
  // caps it, so items 2, 3 and 4 are seen. The same cap in MoveElementsToStagePositions keeps
  // shift and visibility together.
  if (stage >= MinStageToMove) first = std::max(std::min(stage, MaxStageToMove()) - 1, 0);
  for (int i = 0; i < PlayableCount(); ++i)
    _playableItems[size_t(i)]->SetAlpha(i >= first && i < first + SeenStages ? 1 : 0, smooth);
}

void LevelProgressBaseUI::UpdateViews(int newStage) {
  for (int i = 0; i < PlayableCount(); ++i) _playableItems[size_t(i)]->SetState(i < newStage, i == newStage);
  // The last item comes after the playable ones, so its index is PlayableCount.
  if (_lastItem) _lastItem->SetState(PlayableCount() < newStage, PlayableCount() == newStage);
}

}  // namespace Game::inline ProgressMap
