#pragma once
#include <span>

#include "Engine/UI/Seen.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game {

class Player;
inline namespace GrabMachine {
class GrabMachineBall;
class GrabMachineRig;
}  // namespace GrabMachine

// How somebody behaves at stops. Who plays boards whoever fits and swaps nobody, and sends the passenger with
// the best chance. Who is curious does as he does, but asks passengers in although the train is full.
enum class StopManner { Skips, Plays, WatchesAds, Curious };

// What comes up by itself in a run can't be pressed at once. A press anywhere only makes that longer.
bool IsAnyButtonGuarded();

// The stage is a stop at which something can be had.
bool IsAtStop();
// What he taps now. Nothing while no window of a stop is in front, or while he waits in one.
const Tappable* ChooseAtStop(std::span<const Tappable> buttons, StopManner manner);

// The balls in reach of the claw above which no other lies.
std::vector<GrabMachineBall*> BallsOnTop(const GrabMachineRig& rig);

// All that a stop can pay, by name: currencies, "blocks", "guns", "grades", "buffs" and each kind of
// passenger.
OrderedMap<std::string, int64_t> Holdings();

// Puts a stop into the second place of the running route, and sets off to it. A distance below 0 is the usual
// one.
void DriveToStop(StageKey key, float distance = -1);

}  // namespace Game
