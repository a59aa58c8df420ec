#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"

namespace Game::inline Enemies {

// What a kind is made from: the raider himself, who moves and strikes, and below him his look.
Template BehaviourTemplate(const EnemyConfig& kind);
Template LookTemplate(const EnemyConfig& kind);

}  // namespace Game::inline Enemies
