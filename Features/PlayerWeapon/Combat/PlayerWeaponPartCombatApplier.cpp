/*
 * Adds up the buffs of the parts on a gun by type, then turns each total into one change to the
 * gun. Apply clears CombatBuffs, has SumBuffs merge the parts and sends each merged entry to
 * ApplyBuff. There the total ends up as a plain number in CombatBuffs, as a modifier on Stats or
 * as a buff object in Buffs.
 */
#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"

#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuffs.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline PlayerWeapon {
namespace {

// All parts together, value by value.
PlayerWeaponPartBufs SumBuffs(const PlayerWeaponParts& parts) {
  PlayerWeaponPartBufs sums;
  for (const PlayerWeaponPartBalanceConfig* part : parts) {
    if (!part) continue;
    for (auto& [type, values] : part->Bufs) {
      if (values.empty()) continue;
      std::vector<float>& sum = sums[type];
      // Lists of unequal length are added place by place, with new places starting at 0: {10, 2}
      // and {5, 1, 3} give {15, 3, 3}.
      sum.resize(std::max(sum.size(), values.size()));
      for (size_t i = 0; i < values.size(); ++i) sum[i] += values[i];
    }
  }
  return sums;
}

void ApplyBuff(PassengerWeapon& weapon, const PlayerWeaponBuffData& data) {
  PlayerWeaponCombatBuffs& buffs = weapon.CombatBuffs;
  float value = data.PrimaryValue();
  switch (data.PartBufType) {
    case PlayerWeaponPartBufType::BreakArmor:
      buffs.ArmorPenetrationPercent += value;
      break;
    case PlayerWeaponPartBufType::DoubleDamage:
      buffs.DoubleDamageChance += value;
      break;
    case PlayerWeaponPartBufType::ShootBulletCount:
      // Rounded once, after the parts are summed: two parts with 0.6 each give 1.2 and so 1
      // bullet, not 2.
      buffs.ExtraBulletsPerShot += RoundToInt(value);
      break;
    case PlayerWeaponPartBufType::AdditionalBullet:
      buffs.AdditionalBulletChance += value;
      break;
    case PlayerWeaponPartBufType::CritDamage:
      // From percent to a share of the scale: 50 adds 0.5.
      weapon.Stats.CritDamageScale.AddModifier<AddValueModifier>(value / 100);
      break;
    case PlayerWeaponPartBufType::CritChance:
      weapon.Stats.CritChance.AddModifier<AddValueModifier>(value);
      break;
    case PlayerWeaponPartBufType::ReloadSpeed:
      // Negated, so that a positive value shortens the reload: 20 becomes -20 percent.
      weapon.Stats.ReloadTime.AddModifier<PercentModifier>(-value);
      break;
    case PlayerWeaponPartBufType::RicocheteBullet:
      weapon.Buffs->ReplaceBuff<PlayerRicochetBuff>(data);
      break;
    case PlayerWeaponPartBufType::Bleeding:
      weapon.Buffs->ReplaceBuff<PlayerBleedingBuff>(data);
      break;
    case PlayerWeaponPartBufType::OneShot:
      weapon.Buffs->ReplaceBuff<PlayerOneShotBuff>(data);
      break;
    case PlayerWeaponPartBufType::BossDamage:
      weapon.Buffs->ReplaceBuff<PlayerBossDamageBuff>(data);
      break;
    case PlayerWeaponPartBufType::ExplosionBullet:
      weapon.Buffs->ReplaceBuff<PlayerExplosionBuff>(data);
      break;
    default:  // damage is in the attack power already
      break;
  }
}

}  // namespace

void PlayerWeaponPartCombatApplier::Apply(PassengerWeapon& weapon, const PlayerWeaponParts& parts) {
  // Only these numbers start afresh. What ApplyBuff adds to Stats is not taken off here, hence one
  // call for each gun.
  weapon.CombatBuffs = {};
  for (auto& [type, values] : SumBuffs(parts))
    ApplyBuff(weapon, PlayerWeaponPartBuffService::CreateBuffData(type, values));
  weapon.UsesPlayerWeaponPartBuffs = true;
}

}  // namespace Game::inline PlayerWeapon
