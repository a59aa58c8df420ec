/*
 * Carries out one tutorial step: it raises a control above the dim with glow and hand, then waits
 * until the step is done, the control is unavailable or the token is cancelled. Highlight lets
 * fades end, scrolls the target into sight, checks that it can be tapped, lifts it and then looks
 * again frame by frame. ScrollRest and Lift undo their work in their destructors, so each way out
 * of the coroutine restores the controls, first the lift and then the scrolling.
 */
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/UI/ScrollView.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/UITools.hpp"

namespace Game::inline Tutorial {
namespace {

constexpr double LongestFadeIn = 1;                         // real seconds
constexpr float FromEdge = TutorialHand::BrightRadius + 2;  // of the target to the fingertip, layout pixels

double RealTime() { return World::Current().Clock().UnscaledTime(); }

// Where the fingertip stands, from the target's middle in layout pixels. In the lower right corner the hand
// leaves words and price readable; near an edge of the screen it takes the corner away from that.
Vec2 PlaceOn(const UIRect& target, Vec2 offset) {
  const ScreenFit& fit = ScreenFit::Current();
  const Vec2 half = target.Size() / 2, middle = target.AreaInWindow().Center();
  // How far the fingertip may go from the middle. FromEdge is 47, so a target of 200 by 80 gives
  // 53 and 0: the hand stands 53 to the right at middle height.
  const Vec2 reach{std::max(half.x - FromEdge, 0.0f), std::max(half.y - FromEdge, 0.0f)};
  const Bounds screen = fit.WorldArea();
  // Sizes are in layout pixels and the screen's area isn't, hence the scale. The ring at its
  // largest has to fit, or the hand changes sides.
  const bool isAtRight = middle.x + (reach.x + TutorialHand::RingRadius) * fit.Scale() > screen.max.x;
  const bool isLow = middle.y - (reach.y + TutorialHand::RingRadius) * fit.Scale() < screen.min.y;
  const Vec2 place = reach * Vec2{isAtRight ? -1.0f : 1.0f, isLow ? 1.0f : -1.0f} + offset;
  // A large offset can't push the fingertip out of the target's reach.
  return {std::clamp(place.x, -reach.x, reach.x), std::clamp(place.y, -reach.y, reach.y)};
}

// Climbs from the button through its parents. An item that is shown while its group isn't
// interactable yet counts as fading in.
bool IsFadingIn(const BaseButton& button) {
  for (const SceneObject* object = &button.Object(); object; object = object->Parent())
    if (auto* item = object->Find<BaseUIItem>();
        item && item->IsShown() && !object->Get<UIGroup>().Interactable)
      return true;
  return false;
}

// Whether another window would take a tap on the button, if the button weren't lifted.
bool IsCovered(const BaseButton& button, const IWindowRegistry& windows) {
  Vec2 middle = button.ButtonRect().AreaInWindow().Center();
  for (const OpenedWindow& opened : windows.OpenedWindows()) {
    const SceneObject& window = opened.Window->Object();
    // Skips the tutorial's own panel, the window that holds the button and those behind it.
    if (window.Find<TutorialPanel>() || button.Object().IsBelow(window) ||
        UITools::IsBehind(window, button.Object()))
      continue;
    // A graphic covers the button if it takes hits at the button's middle and its group blocks
    // them. One that overlaps just an edge doesn't count.
    for (const Graphic* graphic : window.FindAllBelow<Graphic>())
      if (graphic->TakesHits && graphic->Rect().Contains(middle) &&
          UIGroup::Over(graphic->Object()).blocksHits)
        return true;
  }
  return false;
}

// A lifted canvas isn't clipped, so its scroll view shows the control whole and then rests.
class ScrollRest {
 public:
  explicit ScrollRest(const UIRect* target) {
    ScrollView* list = target ? target->Object().FindInParents<ScrollView>() : nullptr;
    if (!list) return;
    list->ScrollIntoSight(*target);
    list->StopMotion();
    // A list that was disabled before isn't remembered, so the destructor won't enable it.
    if (!list->IsEnabled()) return;
    _list = list;
    list->SetEnabled(false);
  }
  ScrollRest(const ScrollRest&) = delete;
  ~ScrollRest() {
    if (_list) _list->SetEnabled(true);
  }

