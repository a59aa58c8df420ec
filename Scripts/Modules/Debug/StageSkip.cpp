#include "Scripts/Modules/Debug/StageSkip.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/GeneralServices/Debugging/DataUtility.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"

namespace Game::inline DebugTools {
namespace {

constexpr int StageColumns = 3;
constexpr float StageHeight = 84, StageGap = 8;  // layout pixels
constexpr Vec2 FloatingButtonSize{420, 96};
constexpr float NoSavedPosition = -1;

}  // namespace

bool ForcePassLevelHandler::IsClassicGame() const {
  return dynamic_cast<ClassicGameState*>(_mainStateMachine->ActiveState()) != nullptr;
}

bool ForcePassLevelHandler::IsRunActive() const {
  const GameStateMachine* game = IsClassicGame() ? _gameModesService->GameStateMachine() : nullptr;
  return game && dynamic_cast<GameLoopState*>(game->ActiveState());
}

void ForcePassLevelHandler::InvokePass() {
  if (CanJump()) Run(_killing = _stages->ForcePassToBossKill(), "The jump past the boss");
}

void ForcePassLevelHandler::InvokePassToBoss() {
  if (CanJump()) _stages->ForcePassToBoss();
}

void ForcePassLevelHandler::InvokePassToNextStage() {
  if (CanJump()) _stages->ForcePassToNextStage();
}

void ForcePassLevelHandler::InvokePassToStage(int stageIndex) {
  if (CanJump()) _stages->ForcePassToStage(stageIndex);
}

// ---- what shows the route. The views outlive the services that announce stages, so they look in each frame.

StageSkipView::Route StageSkipView::ReadRoute() const {
  if (!_handler->IsRunActive()) return {};
  Route route{.index = _levelProgressService->CurrentStageIndex()};
  for (const auto& stage : _levelContext->CurrentLevelStages) {
    const StageType type = stage->stageConfig ? stage->stageConfig->StageType() : StageType::none;
    route.names.push_back(fmt::format("{}. {}", route.names.size() + 1, EnumName(type)));
  }
  return size_t(route.index) < route.names.size() ? route : Route();
}

void StageSkipView::EveryFrame() {
  Route route = ReadRoute();
  if (_shown == route) return;
  _shown = std::move(route);
  Refresh();
}

void DebugStageSkipTool::Created() {
  _statusText = AddToolNote(Object(), "", Paint::Cream);
  UIRect& row = AddToolRow(Object());
  _nextButton = AddToolButton(row, "", [this] { JumpTo(CurrentIndex() + 1); }, ButtonKind::Confirm);
  _pinToggle = AddToolTile(row, "Pin", [this] {
    _debug->SetStageSkipButtonPinned(!_pinToggle->IsOn());
    Refresh();
  });
  _pinToggle->Width(180);
  _rowsGrid = AddGrid(Object(), {.spacing = StageGap, .align = {0, 1}, .columns = StageColumns}).FillX();
}

// The stages share the width of the rows above them.
void DebugStageSkipTool::LateFrame() {
  auto& grid = _rowsGrid->Object().Get<Layout>();
  LayoutRule rule = grid.Rule();
  const float width = (_rowsGrid->Size().x - StageGap * (StageColumns - 1)) / StageColumns;
  if (rule.cell == Vec2{width, StageHeight}) return;
  rule.cell = {width, StageHeight};
  grid.SetRule(rule);
}

void DebugStageSkipTool::Refresh() {
  const std::vector<std::string>& names = StageNames();
  const size_t current = size_t(CurrentIndex());
  _statusText->SetText(names.empty() ? "Stage skip works only during a run"
                                     : fmt::format("Current: {} (stages: {})", names[current], names.size()));
  _nextButton->SetAvailable(CanJump());
  _nextButton->SetText(CanJump() ? "Next stage: " + names[current + 1] : "Next stage");
  _pinToggle->SetOn(_debug->IsStageSkipButtonPinned());
  for (int i = int(_rows.size()); i < int(names.size()); ++i) {
    _rows.push_back(AddToolTile(*_rowsGrid, "", [this, i] { JumpTo(i); }));
    TextStyle style = ToolText.Sized(28);
    style.wrap = true, style.lineHeight = 1.05f;
    _rows.back()->Label->SetStyle(style);
  }
  for (size_t i = 0; i < _rows.size(); ++i) {
    _rows[i]->Object().SetActive(i < names.size());
    if (i >= names.size()) continue;
    _rows[i]->SetText(i == current ? names[i] + " (current)" : names[i]);
    _rows[i]->SetOn(i == current);
    _rows[i]->SetAvailable(i > current);
    if (i == current) _rows[i]->Label->Tint.a = 1;
  }
}

void DebugStageSkipTool::JumpTo(int stageIndex) {
  _debug->HideDebug();
  _handler->InvokePassToStage(stageIndex);
}

void DebugStageSkipButton::Created() {
  Object().Get<UIRect>().Size(FloatingButtonSize).Right(24).Top(560);
  _button = AddToolButton(Object(), "", [this] { _handler->InvokePassToNextStage(); }, ButtonKind::Confirm);
  const Vec2 saved{DataUtility::Get(*_preferences, DebugConst::StageSkipButtonX, NoSavedPosition),
                   DataUtility::Get(*_preferences, DebugConst::StageSkipButtonY, NoSavedPosition)};
  if (saved.x >= 0 && saved.y >= 0) MoveTo(ParentArea().min + ParentArea().Size() * saved);

  auto& touch = Object().Add<Touchable>();
  touch.OnBeginDrag.Always([this](auto&) { _dragStart = Object().LocalPosition().XY(); });
  touch.OnDrag.Always([this](const PointerEvent& event) { MoveTo(_dragStart + event.fromStart); });
  touch.OnEndDrag.Always([this](auto&) {
    const Vec2 place = Object().LocalPosition().XY() - ParentArea().min, room = ParentArea().Size();
    DataUtility::Save(*_preferences, place.x / room.x, DebugConst::StageSkipButtonX);
    DataUtility::Save(*_preferences, place.y / room.y, DebugConst::StageSkipButtonY);
  });
}

// The window may have become smaller.
void DebugStageSkipButton::LateFrame() { MoveTo(Object().LocalPosition().XY()); }

void DebugStageSkipButton::MoveTo(Vec2 place) {
  const Vec2 least = ParentArea().min + FloatingButtonSize / 2,
             most = ParentArea().max - FloatingButtonSize / 2;
  Object().SetLocalPosition({std::clamp(place.x, least.x, most.x), std::clamp(place.y, least.y, most.y)});
}

void DebugStageSkipButton::Refresh() {
  _button->Object().SetActive(!StageNames().empty());
  _button->SetAvailable(CanJump());
  _button->SetText(CanJump() ? "Next: " + StageNames()[size_t(CurrentIndex()) + 1] : "Last stage");
}

}  // namespace Game::inline DebugTools
