#pragma once
#include "Features/Passengers/PassengerAbilityValue.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline Passengers {

struct PassengerBalanceData {
  std::string id;                  // of social passengers: saves hold it
  std::vector<float> base_values;  // PassengerConfigData tells what each kind reads
  enum PlayerWeaponType PlayerWeaponType = PlayerWeaponType::None;
  std::vector<std::string> weaponPartIDs;  // of that gun; none: its default parts
  std::string description;                 // where no text has it
  std::string damageStatName;
  int rarity = 0;
  std::vector<PassengerAbilityValue> ability_values;
};
BOOST_DESCRIBE_STRUCT(PassengerBalanceData, (),
                      (id, base_values, PlayerWeaponType, weaponPartIDs, description, damageStatName, rarity,
                       ability_values))

struct PassengerBalanceConfig {
  OrderedMap<PassengerType, PassengerBalanceData> gamePassengers;
  std::vector<PassengerBalanceData> socialPassengers;
};
BOOST_DESCRIBE_STRUCT(PassengerBalanceConfig, (), (gamePassengers, socialPassengers))

}  // namespace Game::inline Passengers
