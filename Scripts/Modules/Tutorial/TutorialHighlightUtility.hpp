#pragma once

#include "Scripts/Modules/Tutorial/TutorialPanelController.hpp"

namespace Game::inline Tutorial {

enum class TutorialStepResult {
  Completed = 0,
  Unavailable = 1,  // the button can't be pressed, or a click had no effect
  Failed = 2,       // there is no button, or it can't be lifted
  Cancelled = 3,
};

// Says how a lesson shows a control. A control without one is lifted whole and pointed at.
class UITutorialComponent final : public Component {
 public:
  std::vector<Ref<SceneObject>> tutorialObjects;  // a lesson may show them while it highlights the control
  Ref<UIRect> tutorialPosition;                   // the hand points here, turned as this is
  Ref<SceneObject> tutorialParent;                // is lifted in the control's place

  // Lifts the object to that order. False when it has a canvas already.
  bool SetNewCanvas(SceneObject& object, int order);
  void DestroyTutorialCanvas();

 private:
  Ref<Canvas> _addedCanvas;
};

struct TutorialStep {
  Ref<BaseButton> Button;
  std::function<bool()> Condition;    // the step is done; without one, a click is enough
  std::function<bool()> IsAvailable;  // beyond the button's own state
  Ref<UIRect> Target;                 // what is lifted, if not the button
  Vec2 PointerOffset;                 // layout pixels
  std::optional<float> PointerRotation;
};

struct TutorialHighlightUtility {
  static constexpr double ActionCompletionTimeout = 5;  // real seconds from the last click

  // Scrolls one button into sight, lifts it above the dim and points at it until the step is over. However
  // the step ends, all that is undone. The panel is the caller's to show and to finish.
  static Task<TutorialStepResult> Highlight(OverlayTutorialPanelController& panel, TutorialStep step,
                                            CancelToken token);
  static Task<TutorialStepResult> HighlightClick(OverlayTutorialPanelController& panel,
                                                 Ref<BaseButton> button, CancelToken token,
                                                 std::function<bool()> isAvailable = {}) {
    return Highlight(panel, {.Button = button, .IsAvailable = std::move(isAvailable)}, std::move(token));
  }
};

}  // namespace Game::inline Tutorial
