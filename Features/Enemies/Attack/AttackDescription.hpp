#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Enemies {

class EnemyClosePendulumAttackComponent;

// How a look attacks.
class AttackDescription final : public Component {
 public:
  // ---- set by the template
  SoundType FirstImpactSound = SoundType::None;  // with the first hit of those who swing
  Bounds attackArea;  // what is in reach, seen from the object's place; it doesn't turn with it
  Ref<EnemyClosePendulumAttackComponent> ClosePendulumAttack;  // of those who swing in and out

  Bounds GetArea() const {
    Vec2 place = Object().ToWorld({});
    return {attackArea.min + place, attackArea.max + place};
  }
};

}  // namespace Game::inline Enemies
