#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/Attack/AttackDescription.hpp"
#include "Features/Enemies/Looks/SkinRandomizer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

class EnemyBuffEffectArea;

// The look of a raider: what its template has made, for whoever puts him together.
class WarriorVariant final : public Component {
 public:
  Ref<SceneObject> content;  // all that is drawn
  Ref<SceneObject> healthBarPos;
  Ref<Collider> mainCollider;            // his body; its object lies at chest height, where guns aim
  Ref<SceneObject> overridenShadowRoot;  // between his feet
  Ref<Animator> animator;
  Ref<SkinRandomizer> skinRandomizer;
  Ref<AttackDescription> attackDescription;
  Ref<class EnemyBuffEffectArea> EnemyBuffEffectArea;
};

}  // namespace Game::inline Enemies
