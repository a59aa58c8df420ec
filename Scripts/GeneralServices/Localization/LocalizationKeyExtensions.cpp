/*
 * Builds the keys under which texts are looked up, mostly by joining a fixed prefix to the name of
 * an enum member. KeyFrom also lowers the first letter and gives members before a chosen one back
 * as their bare name, while the plain joins keep the name's case and check nothing. PluralSuffix
 * stands apart: it picks the ending that LocalizationService::LocalizePlural adds to a base key.
 */
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

#include <algorithm>

#include "Engine/Data/Enum.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game {
namespace {

// "ui/blockWeapons/machineGun" for the members from `first` on.
template <class E>
std::string KeyFrom(E first, std::string_view prefix, E type) {
  std::string name = EnumName(type);
  // Values below `first` and numbers that no member has leave without a prefix.
  // ToShortLocalizationKey relies on this: it adds "Short" only to what starts with "ui/".
  if (type < first || !MembersOf<E>().Find(int(type))) return name;
  name[0] = char(std::tolower(name[0]));
  return std::string(prefix) + name;
}

}  // namespace

std::string ToLocalizationKey(BlockWeaponType type) {
  return KeyFrom(BlockWeaponType::FlameThrower, "ui/blockWeapons/", type);
}
std::string ToShortLocalizationKey(BlockWeaponType type) {
  std::string key = ToLocalizationKey(type);
  return key.starts_with("ui/") ? key + "Short" : key;
}
std::string ToLocalizationKey(PlayerWeaponType type) {
  return KeyFrom(PlayerWeaponType::Revolver, "ui/playerWeapons/", type);
}
std::string ToLocalizationKey(PlayerWeaponPartType type) { return "ui/weaponPartTypes/" + EnumName(type); }
std::string ToLocalizationKey(PlayerWeaponPartBufType type) { return "ui/weaponPartBuffs/" + EnumName(type); }
std::string ToLocalizationKey(PassengerType type) {
  // Tested before KeyFrom because the hero's name lies under a menu key, not among the passenger
  // names.
  if (type == PassengerType::mainHero) return std::string(Localization::Menu::HERO);
  return KeyFrom(PassengerType::repairman, "ui/passengerNames/", type);
}
std::string ToLocalizationKey(PassengerAbilityType type) {
  return KeyFrom(PassengerAbilityType::thorHammer, "ui/passengerAbilities/", type);
}

std::string ToLocalizationKey(PassengerUpgradeStatType type) {
  using Stats = Localization::Stats;
  // Indexed by the enum's number, so the order here must follow PassengerUpgradeStatType. A
  // negative number turns into a huge size_t and so ends in EnumName as well.
  constexpr std::string_view keys[] = {Stats::DMG, Stats::COOLDOWN, Stats::REVIVE_HP, Stats::HEAL};
  return size_t(type) < std::size(keys) ? std::string(keys[size_t(type)]) : EnumName(type);
}

std::string ToLocalizationKey(BlockType type) { return "ui/blocks/" + EnumName(type); }
std::string ToSkillDescriptionLocalizationKey(PassengerType type) {
  return "ui/passengerSkills/" + EnumName(type) + "Description";
}

std::string GetTowerRankLocalizationKey(std::string_view rankName) {
  std::string key = "ui/towerRanks/" + std::string(rankName);
  // "Iron Two" gives "ui/towerRanks/IronTwo".
  std::erase(key, ' ');
  return key;
}
std::string ToLocalizationKey(CurrencyType type) { return "ui/currencies/" + EnumName(type); }

std::string GetSkinOfferTitleLocalizationKey(std::string_view skinId) {
  return "ui/skinOffers/" + std::string(skinId);
}
std::string GetPartNameLocalizationKey(PlayerWeaponType weapon, PlayerWeaponPartType part) {
  return "ui/weaponParts/" + EnumName(weapon) + EnumName(part);
}

const char* PluralSuffix(std::string_view language, int count) {
  // Cuts "en-US" down to "en"; a shorter or empty text stays as it is.
  language = language.substr(0, 2);
  if (language == "ja" || language == "zh" || language == "ko") return "_many";
  if (language != "ru" && language != "uk") return count == 1 ? "_one" : "_many";
  // Russian and Ukrainian go by the last digits: 1 and 21 give "_one", 22 gives "_few", while 0,
  // 5, 11 to 14 and 112 give "_many".
  int last = count % 10, lastTwo = count % 100;
  if (last == 1 && lastTwo != 11) return "_one";
  return last >= 2 && last <= 4 && (lastTwo < 12 || lastTwo > 14) ? "_few" : "_many";
}

}  // namespace Game
