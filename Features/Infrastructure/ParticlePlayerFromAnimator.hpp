/*
 * Starts and stops particle systems by their index in a list, so that an animation clip can name
 * them by number.
 */
#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// For the events of a clip. An index without particles does nothing.
class ParticlePlayerFromAnimator final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _particles;

  void PlayParticles() {
    for (int i = 0; i < int(_particles.size()); ++i) PlayParticlesAtIndex(i);
  }
  void PlayParticlesAtIndex(int index) {
    // A system still emitting is left alone, so a repeated event doesn't start it over.
    if (ParticleSystem* particles = At(index); particles && !particles->IsEmitting()) particles->Play();
  }
  void RestartParticlesAtIndex(int index) {
    // Stopping comes first, since PlayParticlesAtIndex skips a system that is still emitting.
    StopParticlesAtIndex(index);
    PlayParticlesAtIndex(index);
  }
  void StopParticlesAtIndex(int index) {
    if (ParticleSystem* particles = At(index)) particles->StopEmitting();
  }

 private:
  ParticleSystem* At(int index) const {
    return index >= 0 && index < int(_particles.size()) ? _particles[size_t(index)].Get() : nullptr;
  }
};

}  // namespace Game::inline Infrastructure
