#pragma once
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"

namespace Game::inline Weapons {

// How a gun on the train shows that it is new or stronger, and the one effect that hangs on it.
class BlockWeaponEffectsComponent final : public Component {
 public:
  void AttachEffect(EffectPlayer& effect);
  void ReleaseEffect();

  void PlayAttachNewWeaponEffect() { PumpWeapon(1.4f, 0.2f, 0); }
  void PlayUpgradeWeaponEffect() { PumpWeapon(1.2f, 0.2f, 0.1f); }
  void ChipApplyEffect();
  void ResetSequence() { _weaponPump.Kill(); }

 private:
  void PumpWeapon(float scale, float duration, float delay);

  Tween _weaponPump;
  Ref<EffectPlayer> _activeEffect;
  Connection _released;
};

// Tunes the effect EffectName::WeaponUpgrade: as many arrows as the gun's level, from 1, before a glow in the
// level's colour.
struct BlockWeaponUpgradeEffectComponent {
  static void Upgrade(EffectPlayer& effect, int level);
};

}  // namespace Game::inline Weapons
