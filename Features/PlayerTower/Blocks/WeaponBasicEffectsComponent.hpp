#pragma once
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What flies around a block when one of its guns is new or better.
class WeaponBasicEffectsComponent final : public Component {
 public:
  void PlayAttachNewWeaponEffect() { Play(_attachNewWeaponParticle, "new-gun"); }
  void PlayUpgradeWeaponEffect() { Play(_upgradeWeaponParticle, "better-gun"); }

 private:
  void Play(Ref<ParticleSystem>& particles, std::string_view effect) {
    if (!particles) {
      particles = AddEffect(Object(), effect, OrderInLayerConstants::SlotFront + 3);
      particles->Object().SetLocalPosition({0, 0.75f});  // half a wagon up
    }
    particles->Play();
  }

  Ref<ParticleSystem> _attachNewWeaponParticle, _upgradeWeaponParticle;
};

}  // namespace Game::inline PlayerTower
