#pragma once
#include "Engine/Core/Event.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline GrabMachine {

// What the machine tells, in the order of a grab.
struct GrabMachineEvents {
  Event<> GrabCycleStarted;
  Event<> ClawMovementStarted, ClawMovementCompleted;  // on the way down, and again on the way up
  Event<> ClawGrabStarted;
  Event<> BallGrabbed, BallReleased;  // only with a ball
  Event<> ClawReleaseStarted;
  Event<> GrabCycleCompleted;
  // Whenever a ball enters the chute, and then, unless it is trash, with its prize.
  Event<> BallLanded;
  Event<const RewardData&> RewardCaptured;
};

}  // namespace Game::inline GrabMachine
