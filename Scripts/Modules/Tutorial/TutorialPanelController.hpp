#pragma once

#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Tutorial {

// One lesson's hold on a tutorial window. It gives the window back when it ends.
class BaseTutorialPanelController : public Living {
 public:
  // The close button was pressed, or another lesson has taken the window. The controller finishes by itself.
  Event<> CloseRequested;

  BaseTutorialPanelController(const BaseTutorialPanelController&) = delete;
  ~BaseTutorialPanelController() override { GiveBack(); }

  bool IsShown() const { return View(); }
  void HidePointer();

 protected:
  BaseTutorialPanelController(Container& services, ViewName viewName)
      : _services(services), _viewName(viewName) {}

  // Shows the window without the hand, and closes the lesson that had it.
  void Take();
  void GiveBack();
  // Nothing unless this controller owns it.
  TutorialPanel* View() const;

  Container& _services;

 private:
  void Close();

  const ViewName _viewName;
  Ref<TutorialPanel> _view;
  Connection _onClose;
};

// Drives the dim above all windows. Most lessons use it through a Lesson.
class OverlayTutorialPanelController final : public BaseTutorialPanelController {
 public:
  explicit OverlayTutorialPanelController(Container& services)
      : BaseTutorialPanelController(services, ViewName::OverlayTutorialPanel) {}

  // It blocks touches from then on, also without a dim.
  void Show(float dim = OverlayTutorialPanel::MenuDim);
  void FadeDim(float strength);
  void BlockRaycastState(bool state);
  // At the element's middle. The offset counts layout pixels, the rotation degrees.
  void PointAt(const UIRect& target, Vec2 offset = {}, std::optional<float> rotation = {});
  void Glow(const UIRect& target);
  void Finish() { GiveBack(); }

  // For the canvas of what is lifted.
  int HighlightSortingOrder() const { return View() ? View()->SortingOrder() + 1 : 1; }
  IWindowRegistry& Windows() const { return _services.Get<IWindowRegistry>(); }
};

// Drives the curtain of the first battle.
class TutorialPanelController final : public BaseTutorialPanelController {
 public:
  static constexpr float ShowDelay = 0.4f;  // seconds of game time

  explicit TutorialPanelController(Container& services)
      : BaseTutorialPanelController(services, ViewName::ScreenSpaceTutorialPanel) {}
  ~TutorialPanelController() override { BlockRaycastState(false); }

  Task<> Show(float delay = ShowDelay);
  void ShowImmediately() { Take(); }
  // Keeps touches from the road and the HUD, but not from pop-ups. It works without the curtain too.
  void BlockRaycastState(bool state);
  // The hand follows this place of the world, which is asked in each frame. It hides when there is none.
  void ShowPointer(TutorialPanel::Place worldPlace);
  void Finish();

 private:
  Ref<SceneObject> _touchBlock;
};

}  // namespace Game::inline Tutorial
