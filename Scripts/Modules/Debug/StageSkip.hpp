#pragma once
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/GameModes/IGameModesService.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Debug/DebugWidgets.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline DebugTools {

// Jumps along the route: only during a run of the classic game, and one at a time.
class ForcePassLevelHandler {
 public:
  bool IsClassicGame() const;
  bool IsRunActive() const;

  void InvokePass();  // to the boss and past him
  void InvokePassToBoss();
  void InvokePassToNextStage();
  void InvokePassToStage(int stageIndex);

 private:
  bool CanJump() const { return IsRunActive() && _killing.IsOver(); }

  Inject<MainStateMachine> _mainStateMachine;
  Inject<IGameModesService> _gameModesService;
  InGame<ILevelStagesController> _stages;
  Task<> _killing;
};

// Knows the stages of the running route, and notices when another one begins.
class StageSkipView : public Component {
 protected:
  void EveryFrame() override;
  void Enabled() override { _shown.reset(), EveryFrame(); }
  virtual void Refresh() = 0;

  // Empty outside a run.
  const std::vector<std::string>& StageNames() const { return _shown->names; }
  int CurrentIndex() const { return _shown->index; }
  bool CanJump() const { return CurrentIndex() + 1 < int(StageNames().size()); }

  Inject<ForcePassLevelHandler> _handler;

 private:
  struct Route {
    std::vector<std::string> names;  // "3. boss"
    int index = 0;
    bool operator==(const Route&) const = default;
  };
  Route ReadRoute() const;

  InGame<ILevelContext> _levelContext;
  InGame<ILevelProgressService> _levelProgressService;
  std::optional<Route> _shown;
};

// The route's stages as buttons, on a column of a debug page.
class DebugStageSkipTool final : public StageSkipView {
 protected:
  void Created() override;
  void LateFrame() override;
  void Refresh() override;

 private:
  void JumpTo(int stageIndex);

  Inject<IInGameDebugService> _debug;
  Ref<UIText> _statusText;
  Ref<ToolButton> _nextButton, _pinToggle;
  Ref<UIRect> _rowsGrid;
  std::vector<Ref<ToolButton>> _rows;
};

// Floats over the game while it is pinned, and remembers where it was dragged to.
class DebugStageSkipButton final : public StageSkipView {
 protected:
  void Created() override;
  void LateFrame() override;
  void Refresh() override;

 private:
  Bounds ParentArea() const { return Object().Get<UIRect>().Parent()->Area(); }
  void MoveTo(Vec2 place);

  Inject<Preferences> _preferences;
  Ref<ToolButton> _button;
  Vec2 _dragStart;
};

}  // namespace Game::inline DebugTools
