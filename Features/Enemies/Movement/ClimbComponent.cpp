/*
 * Fits a raider's collider with a belt that moves what touches it, if EffectorState asked for one
 * before Init.
 */
#include "Features/Enemies/Movement/ClimbComponent.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float BeltSpeed = -10, ReverseBeltSpeed = 20, BeltForce = 0.1f;

}  // namespace

void ClimbComponent::ReverseSurfaceEffector(bool isReversed) {
  if (_surfaceEffector) _surfaceEffector->Speed = isReversed ? ReverseBeltSpeed : BeltSpeed;
}

void ClimbComponent::Init(Collider& mainCollider) {
  if (!_isClimbNeed) return;
  auto& belt = mainCollider.Object().Add<SurfaceEffector>();
  // Emptied first, so that the belt carries only his own layer.
  belt.Layers = {};
  belt.Layers.Add(mainCollider.Object().Layer());
  belt.Speed = BeltSpeed;
  belt.ForceScale = BeltForce;
  _surfaceEffector = belt;
}

}  // namespace Game::inline Enemies
