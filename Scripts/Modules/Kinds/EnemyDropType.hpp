#pragma once

namespace Game::inline Kinds {

// What a raider may carry, for all to see.
enum class EnemyDropType {
  none = 0,
  chest = 1,  // a choice of cards
  blow = 3,   // kills those who stand near
  Slot_1 = 4,
  damageMult = 6,  // by a tap
  cryoBlow = 7,    // halves and freezes those who stand near
  Slot_3 = 8,
  Slot_2 = 9,
};

struct EnemyDropTypeExtensions {
  // Those that carry a reward from a table.
  static constexpr bool IsRewardSlot(EnemyDropType type) {
    return type == EnemyDropType::Slot_1 || type == EnemyDropType::Slot_2 || type == EnemyDropType::Slot_3;
  }
};

}  // namespace Game::inline Kinds
