#pragma once
#include "Features/Buffs/BuffInstance.hpp"

namespace Game {
inline namespace Weapons {
class Weapon;
}

inline namespace Buffs {

// The buffs that the player has picked in this run. They are saved at once and work until the run ends.
class IBuffService {
 public:
  virtual ~IBuffService() = default;

  // In the order of picking.
  virtual const std::vector<BuffPtr>& GetExistBuffs() const = 0;
  // A newly picked one.
  virtual void ApplySingleBuff(BuffPtr buff) = 0;
  // The first with its id leaves the list, and all of them leave the save. What it has done stays.
  virtual void RemoveBuff(const BuffInstance& buff) = 0;

  // Each weapon, as soon as it is made: it gets what was picked before.
  virtual void ApplyForNewWeapon(Weapon& weapon) = 0;
  // When a saved run goes on: first the list, and when the train stands, what changes the train itself.
  virtual void RestoreBuffsFromSave() = 0;
  virtual void ApplyAllTowerNonDamageBuffs() = 0;

  // The run is over.
  virtual void DeleteSave() = 0;
};

}  // namespace Buffs
}  // namespace Game
