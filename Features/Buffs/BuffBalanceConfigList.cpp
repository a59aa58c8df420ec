/*
 * Works out which values a balance row has at a given rarity, and builds the names by which the
 * row is known elsewhere. A level counts as available only when its list of values isn't empty.
 * IDs and most localization keys are put together from enumerator names. Renaming an enumerator
 * therefore breaks the match with saved IDs and with the keys of the texts.
 */
#include "Features/Buffs/BuffBalanceConfigList.hpp"

#include "Engine/Data/Enum.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Buffs {

// PassengerDmg has the same value as Universal, 2, so it comes out as "universal"; a case of its
// own would be a duplicate label and not compile.
const char* CardStrategy::Name(int strategyId) {
  switch (strategyId) {
    case None:
      return "unassigned";
    case Tank:
      return "tank";
    case CritHero:
      return "crit_hero";
    case Universal:
      return "universal";
    case Weapon:
      return "weapon";
    case Poison:
      return "poison";
    default:
      return "unknown";
  }
}

bool BaseBuffBalanceConfig::IsAvailableAt(int level) const {
  return level >= 0 && level < int(valuesPerLevel.size()) && !valuesPerLevel[size_t(level)].empty();
}

std::vector<int> BaseBuffBalanceConfig::AvailableLevelIndexes() const {
  std::vector<int> levels;
  for (int level = 0; level < int(valuesPerLevel.size()); ++level)
    if (IsAvailableAt(level)) levels.push_back(level);
  return levels;
}

// The level is clamped first, then an empty one gives way to the first level that has values. With
// valuesPerLevel {{}, {5}, {}}, level 9 becomes 2, which is empty, so an error is logged and {5}
// from level 1 is returned. The pointer leads into this row and is good only while its values stay
// in place.
const std::vector<float>* BaseBuffBalanceConfig::FindValues(int level) const {
  if (valuesPerLevel.empty()) return nullptr;
  int nearest = std::clamp(level, 0, int(valuesPerLevel.size()) - 1);
  if (IsAvailableAt(nearest)) return &valuesPerLevel[size_t(nearest)];
  Log::Gameplay::Error("Buff {0} is not available for level {1}", ID(), level);
  std::vector<int> levels = AvailableLevelIndexes();
  return levels.empty() ? nullptr : &valuesPerLevel[size_t(levels.front())];
}

std::string AllTowerBuffBalanceConfig::DisplayName() const {
  return EnumName(allTowerBuffType) + (buffName.empty() ? "" : " (" + buffName + ")");
}

std::string AllTowerBuffBalanceConfig::ID() const {
  return EnumName(BuffType::allTower) + EnumName(allTowerBuffType);
}
std::string AllTowerBuffBalanceConfig::NameLocalizationKey() const {
  return "ui/towerBuffs/" + EnumName(allTowerBuffType) + "Name";
}
std::string AllTowerBuffBalanceConfig::DescriptionLocalizationKey() const {
  return "ui/towerBuffs/" + EnumName(allTowerBuffType) + "Description";
}

std::string BasePassengerBuffBalanceConfig::NameLocalizationKey() const {
  return ToLocalizationKey(PassengerType);
}

std::string PassengerBuffBalanceConfig::ID() const {
  return EnumName(BuffType::specialPassenger) + EnumName(PassengerType);
}

std::string PassengerAbilityBuffBalanceConfig::ID() const {
  return EnumName(BuffType::specialPassengerAbility) + EnumName(PassengerType);
}

// The gun is part of the ID because kinds such as addShot occur on several guns. The prefix is
// blockWeapon although the factory gives these buffs the type blockWeaponEvo; loading compares
// type and ID separately, so both must stay as they are for saved chips to be found.
std::string BlockWeaponBuffBalanceConfig::ID() const {
  return EnumName(BuffType::blockWeapon) + EnumName(blockWeaponType) + EnumName(BlockWeaponBuffType);
}
std::string BlockWeaponBuffBalanceConfig::NameLocalizationKey() const {
  return "ui/weaponBuffs/" + EnumName(blockWeaponType) + "_" + EnumName(BlockWeaponBuffType) + "Name";
}
std::string BlockWeaponBuffBalanceConfig::DescriptionLocalizationKey() const {
  return "ui/weaponBuffs/" + EnumName(blockWeaponType) + "_" + EnumName(BlockWeaponBuffType) + "Description";
}

}  // namespace Game::inline Buffs
