#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/BlockType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"

namespace Game {

// The keys of names and descriptions. A value that has no name to show, such as a random one, gives its own
// name, which is no key.
std::string ToLocalizationKey(BlockWeaponType type);
std::string ToShortLocalizationKey(BlockWeaponType type);
std::string ToLocalizationKey(PlayerWeaponType type);
std::string ToLocalizationKey(PlayerWeaponPartType type);
std::string ToLocalizationKey(PlayerWeaponPartBufType type);
std::string ToLocalizationKey(PassengerType type);
std::string ToLocalizationKey(PassengerAbilityType type);
std::string ToLocalizationKey(PassengerUpgradeStatType type);
std::string ToLocalizationKey(BlockType type);
std::string ToLocalizationKey(CurrencyType type);  // as it stands inside a sentence
std::string ToSkillDescriptionLocalizationKey(PassengerType type);

std::string GetTowerRankLocalizationKey(std::string_view rankName);
std::string GetSkinOfferTitleLocalizationKey(std::string_view skinId);
std::string GetPartNameLocalizationKey(PlayerWeaponType weapon, PlayerWeaponPartType part);

// What the key of a plural form ends in, for a language such as "en".
const char* PluralSuffix(std::string_view language, int count);

}  // namespace Game
