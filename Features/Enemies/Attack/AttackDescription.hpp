#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Enemies {

class EnemyClosePendulumAttackComponent;

// How a look attacks.
class AttackDescription final : public Component {
 public:
  // ---- set by the template
  enum SoundType SoundType = SoundType::None;  // ends with the raider
  enum SoundType FirstImpactSound = SoundType::None;
  Bounds attackArea;  // what is in reach, seen from the object's place; it doesn't turn with it
  Ref<EnemyClosePendulumAttackComponent> ClosePendulumAttack;  // of those who swing in and out
};

}  // namespace Game::inline Enemies
