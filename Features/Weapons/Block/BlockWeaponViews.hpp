#pragma once
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Features/Weapons/Views/WeaponView.hpp"

namespace Game::inline Weapons {

class AoEStream;

// The gun as it stands in a slot, with its muzzle.
WeaponView& AddBlockWeaponView(SceneObject& weapon, const BlockWeaponKind& kind, int level);
// The stream in front of its muzzle.
AoEStream& AddStream(WeaponView& view, const BlockWeaponKind& kind);

}  // namespace Game::inline Weapons
