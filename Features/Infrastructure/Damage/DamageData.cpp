/*
 * Writes a hit as one line of text; the derived records put their weapon or buff in front of the
 * common part.
 */
#include "Features/Infrastructure/Damage/DamageData.hpp"

#include <fmt/format.h>

#include "Engine/Data/Enum.hpp"

namespace Game::inline Infrastructure {

std::string DamageData::ToText() const {
  // The position is rounded to two decimals, so an x of 1.234 reads 1.23, while the damage isn't
  // rounded.
  return fmt::format("Damage: {}, Position: ({:.2f}, {:.2f}, {:.2f}), IsCritical: {}", Damage,
                     DamagePosition.x, DamagePosition.y, DamagePosition.z, IsCritical);
}

std::string BlockWeaponDamageData::ToText() const {
  return fmt::format("WeaponType = {}{}", EnumName(BlockWeaponType), DamageData::ToText());
}

std::string BuffDamageData::ToText() const {
  return fmt::format("BuffDamageData {} {}", EnumName(BuffType), DamageData::ToText());
}

}  // namespace Game::inline Infrastructure
