#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Names the collider through which an object is found and hit.
class DamageColliderComponent final : public Component {
 public:
  Ref<Collider> DamageCollider;

  // What guns turn towards.
  SceneObject& DamageableTransform() const { return DamageCollider ? DamageCollider->Object() : Object(); }
  // In the middle half of the collider's box.
  Vec2 GetRandomDamagePoint() const;
  // "Enemy" or "Player": whose side the collider is on.
  void SetTag(std::string tag) { DamageableTransform().Tag = std::move(tag); }
};

// Keeps the collider for hits on the train as tall as the train.
class TowerHealthColliderSizeComponent final : public Component {
 public:
  Ref<SceneObject> healthCollider;
  Ref<SceneObject> tower;

  void HandleSize(float height);
};

}  // namespace Game::inline Infrastructure
