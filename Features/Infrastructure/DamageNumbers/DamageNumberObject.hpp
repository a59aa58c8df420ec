#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/Ease.hpp"
#include "Features/Infrastructure/Damage/DamageData.hpp"
#include "Features/Infrastructure/DamageNumbers/DrawnNumber.hpp"

namespace Game::inline Infrastructure {

// One damage number: it jumps out, fades, and is free again. Active means busy.
class DamageNumberObject final : public Component {
 public:
  Ref<DrawnNumber> text;  // set by the template

  void Play(const DamageData& hit);

 private:
  void PlayBossAim(const DamageData& hit);
  void PlayMarkAim(const DamageData& hit);
  void Jump(Vec2 by, float height, float seconds, enum Ease ease);

  Ref<ParticleSystem> _markEffect;  // made when first needed; it stops when the number is free again
};

}  // namespace Game::inline Infrastructure
