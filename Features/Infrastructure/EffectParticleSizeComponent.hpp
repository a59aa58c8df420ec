/*
 * Gives a group of particle systems one common size, the same in width and height.
 */
#pragma once
#include "Engine/Core/Console.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

class EffectParticleSizeComponent final : public Component {
 public:
  std::vector<Ref<ParticleSystem>> _resizableParticles;
  std::vector<float> _defaultSizes;  // one for each

  void Resize(float newRadius) {
    // The two lists must be equally long, or nothing is resized. Their lengths are compared, not
    // the sizes.
    if (_resizableParticles.size() != _defaultSizes.size())
      return Console::Error("Resize effect {} is impossible!", Object().Name);
    for (auto& particles : _resizableParticles) particles->Settings.size = {newRadius, newRadius};
  }
};

}  // namespace Game::inline Infrastructure
