#pragma once

namespace Game::inline Currency {

// Everything that is counted as a reward or a price. Tables hold the names and numbers.
enum class CurrencyType {
  None = 0,
  SoftCurrency = 1,
  Gem = 2,
  Gears = 7,
  Energy = 8,
  XP = 13,
  HP = 14,
  Blueprints = 15,
  Oiler = 16,
  GrabMachineTokens = 17,
  PassengerTokens = 18,
  ReactorTokens = 19,
  PlayerWeaponPart = 20,
  NoAds = 21,
  Tickets = 22,
};

}  // namespace Game::inline Currency
