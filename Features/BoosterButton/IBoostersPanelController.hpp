#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline BoosterButton {

class BoosterSlotButton;

// The boosters' buttons of a run. They are shown, and cool down, only while a battle's attack flow runs.
class IBoostersPanelController {
 public:
  virtual ~IBoostersPanelController() = default;

  Event<> OnBoosterActivated;  // by a tap

  // With all slots ready: before the run's first stage starts, and after a continued run's hand is restored.
  virtual void Initialize() = 0;
  virtual void Unsubscribe() = 0;
  virtual void AttackFlowState(bool isRunning) = 0;

  virtual void Hide() = 0;
  virtual void Show() = 0;  // does nothing outside the attack flow

  // With the reactor on, the first level has no panel until its lesson reveals it or is passed.
  virtual void RevealFirstGameIntro() = 0;
  // The first one that can be seen and fired now, if any.
  virtual BoosterSlotButton* TryGetReadyButton() const = 0;
};

}  // namespace Game::inline BoosterButton
