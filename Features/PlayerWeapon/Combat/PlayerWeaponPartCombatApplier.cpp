#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"

#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerWeapon/Balance/PlayerWeaponPartBuffService.hpp"
#include "Features/PlayerWeapon/Combat/PlayerBleedingBuff.hpp"
#include "Features/PlayerWeapon/Combat/PlayerBossDamageBuff.hpp"
#include "Features/PlayerWeapon/Combat/PlayerExplosionBuff.hpp"
#include "Features/PlayerWeapon/Combat/PlayerOneShotBuff.hpp"
#include "Features/PlayerWeapon/Combat/PlayerRicochetBuff.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline PlayerWeapon {
namespace {

using Values = PlayerWeaponBuffValues;

// All parts together, value by value.
OrderedMap<PlayerWeaponPartBufType, Values> SumBuffs(const PlayerWeaponParts& parts) {
  OrderedMap<PlayerWeaponPartBufType, Values> sums;
  for (const PlayerWeaponPartBalanceConfig* part : parts) {
    if (!part) continue;
    for (auto& [type, values] : part->Bufs) {
      if (values.empty()) continue;
      Values& sum = sums[type];
      sum.resize(std::max(sum.size(), values.size()));
      for (size_t i = 0; i < values.size(); ++i) sum[i] += values[i];
    }
  }
  return sums;
}

void ApplyBuff(PassengerWeapon& weapon, const PlayerWeaponBuffData& data) {
  const Values& values = data.Values;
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
      buffs.ExtraBulletsPerShot += RoundToInt(value);
      break;
    case PlayerWeaponPartBufType::AdditionalBullet:
      buffs.AdditionalBulletChance += value;
      break;
    case PlayerWeaponPartBufType::CritDamage:
      weapon.Stats.CritDamageScale.AddModifier<AddValueModifier>(value / 100);
      break;
    case PlayerWeaponPartBufType::CritChance:
      weapon.Stats.CritChance.AddModifier<AddValueModifier>(value);
      break;
    case PlayerWeaponPartBufType::ReloadSpeed:
      weapon.Stats.ReloadTime.AddModifier<PercentModifier>(-value);
      break;
    case PlayerWeaponPartBufType::RicocheteBullet:
      weapon.Buffs->ReplaceBuff<PlayerRicochetBuff>(values);
      break;
    case PlayerWeaponPartBufType::Bleeding:
      weapon.Buffs->ReplaceBuff<PlayerBleedingBuff>(values);
      break;
    case PlayerWeaponPartBufType::OneShot:
      weapon.Buffs->ReplaceBuff<PlayerOneShotBuff>(values);
      break;
    case PlayerWeaponPartBufType::BossDamage:
      weapon.Buffs->ReplaceBuff<PlayerBossDamageBuff>(values);
      break;
    case PlayerWeaponPartBufType::ExplosionBullet:
      weapon.Buffs->ReplaceBuff<PlayerExplosionBuff>(values);
      break;
    default:  // damage is in the attack power already
      break;
  }
}

}  // namespace

void PlayerWeaponPartCombatApplier::Apply(PassengerWeapon& weapon, const PlayerWeaponParts& parts) {
  weapon.CombatBuffs = {};
  for (auto& [type, values] : SumBuffs(parts))
    ApplyBuff(weapon, PlayerWeaponPartBuffService::CreateBuffData(type, values));
  weapon.UsesPlayerWeaponPartBuffs = true;
}

}  // namespace Game::inline PlayerWeapon
