#pragma once
#include "Scripts/Modules/Kinds/BlockType.hpp"

namespace Game::inline Kinds {

// Who can ride on the train. Saves and tables hold the names and numbers.
enum class PassengerType {
  Random = -1,
  none = 0,
  mainHero = 1,
  repairman = 2,
  shooter = 3,
  gunsmith = 4,
  medic = 5,
  armored = 6,
  aviator = 7,
  gangster = 8,
  angel = 9,
  barman = 10,
  mysterious = 11,
  devil = 12,
  leprechaun = 13,
  dronePilot = 14,
  gorgon = 15,
  thor = 16,
  vampire = 17,
  alchemist = 18,
  cowboy = 19,
  defender = 20,
  wizard = 21,
  diver = 22,
  ninja = 23,
};

enum class PassengerAbilityType {
  thorHammer = 0,
  thorParalysis = 1,
  bulletDrone = 2,
  flameDrone = 3,
  bigMeteor = 4,
  meteorShower = 5,
  molotovCocktail = 6,
  frostCocktail = 7,
  geyser = 8,
};

// What a level of the collection raises.
enum class PassengerUpgradeStatType {
  DamagePercent = 0,
  CooldownPercent = 1,
  ReviveHpPercent = 2,
  HealPercent = 3,
};

constexpr bool IsAttacker(PassengerType type) {
  switch (type) {
    case PassengerType::shooter:
    case PassengerType::barman:
    case PassengerType::dronePilot:
    case PassengerType::thor:
    case PassengerType::wizard:
    case PassengerType::diver:
    case PassengerType::ninja:
      return true;
    default:
      return false;
  }
}

constexpr bool IsSpecial(PassengerType type) {
  switch (type) {
    case PassengerType::repairman:
    case PassengerType::angel:
    case PassengerType::mysterious:
    case PassengerType::devil:
    case PassengerType::leprechaun:
    case PassengerType::gorgon:
      return true;
    default:
      return type != PassengerType::shooter && IsAttacker(type);
  }
}

// Whom cards of a run make stronger, in the order of lists.
inline constexpr PassengerType BuffablePassengers[] = {
    PassengerType::barman, PassengerType::dronePilot, PassengerType::gorgon, PassengerType::thor,
    PassengerType::wizard, PassengerType::repairman,  PassengerType::diver,  PassengerType::ninja};

// The wagon that belongs to a passenger with an ability.
constexpr BlockType ToBlockType(PassengerType type) {
  switch (type) {
    case PassengerType::barman:
      return BlockType::Block_Barman;
    case PassengerType::gorgon:
      return BlockType::Block_Gorgon;
    case PassengerType::thor:
      return BlockType::Block_Thor;
    default:
      return BlockType::None;
  }
}

constexpr bool CanBeUpgraded(PassengerType type) {
  return type != PassengerType::mainHero && type != PassengerType::shooter;
}

}  // namespace Game::inline Kinds
