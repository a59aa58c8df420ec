#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

class Healthable;

// What is seen at each hit of a close attack.
class WeaponAttackEffectComponent : public Component {
 public:
  virtual void Attack(Healthable& enemy) = 0;
};

// Sparks and a clip. Further hits don't restart them while they run.
class SawAttackEffectComponent final : public WeaponAttackEffectComponent {
 public:
  // ---- set by the template; each may be missing
  Ref<ParticleSystem> attackParticle;
  Ref<ClipPlayer> attackAnimation;  // with its clip chosen

  void Attack(Healthable&) override {
    if (attackParticle && !attackParticle->IsEmitting()) attackParticle->Play();
    if (!attackAnimation || attackAnimation->IsPlaying()) return;
    attackAnimation->Rewind();
    attackAnimation->Play();
  }
};

}  // namespace Game::inline Infrastructure
