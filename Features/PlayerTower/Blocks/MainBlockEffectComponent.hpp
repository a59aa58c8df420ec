#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// The smoke of the wheelhouse's funnel.
class MainBlockEffectComponent final : public Component {
 public:
  // ---- set by the template
  Ref<ParticleSystem> _particleSystem;  // while it drives
  Ref<ParticleSystem> _startEffect;     // the puff at the first departure
  Ref<ParticleSystem> _reactorSmoke, _reactorFrozenSmoke, _reactorPlasmaRainSmoke;

  void MoveEffect();
  // A train that was built anew has set off before.
  void MarkAsRevived() { _isStarted = true; }

  // When a booster fires.
  void StartReactorSmoke() { _reactorSmoke->Play(); }
  void StartReactorFrozenSmoke() { _reactorFrozenSmoke->Play(); }
  void StartReactorPlasmaRainSmoke() { _reactorPlasmaRainSmoke->Play(); }

 private:
  Task<> FirstMove();
  bool _isStarted = false;
};

}  // namespace Game::inline PlayerTower
