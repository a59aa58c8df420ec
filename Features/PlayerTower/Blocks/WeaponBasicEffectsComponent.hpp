#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What flies around a block when one of its guns is new or better.
class WeaponBasicEffectsComponent final : public Component {
 public:
  // ---- for the template to set; it has none yet
  Ref<ParticleSystem> _attachNewWeaponParticle;
  Ref<ParticleSystem> _upgradeWeaponParticle;

  void PlayAttachNewWeaponEffect() { Play(_attachNewWeaponParticle); }
  void PlayUpgradeWeaponEffect() { Play(_upgradeWeaponParticle); }

 private:
  static void Play(const Ref<ParticleSystem>& particles) {
    if (particles) particles->Play();
  }
};

}  // namespace Game::inline PlayerTower
