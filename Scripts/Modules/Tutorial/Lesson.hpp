#pragma once

#include "Scripts/Modules/Tutorial/PassedTutorials.hpp"
#include "Scripts/Modules/Tutorial/TutorialHighlightUtility.hpp"

namespace Game::inline Tutorial {

class Lesson;

// The base of every lesson's logic. It lives as long as the program, or its feature.
class TutorialLogic {
 public:
  virtual ~TutorialLogic() = default;

  // Runs the lesson if it is due. True when it ran, however it ended.
  virtual Task<bool> TutorialFlow() = 0;
  // Cancels the Lesson that runs, if one does.
  virtual void Stop();

 protected:
  Container& _services = *Container::Current();

 private:
  friend class Lesson;
  Ref<Lesson> _running;
};

struct SummonStep {
  Ref<BaseButton> Button;
  std::function<bool()> IsAvailable, IsResultShown;
  std::function<BaseButton*()> ClaimButton;  // nothing until the result has been made
  Event<>& ResultClosed;
};

// The frame of one lesson, as a local of its task. The overlay comes with the first step and goes with the
// frame, however the task ends. It takes all touches from the start, but dims the screen only when nothing
// flies or fades there any more:
//
//   Lesson lesson(*this);
//   if (!co_await lesson.Tab(tab, [&] { return IsPageOpen(); })) co_return true;
//   co_await lesson.Buy({.Button = buy, .Condition = [&] { return IsBought(); }});
//
// The close button, Stop and a later lesson cancel it. From then on every step is false at once.
class Lesson final : public Living {
 public:
  explicit Lesson(Container& services, float dim = OverlayTutorialPanel::MenuDim);
  // One that the logic's Stop cancels. It cancels the logic's former one.
  explicit Lesson(TutorialLogic& logic, float dim = OverlayTutorialPanel::MenuDim);
  ~Lesson() override { EndLife(); }

  void Cancel() { _cancel.Cancel(); }
  bool IsCancelled() const { return _cancel.IsCancelled(); }
  CancelToken Token() const { return _cancel.Token(); }

  // Around what needs the whole screen, such as a summon's result. A step shows it again, and dims it.
  void ShowOverlay();
  void HideOverlay() { _overlay.Finish(); }

  // ---- steps, true when they are completed. A frame follows each, in which its click takes effect.

  // The tab has been pressed and its page is open.
  Task<bool> Tab(Ref<BaseButton> tab, std::function<bool()> isOpen, std::function<bool()> isAvailable = {});
  Task<bool> Click(Ref<BaseButton> button, std::function<bool()> isAvailable = {});
  Task<bool> ClickUntil(Ref<BaseButton> button, std::function<bool()> condition,
                        std::function<bool()> isAvailable = {});
  // The condition alone isn't enough: the button must have been pressed too.
  Task<bool> ClickFor(TutorialStep step);
  // The same for a purchase or a better part. Then the dim goes for a second, so the player sees his gain.
  Task<bool> Buy(TutorialStep step);
  // The click, and then without the overlay the result, until the player has closed it.
  Task<bool> Summon(SummonStep step);
  // Any other, and for lessons that tell the results apart.
  Task<TutorialStepResult> Step(TutorialStep step);

  // Frame by frame. False when the lesson is cancelled first.
  Task<bool> WaitUntil(std::function<bool()> condition);

 private:
  Task<> DimWhenAtRest();
  Task<bool> Complete(TutorialStep step);

  Container& _services;
  const float _dim;
  CancelSource _cancel;
  OverlayTutorialPanelController _overlay;
};

}  // namespace Game::inline Tutorial
