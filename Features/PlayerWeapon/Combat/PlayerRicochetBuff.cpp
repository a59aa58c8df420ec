#include "Features/PlayerWeapon/Combat/PlayerRicochetBuff.hpp"

#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline PlayerWeapon {

int PlayerRicochetBuff::Count() const {
  return std::isfinite(Value(0)) ? std::max(RoundToInt(Value(0)), 0) : 0;
}
float PlayerRicochetBuff::Damage() const { return Gun().Stats.AttackPower.Value() * Value(1) / 100; }

}  // namespace Game::inline PlayerWeapon
