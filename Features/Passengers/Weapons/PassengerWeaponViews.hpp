#pragma once
#include "Features/Weapons/Views/GameplayWeaponPartsView.hpp"
#include "Features/Weapons/Views/WeaponView.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline Passengers {

// How a gun looks in a hand.
struct PassengerWeaponViewConfig {
  enum PlayerWeaponType PlayerWeaponType;
  std::string_view drawing;

  // Nothing for what is no gun.
  static const PassengerWeaponViewConfig* Find(enum PlayerWeaponType type);
};

WeaponView& AddPassengerWeaponView(SceneObject& weapon, const PassengerWeaponViewConfig& look);

}  // namespace Game::inline Passengers
