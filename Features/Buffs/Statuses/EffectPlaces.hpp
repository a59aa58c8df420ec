#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Buffs {

// Where effects are drawn on an enemy, in the world: its area for them, or else its damage collider.
Bounds GetEffectArea(const Healthable& enemy);
// What holds the sprites of its body, so that effects stand among them; or else the enemy itself.
SceneObject& GetBodyObject(const Healthable& enemy);

}  // namespace Game::inline Buffs
