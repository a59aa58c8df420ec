#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// The wheelhouse as an engine: its funnel smokes and its flag waves as fast as it drives.
class MainBlockEffectComponent final : public Component {
 public:
  // ---- set by the template
  Ref<ParticleSystem> _particleSystem;  // when it sets off
  Ref<ParticleSystem> _steam;           // always
  Ref<Animator> _engine;
  Ref<ParticleSystem> _startEffect;  // the puff at the first departure
  Ref<ParticleSystem> _reactorSmoke, _reactorFrozenSmoke, _reactorPlasmaRainSmoke;

  void MoveEffect();
  // A train that was built anew has set off before.
  void MarkAsRevived() { _isStarted = true; }

  // A beaten train smokes black.
  void SetWorn(bool worn);

  // When a booster fires.
  void StartReactorSmoke() { _reactorSmoke->Play(); }
  void StartReactorFrozenSmoke() { _reactorFrozenSmoke->Play(); }
  void StartReactorPlasmaRainSmoke() { _reactorPlasmaRainSmoke->Play(); }

 protected:
  void Started() override;
  void EveryFrame() override;

 private:
  Task<> FirstMove();
  bool _isStarted = false;
  float _x = 0, _speed = 0;  // units a second
};

}  // namespace Game::inline PlayerTower
