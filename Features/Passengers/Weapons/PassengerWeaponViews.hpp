#pragma once
#include "Features/Weapons/Views/GameplayWeaponPartsView.hpp"
#include "Features/Weapons/Views/WeaponView.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game::inline Passengers {

// How a gun looks in a hand.
struct PassengerWeaponViewConfig {
  enum PlayerWeaponType PlayerWeaponType;
  std::string_view drawing;
  std::array<std::string_view, 4> parts;  // pieces of the drawing, by kind of part

  // Nothing for a gun that nobody has drawn yet.
  static const PassengerWeaponViewConfig* Find(enum PlayerWeaponType type);
};

WeaponView& AddPassengerWeaponView(SceneObject& weapon, const PassengerWeaponViewConfig& look);

}  // namespace Game::inline Passengers
