#include "Scripts/Modules/Tutorial/Lesson.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Tutorial {

void TutorialLogic::Stop() {
  if (_running) _running->Cancel();
}

Lesson::Lesson(Container& services, float dim) : _dim(dim), _overlay(services) {
  _overlay.CloseRequested.Always([this] { Cancel(); });
}

Lesson::Lesson(TutorialLogic& logic, float dim) : Lesson(logic._services, dim) {
  if (Ref<Lesson> former = std::exchange(logic._running, this)) former->Cancel();
}

void Lesson::ShowOverlay() {
  if (!IsCancelled() && !_overlay.IsShown()) _overlay.Show(_dim);
}

Task<TutorialStepResult> Lesson::Step(TutorialStep step) {
  if (step.Button) ShowOverlay();
  co_return co_await TutorialHighlightUtility::Highlight(_overlay, std::move(step), Token());
}

Task<bool> Lesson::Tab(Ref<BaseButton> tab, std::function<bool()> isOpen, std::function<bool()> isAvailable) {
  bool isClicked = false;
  Connection onClick = tab ? tab->OnClicked.Connect([&] { isClicked = true; }) : Connection();
  co_return co_await ClickUntil(
      tab, [&] { return isClicked && isOpen(); }, std::move(isAvailable));
}

Task<bool> Lesson::Click(Ref<BaseButton> button, std::function<bool()> isAvailable) {
  return ClickUntil(button, {}, std::move(isAvailable));
}

Task<bool> Lesson::ClickUntil(Ref<BaseButton> button, std::function<bool()> condition,
                              std::function<bool()> isAvailable) {
  TutorialStep step{
      .Button = button, .Condition = std::move(condition), .IsAvailable = std::move(isAvailable)};
  co_return co_await Step(std::move(step)) == TutorialStepResult::Completed;
}

Task<bool> Lesson::WaitUntil(std::function<bool()> condition) {
  while (!IsCancelled() && !condition()) co_await NextFrame().With(Token()).Completed();
  co_return !IsCancelled();
}

}  // namespace Game::inline Tutorial
