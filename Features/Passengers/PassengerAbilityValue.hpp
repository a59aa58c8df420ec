#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Passengers {

// What an ability does from a card of this rarity on.
struct PassengerAbilityValue {
  int rarityIndex = 0;  // from 1, each once
  int count = 0;        // bottles, strikes or summons of one use
  float interval = 0;   // seconds between them
  float damagePercent = 0;
  int unlockLevel = 0;  // in the player's collection, from 1

  bool operator==(const PassengerAbilityValue&) const = default;
};
BOOST_DESCRIBE_STRUCT(PassengerAbilityValue, (), (rarityIndex, count, interval, damagePercent, unlockLevel))

}  // namespace Game::inline Passengers
