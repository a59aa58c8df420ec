#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Infrastructure/Attacks/Blow.hpp"
#include "Scripts/GeneralServices/Audio/AliveMobsLoopAudioController.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/IEffectsHolderProvider.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game::inline Infrastructure {

// What thrown attacks do where they land. Each lies on a pooled effect, which gets it from On at its first
// use.

// Fits the flames of an effect to the time that it burns.
class MolotovBurnParticlesDurationSetter final : public Component {
 public:
  static constexpr float DEFAULT_PARTICLES_DURATION = 2.5f;  // the seconds for which the flames were made

  // Of the particle systems below this component's object that emit steadily.
  static MolotovBurnParticlesDurationSetter& On(const Component& effect);

  void SetParticlesDuration(float duration);

 private:
  struct Flames {
    Ref<ParticleSystem> system;
    float authoredDuration;
  };
  std::vector<Flames> _burningParticles;
};

// The burning ground of a molotov. It deals no damage of its own.
class MolotovBoosterBlow final : public Blow {
 public:
  static MolotovBoosterBlow& On(EffectPlayer& effect);

  // Before Init.
  void SetApplyBuffAction(BuffAction action) {
    _applyBuffAction = std::move(action);
  }  // for enemies in the fire
  void SetGroundBurningDuration(float seconds) { _groundBurningDuration = seconds; }
  void Init(const DamagePtr&) override;

 protected:
  void EveryFrame() override;
  void Disabled() override;

 private:
  Task<> Burn();
  void CheckBurning() const;
  void StopBurning();

  Inject<IEffectsService> _effectsService;
  Inject<IEffectsHolderProvider> _effectsHolder;
  Inject<IAudioService> _audioService;
  Inject<AliveMobsLoopAudioController> _aliveMobsLoopAudioController;
  BuffAction _applyBuffAction;
  float _groundBurningDuration = 1;
  std::shared_ptr<InvokeActionByFrame> _burningDamage;  // while the ground burns and its sound loops
};

// The lightning that follows a hammer.
class ThorLightningBlow final : public Blow {
 public:
  static ThorLightningBlow& On(EffectPlayer& effect);

  std::vector<Ref<SceneObject>> GroundHitPoints;  // where the strike leaves its marks
};

// Ripples on the road, then a fountain that hits all enemies in its circle twice a second.
class GeyserBlow final : public Component {
 public:
  static constexpr float Radius = 1.1f;  // units, times the effect's scale

  static GeyserBlow& On(EffectPlayer& effect);

  // Starts anew where the effect stands, and returns the effect to its pool at the end. `onStun` is called
  // for the enemies of the first tick.
  void Play(float damagePerSecond, float duration, std::function<void()> onErupt, BuffAction onStun);
  void Cancel() { StopRoutines(); }

 private:
  Task<> Erupt(float damagePerSecond, float duration, std::function<void()> onErupt, BuffAction onStun);

  InGame<ILevelContext> _levelContext;
  Ref<EffectPlayer> _effectPlayer;  // its particles are the fountain
  Ref<ParticleSystem> _ripples;
  std::vector<Collider*> _contacts;
};

}  // namespace Game::inline Infrastructure
