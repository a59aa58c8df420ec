#pragma once
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Aim {

// Whom a tap means: near it, an open shield before one who carries something, and him before all others.
// Nothing when nobody is near.
BaseEnemy* GetNearestTarget(Vec2 tap, const Targets& enemies);

// The first boss and his weak point that waits for a tap, wherever the tap is. Both or neither.
std::pair<BaseBoss*, AimHealthable*> GetNearestBossWithAim(Vec2 tap, const Targets& enemies);

}  // namespace Game::inline Aim
