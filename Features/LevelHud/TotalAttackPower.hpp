#pragma once
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"

namespace Game::inline LevelHud {

// What one hit of each weapon of the train does, all together.
float TotalAttackPower(const Tower& tower, const OutcomeDamageBonusHolder& bonus);

}  // namespace Game::inline LevelHud
