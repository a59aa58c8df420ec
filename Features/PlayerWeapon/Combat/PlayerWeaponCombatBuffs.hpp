#pragma once

namespace Game::inline PlayerWeapon {

// What the parts of the hero's gun add to each of its magazines and hits.
struct PlayerWeaponCombatBuffs {
  int ExtraBulletsPerShot = 0;       // bullets more in a magazine
  float AdditionalBulletChance = 0;  // percent, for one more
  float DoubleDamageChance = 0;      // percent
  float ArmorPenetrationPercent = 0;
};

}  // namespace Game::inline PlayerWeapon