 private:
  Ref<ScrollView> _list;
};

// Holds a control above the dim, with glow and hand.
class Lift {
 public:
  Lift(OverlayTutorialPanelController& panel, UIRect& target, const TutorialStep& step) : _panel(panel) {
    SceneObject& object = target.Object();
    _component = object.Find<UITutorialComponent>();
    // Just a component added here may be removed later; one that was there keeps its settings for
    // the next lift.
    _hasAddedComponent = !_component;
    if (!_component) _component = object.Add<UITutorialComponent>();
    _isLifted = _component->SetNewCanvas(object, panel.HighlightSortingOrder());
    // Without a canvas there is no glow or hand, and the destructor leaves the object's existing
    // canvas alone.
    if (!_isLifted) return;

    panel.Glow(target);
    // An anchor on the component goes before the computed place, and the hand takes its angle
    // unless the step sets one.
    if (Ref<UIRect> anchor = _component->tutorialPosition)
      panel.PointAt(*anchor, step.PointerOffset,
                    step.PointerRotation.value_or(anchor->Object().LocalAngle()));
    else
      panel.PointAt(target, PlaceOn(target, step.PointerOffset), step.PointerRotation);
  }
  Lift(const Lift&) = delete;
  ~Lift() {
    if (_panel) _panel->HidePointer();
    if (!_component) return;
    // The canvas goes first, while the component that remembers it is still there.
    if (_isLifted) _component->DestroyTutorialCanvas();
    if (_hasAddedComponent) _component->Remove();
  }

  bool IsLifted() const { return _isLifted; }

 private:
  Ref<OverlayTutorialPanelController> _panel;
  Ref<UITutorialComponent> _component;
  bool _hasAddedComponent = false, _isLifted = false;
};

}  // namespace

bool UITutorialComponent::SetNewCanvas(SceneObject& object, int order) {
  SceneObject& lifted = tutorialParent ? *tutorialParent : object;
  // Refusing an object that has a canvas ensures that DestroyTutorialCanvas removes none but the
  // one added here.
  if (lifted.Find<Canvas>()) return false;
  _addedCanvas = lifted.Add<Canvas>(CanvasKind::Below, order);
  return true;
}

void UITutorialComponent::DestroyTutorialCanvas() {
  // The reference is emptied first, so a second call does nothing.
  if (_addedCanvas) std::exchange(_addedCanvas, {})->Remove();
}

Task<TutorialStepResult> TutorialHighlightUtility::Highlight(OverlayTutorialPanelController& panel,
                                                             TutorialStep step, CancelToken token) {
  using Result = TutorialStepResult;
  if (token.IsCancelled()) co_return Result::Cancelled;
  Ref<BaseButton> button = step.Button;
  if (!button) co_return Result::Failed;
  Ref<UIRect> target = step.Target ? step.Target : Ref(button->ButtonRect());

  // A fade that doesn't end can hold the step up for a second at most; the checks below then
  // decide.
  double fadeEnd = RealTime() + LongestFadeIn;
  while (!token.IsCancelled() && button && IsFadingIn(*button) && RealTime() < fadeEnd)
    co_await NextFrame().With(token).Completed();
  if (token.IsCancelled()) co_return Result::Cancelled;

  ScrollRest rest(target.Get());
  auto isAvailable = [&] {
    return button && target && button->IsVisibleAndInteractable() && !IsCovered(*button, panel.Windows()) &&
           (!step.IsAvailable || step.IsAvailable());
  };
  // One refusal gets a second chance a frame later. Two in a row make the step Unavailable, before
  // anything is lifted.
  if (!isAvailable()) co_await NextFrame().With(token).Completed();
  if (token.IsCancelled()) co_return Result::Cancelled;
  if (!isAvailable()) co_return Result::Unavailable;

  Lift lift(panel, *target, step);
  if (!lift.IsLifted()) co_return Result::Failed;

  // Set by a click, and set anew by each further one. Without a Condition its mere presence
  // completes the step; with one, it limits how long the click's effect may take.
  std::optional<double> deadline;
  Connection onClick = button->OnClicked.Connect([&] { deadline = RealTime() + ActionCompletionTimeout; });
  auto isDone = [&] { return step.Condition ? step.Condition() : deadline.has_value(); };
  while (!token.IsCancelled() && !isDone() && isAvailable() && !(deadline && RealTime() >= *deadline))
    co_await NextFrame().With(token).Completed();

  if (token.IsCancelled()) co_return Result::Cancelled;
  // Asked once more because the effect may take the button away, as when a purchase removes it.
  // The loop then ends, but a condition that holds still counts as Completed.
  co_return isDone() ? Result::Completed : Result::Unavailable;
}

}  // namespace Game::inline Tutorial
