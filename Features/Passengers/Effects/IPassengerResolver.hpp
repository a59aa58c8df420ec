#pragma once
#include "Features/Passengers/BlockPassengerView.hpp"

namespace Game {
inline namespace Weapons {
class BlockWeapon;
}

inline namespace Passengers {

// What passengers do for the train while they are on board. One who couldn't be restored from a save keeps
// his seat, but has no PassengerConfig and does nothing.
class IPassengerResolver {
 public:
  using Passenger = std::shared_ptr<PassengerRuntimeData>;

  virtual ~IPassengerResolver() = default;

  // Some kinds have names and nothing else. They must not board.
  virtual bool CanResolve(PassengerType type) const = 0;

  virtual void Resolve(const Passenger& passenger, BlockPassengerView* view) = 0;
  virtual void UpgradeBuff(const Passenger& passenger, BlockPassengerView* view) = 0;
  virtual void DeleteBuff(const Passenger& passenger) = 0;

  // Lets a copy of somebody on board take a seat. Nobody when the hero is alone.
  virtual BlockPassengerView* ResolvePassengerCopy(float damageBonusPercent) = 0;
  // For each gun that is mounted.
  virtual void ResolveForNewWeapon(BlockWeapon& weapon) = 0;

  // After a run: nothing of it is left, whoever was on board.
  virtual void CleanUp() = 0;
};

}  // namespace Passengers
}  // namespace Game
