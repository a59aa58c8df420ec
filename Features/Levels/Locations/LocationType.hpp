#pragma once

namespace Game::inline Levels {

// The places that the train drives through. Tables hold the names and numbers.
enum class LocationType {
  FallenCity = 0,
  SilentCove = 1,
  BlightedFields = 2,
  SectorAlpha = 3,
  FrostValley = 4,
  IndustrialDistrict = 5,
  ForgottenHills = 6,
  SandRuins = 7,
  QuietWilds = 8,
  TwilightVerge = 9,
  IronWastes = 10,
  EndlessFrost = 11,
  WastelandCarnival = 12,
  CrimsonPlains = 13,
  AbodeOfWinds = 14,
};

}  // namespace Game::inline Levels
