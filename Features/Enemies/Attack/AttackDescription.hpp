#pragma once

#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Enemies {

class EnemyClosePendulumAttackComponent;
class EnemyDistanceAttackComponent;

// What is in reach of a weapon or a bullet. The box moves with its object, but doesn't turn with it.
class AttackAreaComponent : public Component {
 public:
  Bounds area;  // seen from the object's place; set by the template

  virtual void Init() {}
  Bounds GetArea() const {
    Vec2 place = Object().ToWorld({}) + Vec2{_offset, 0};
    return {area.min + place, area.max + place};
  }

 protected:
  float _offset = 0;
};

// The same, moved back by a length that is drawn once for each enemy.
class RandomAttackAreaComponent final : public AttackAreaComponent {
 public:
  float maxRandomCenterOffset = 0;  // set by the template
  void Init() override { _offset = GetRandom(0.0f, maxRandomCenterOffset); }
};

// How a look attacks.
class AttackDescription final : public Component {
 public:
  // ---- set by the template
  enum SoundType SoundType = SoundType::None;         // of the attack; a DefaultEnemyAttacker ends it
  enum SoundType FirstImpactSound = SoundType::None;  // with the first hit of a pendulum attack
  Ref<AttackAreaComponent> attackAreaComponent;       // of a close attack
  Ref<EnemyClosePendulumAttackComponent> ClosePendulumAttack;  // of one that swings in and out
  Ref<EnemyDistanceAttackComponent> distanceAttackComponent;   // of one that shoots
};

}  // namespace Game::inline Enemies
