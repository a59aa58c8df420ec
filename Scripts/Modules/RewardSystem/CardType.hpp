#pragma once

namespace Game::inline RewardSystem {

// What a card gives. Saves and tables hold the names and numbers.
enum class CardType {
  none = -1,
  Block = 0,
  BlockWeapon = 1,
  AllTowerBuff = 2,
  Currency = 3,
  BlockWeaponBuff = 4,
  PassengerBuff = 5,
  PassengerAbilityBuff = 6,
  Passenger = 8,
  PremiumBlock = 9,
  Booster = 10,
};

}  // namespace Game::inline RewardSystem
