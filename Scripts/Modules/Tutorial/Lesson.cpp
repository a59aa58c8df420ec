/*
 * Runs a tutorial lesson as a chain of awaited steps, shown through TutorialHighlightUtility on
 * the overlay that the Lesson owns. Tab, Click, Buy and the like fill in a TutorialStep and end in
 * Complete, which runs it through Step and then lets a frame pass. One cancel token goes into
 * these waits, so a single Cancel ends whichever of them is under way.
 */
#include "Scripts/Modules/Tutorial/Lesson.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"

namespace Game::inline Tutorial {
namespace {

// Real seconds: until a summon's result appears, and that its claim button may be unusable in a row.
constexpr double SummonResultLoadTimeout = 5, ClaimUnavailableTimeout = 1;
constexpr float PurchaseSeconds = 1;  // to look at what was bought; real time

}  // namespace

void TutorialLogic::Stop() {
  if (_running) _running->Cancel();
}

Lesson::Lesson(Container& services, float dim) : _services(services), _dim(dim), _overlay(services) {
  _overlay.CloseRequested.Always([this] { Cancel(); });
}

Lesson::Lesson(TutorialLogic& logic, float dim) : Lesson(logic._services, dim) {
  // The new lesson takes its place before the former is cancelled, so whatever the cancelling sets
  // off finds the new one running.
  if (Ref<Lesson> former = std::exchange(logic._running, this)) former->Cancel();
}

void Lesson::ShowOverlay() {
  if (!IsCancelled() && !_overlay.IsShown()) _overlay.Show(0);
}

Task<> Lesson::DimWhenAtRest() {
  // Must be read before ShowOverlay changes it. Just the step that brings the overlay waits for
  // flying currency; with the overlay still up, the dim returns at once.
  const bool isFirst = !_overlay.IsShown();
  ShowOverlay();
  if (isFirst) co_await _services.Get<ICurrencyFlightService>().UntilAtRest().With(Token()).Completed();
  _overlay.FadeDim(_dim);
}

Task<TutorialStepResult> Lesson::Step(TutorialStep step) {
  if (step.Button) co_await DimWhenAtRest();
  co_return co_await TutorialHighlightUtility::Highlight(_overlay, std::move(step), Token());
}

Task<bool> Lesson::Complete(TutorialStep step) {
  if (co_await Step(std::move(step)) != TutorialStepResult::Completed) co_return false;
  co_return co_await NextFrame().With(Token()).Completed();
}

Task<bool> Lesson::Tab(Ref<BaseButton> tab, std::function<bool()> isOpen, std::function<bool()> isAvailable) {
  return ClickFor({.Button = tab, .Condition = std::move(isOpen), .IsAvailable = std::move(isAvailable)});
}

Task<bool> Lesson::Click(Ref<BaseButton> button, std::function<bool()> isAvailable) {
  return ClickUntil(button, {}, std::move(isAvailable));
}

Task<bool> Lesson::ClickUntil(Ref<BaseButton> button, std::function<bool()> condition,
                              std::function<bool()> isAvailable) {
  return Complete(
      {.Button = button, .Condition = std::move(condition), .IsAvailable = std::move(isAvailable)});
}

Task<bool> Lesson::ClickFor(TutorialStep step) {
  // The handler and the condition refer to this local. It lives in the coroutine's frame, which is
  // why the step is awaited here and its task isn't simply returned.
  bool isClicked = false;
  Connection onClick = step.Button ? step.Button->OnClicked.Connect([&] { isClicked = true; }) : Connection();
  // The step must bring a Condition, which is asked once the button has been pressed. A page that
  // was open before doesn't complete the step.
  step.Condition = [&isClicked, hasEffect = step.Condition] { return isClicked && hasEffect(); };
  co_return co_await Complete(std::move(step));
}

Task<bool> Lesson::Buy(TutorialStep step) {
  if (!co_await ClickFor(std::move(step))) co_return false;
  // The overlay itself stays up for that second, without its dim.
  _overlay.FadeDim(0);
  co_return co_await RealSeconds(PurchaseSeconds).With(Token()).Completed();
}

Task<bool> Lesson::Summon(SummonStep step) {
  bool isClosed = false;
  // Connected before the click, so that a result closed early isn't missed.
  Connection onClosed = step.ResultClosed.Connect([&] { isClosed = true; });
  if (!co_await Click(step.Button, step.IsAvailable)) co_return false;
  HideOverlay();

  const Clock& clock = World::Current().Clock();
  const double loadEnd = clock.UnscaledTime() + SummonResultLoadTimeout;
  double lastHope = clock.UnscaledTime();
  // Hope is renewed while the result may still load or the claim button can be used, and the claim
  // is lost after 1 second without either. A result that never shows keeps hope for 5 seconds, so
  // the step gives up after about 6.
  auto isClaimLost = [&] {
    BaseButton* claim = step.ClaimButton();
    bool mayBeLoading = !step.IsResultShown() && clock.UnscaledTime() < loadEnd;
    if (mayBeLoading || (claim && claim->IsVisibleAndInteractable())) lastHope = clock.UnscaledTime();
    return clock.UnscaledTime() - lastHope >= ClaimUnavailableTimeout;
  };
  co_await WaitUntil([&] { return isClosed || isClaimLost(); });
  // Both a lost claim and a cancelled lesson end the wait without a close.
  if (!isClosed) co_return false;
  co_return co_await NextFrame().With(Token()).Completed();
}

// The condition is asked before the first wait, so one that holds already costs no frame.
Task<bool> Lesson::WaitUntil(std::function<bool()> condition) {
  while (!IsCancelled() && !condition()) co_await NextFrame().With(Token()).Completed();
  co_return !IsCancelled();
}

}  // namespace Game::inline Tutorial
