#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Features/Weapons/Views/WeaponView.hpp"

namespace Game::inline Weapons {

// Gives a view its figure as it stands in a slot, with muzzle and animator.
void BuildBlockWeaponView(WeaponView& view, const BlockWeaponKind& kind, int level);
// An AoEStream.
Template StreamTemplate(const BlockWeaponKind& kind);

}  // namespace Game::inline Weapons
