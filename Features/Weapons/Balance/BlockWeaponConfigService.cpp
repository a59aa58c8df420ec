/*
 * Finds a gun's numbers in the balance table by gathering the rows of its kind in table order and
 * using the level as an index into them.
 */
#include "Features/Weapons/Balance/BlockWeaponConfigService.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"

namespace Game::inline Weapons {

std::vector<const WeaponData*> BlockWeaponConfigService::RowsOf(BlockWeaponType type) {
  std::vector<const WeaponData*> rows;
  for (const WeaponData& row : _configService->Get<WeaponParamConfig>().Data)
    if (row.BlockWeaponType == type) rows.push_back(&row);
  return rows;
}

const WeaponUpgradeAttackConfig& BlockWeaponConfigService::GetWeaponAttackConfig(BlockWeaponType type,
                                                                                 int level) {
  std::vector<const WeaponData*> rows = RowsOf(type);
  if (rows.empty()) throw std::out_of_range(fmt::format("weapon_param_config has no {}", EnumName(type)));
  // PresentLevel is -1, so it must be swapped for the real level before the range check below.
  if (level == PresentLevel) level = GetPresentLevel(type);
  if (level >= 0 && level < int(rows.size())) return rows[size_t(level)]->AttackConfig;
  // With four rows, level 4 is logged and gets row 3, and so does level -2.
  Console::Error("Index out of range: {} {} {}", level, rows.size(), EnumName(type));
  return rows.back()->AttackConfig;
}

}  // namespace Game::inline Weapons
