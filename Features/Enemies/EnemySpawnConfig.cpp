/*
 * Turns a group's stored reward number or its drop slot into a row counted from 0.
 */
#include "Features/Enemies/EnemySpawnConfig.hpp"

namespace Game::inline Enemies {

int EnemiesGroup::RewardIndex() const {
  // A stored 3 gives row 2, whatever the slot.
  if (_rewardIndexPlusOne > 0) return _rewardIndexPlusOne - 1;
  switch (EnemyDropType) {
    case EnemyDropType::Slot_1:
      return 0;
    case EnemyDropType::Slot_2:
      return 1;
    case EnemyDropType::Slot_3:
      return 2;
    default:
      return -1;
  }
}

}  // namespace Game::inline Enemies
