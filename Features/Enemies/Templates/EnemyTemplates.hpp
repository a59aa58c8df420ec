#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"

namespace Game::inline Enemies {

// What a kind is made from: the raider himself, who moves and strikes, and below him his look.
Template BehaviourTemplate(const EnemyConfig& kind);
Template LookTemplate(const EnemyConfig& kind);

// ---- also for towers and bosses
class EnemyDistanceShotAttackComponent;
// A part of a figure by its name alone, at any depth. Throws when there is none.
SceneObject& FindPart(SceneObject& figure, std::string_view name);
SceneObject& MuzzleOf(SceneObject& figure);
ParticleSystem& AddMuzzleFlash(SceneObject& muzzle);  // to the left
// For a figure with an Animator and a muzzle.
EnemyDistanceShotAttackComponent& AddShotComponent(SceneObject& figure, const EnemyShotConfig& shot);

}  // namespace Game::inline Enemies
