/*
 * Works out a passenger's power, cooldown, ability values and texts from its row of base values,
 * the collection's upgrade state and the cards of the run. Methods that take a State answer for
 * any level and leave the cards out, which is what the comparison of two levels needs; Power and
 * Cooldown start from the stored state and put the run's percents on top. Construct and
 * SetAbilityValues fill the row's part, ResetData clears the rest. Texts pass through each class's
 * Describe, which decides which number goes into which placeholder.
 */
#include "Features/Passengers/PassengerConfigData.hpp"

#include "Engine/Data/TextFormat.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"

namespace Game::inline Passengers {
namespace {

using Row = PassengerUpgradeStatViewData;
using StatType = PassengerUpgradeStatType;
using Format = PassengerUpgradeStatValueFormat;

std::string Highlighted(const std::string& text) { return WithColor(text, GainColor); }

// Cuts the fraction off instead of rounding, so 2.9 becomes "2".
std::string Whole(float value) { return std::to_string(int(value)); }

// A cooldown of 0 or less means there is none and must stay so, whatever the percent. Otherwise 10
// seconds with -20 percent give 8, and anything from -100 percent down stops at 0.
float ChangeCooldown(float seconds, float percent) {
  return seconds <= 0 ? seconds : std::max(seconds * (1 + percent / 100), 0.0f);
}

}  // namespace

// Sets only what comes from the row; upgrades, card bonuses and ability values are left as they
// were. A stat name of nothing but spaces counts as missing and becomes DMG.
void PassengerConfigData::Construct(std::vector<float> baseValues, std::string desc, int rarity,
                                    std::string_view damageStatName) {
  values = std::move(baseValues);
  description = std::move(desc);
  Rarity = rarity;
  _damageStatName = Trim(damageStatName);
  if (_damageStatName.empty()) _damageStatName = "DMG";
}

// Clears the collection's upgrade along with the run's bonuses, so SetUpgrade has to follow if the
// level still matters. SetAbilityLevel can only raise the level, which makes this the way back to
// -1. The row's values, texts and ability entries stay.
void PassengerConfigData::ResetData() {
  _bonusPowerPercent = _mysteriousDamageBonusPercent = _abilityCooldownPercent = 0;
  _upgradeState = {};
  _abilityLevel = -1;
}

// ---- numbers

float PassengerConfigData::PowerForUpgradeState(const State& state) const {
  return ValueAt(0) * (1 + state.StatPercent / 100);
}
// Levels and cards multiply: a base of 50 with 20 percent from the level is 60, and 10 percent
// from cards makes it 66. ScaledPower goes through the virtual PowerForUpgradeState, so classes
// whose levels add points keep their own rule here.
float PassengerConfigData::Power() const { return ScaledPower() * (1 + _bonusPowerPercent / 100); }

float PassengerConfigData::CooldownForUpgradeState(const State& state) const {
  return ChangeCooldown(ValueAt(1), state.CooldownPercent);
}
// The two percents apply one after the other, not as a sum: 10 seconds with -20 from the level and
// -10 from abilities are 8, then 7.2.
float PassengerConfigData::Cooldown() const {
  return ChangeCooldown(CooldownForUpgradeState(_upgradeState), _abilityCooldownPercent);
}

// Levels add points to the base, so 30 with a StatPercent of 15 gives 45. The lower bound keeps a
// missing value from reviving the train with no health.
float PassengerConfigData::ReviveHpPercentForUpgradeState(const State& state) const {
  return std::clamp(ValueAt(0) + state.StatPercent, 1.0f, 100.0f);
}

// ---- texts

std::string PassengerConfigData::GetDisplayName(Texts& texts) const {
  return texts.Localize(ToLocalizationKey(passengerType));
}

std::string PassengerConfigData::FormatPower(float power) { return FormatNumber(power, "0"); }
std::string PassengerConfigData::CooldownString(Texts& texts) const {
  return texts.Number(Cooldown(), "0.#");
}

// Marks are coloured in the template before the numbers go in, so the arguments themselves are not
// searched for marks.
std::string PassengerConfigData::FillDescription(const std::string& first, const std::string& second,
                                                 const std::string& third) const {
  return FillText(ColorMarked(description, GainColor), first, second, third);
}

// The step of cards grows with rarity, which counts from 0: a step of 5 at rarity 2 reads +15%.
std::string PassengerConfigData::GetBuffDescription(int rarity, Texts& texts) const {
  return texts.Localize("ui/stats/damage") + " +" + Highlighted(FormatPower(UpgradePercent(rarity)) + "%");
}
std::string RepairmanPassengerConfigData::GetBuffDescription(int rarity, Texts& texts) const {
  return texts.Localize("ui/stats/heal") + " +" + Highlighted(FormatPower(UpgradePercent(rarity)) + "%");
}

std::string NinjaPassengerConfigData::Describe(const std::string& power, Texts& texts) const {
  return FillDescription(power, CooldownString(texts), FormatPower(SmallShurikenDamagePercent()));
}
// Here the cooldown comes first and the power last, unlike in the other classes, so the
// description's placeholders must follow this order.
std::string CooldownAttackWithEffectPassengerConfigData::Describe(const std::string& power,
                                                                  Texts& texts) const {
  return FillDescription(CooldownString(texts), Whole(EffectDuration()), power);
}
std::string GeyserPassengerConfigData::Describe(const std::string& power, Texts& texts) const {
  return FillDescription(power, CooldownString(texts), Whole(Duration()));
}
// The power is left out, since his text speaks only of what he takes and gives.
std::string DevilPassengerConfigData::Describe(const std::string&, Texts&) const {
  return FillDescription(Whole(ReducePower()), Whole(AddPower()));
}
std::string DefenderPassengerConfigData::Describe(const std::string& power, Texts&) const {
  return FillDescription(power, Whole(HpThreshold()));
}

// ---- the comparison of two levels

Row PassengerConfigData::PrimaryStat() const {
  return {.StatType = StatType::DamagePercent, .Label = _damageStatName};
}
Row MysteriousPassengerConfigData::PrimaryStat() const {
  return {.StatType = StatType::DamagePercent, .Label = _damageStatName, .ValueFormat = Format::Percent};
}
Row CooldownAttackWithEffectPassengerConfigData::PrimaryStat() const {
  return {.StatType = StatType::DamagePercent, .Label = _damageStatName, .ValueFormat = Format::Percent};
}
Row RepairmanPassengerConfigData::PrimaryStat() const {
  return {.StatType = StatType::HealPercent, .Label = "Heal", .ValueFormat = Format::Percent};
}

// The primary row must stay first, as its values are written by index. The cooldown row appears if
// either level has a cooldown, and is left out for passengers that have none at both.
std::vector<Row> PassengerConfigData::GetUpgradeStats(const State& current, const State& next) const {
  std::vector<Row> rows{PrimaryStat()};
  rows[0].CurrentValue = PowerForUpgradeState(current);
  rows[0].NextValue = PowerForUpgradeState(next);
  float now = CooldownForUpgradeState(current), then = CooldownForUpgradeState(next);
  if (now > 0 || then > 0)
    rows.push_back({StatType::CooldownPercent, "Cooldown", now, then, Format::Seconds});
  return rows;
}

// Replaces the usual rows altogether, because his first value is health after a revival and not
// damage.
std::vector<Row> AngelPassengerConfigData::GetUpgradeStats(const State& current, const State& next) const {
  return {{StatType::ReviveHpPercent, "Revive HP", ReviveHpPercentForUpgradeState(current),
           ReviveHpPercentForUpgradeState(next), Format::Percent}};
}

// Unlock levels are shown levels, one above LevelIndex. Going from index 3 to 5 therefore counts
// abilities that open at 5 or 6, but not at 4, which is already open.
bool PassengerConfigData::GainsBetween(const State& current, const State& later) const {
  return std::ranges::any_of(GetUpgradeStats(current, later),
                             [](const Row& row) { return row.NextValue != row.CurrentValue; }) ||
         std::ranges::any_of(_abilityValues, [&](const PassengerAbilityValue& value) {
           return value.unlockLevel > current.LevelIndex + 1 && value.unlockLevel <= later.LevelIndex + 1;
         });
}

// ---- abilities

void PassengerConfigData::SetAbilityValues(std::vector<PassengerAbilityValue> abilityValues) {
  _abilityValues = std::move(abilityValues);
  std::ranges::stable_sort(_abilityValues, {}, &PassengerAbilityValue::rarityIndex);
  auto repeated = std::ranges::adjacent_find(_abilityValues, {}, &PassengerAbilityValue::rarityIndex);
  if (_abilityValues.empty() || (_abilityValues[0].rarityIndex >= 1 && repeated == _abilityValues.end()))
    return;
  Log::Gameplay::Error("[PassengerConfigData] Ability rarities must be positive and unique.");
  _abilityValues.clear();
}

// The pointer leads into the stored list, so it is good only until SetAbilityValues is called
// again or this object is gone.
const PassengerAbilityValue* PassengerConfigData::FindAbilityValue(int rarityIndex) const {
  auto found = std::ranges::find(_abilityValues, rarityIndex, &PassengerAbilityValue::rarityIndex);
  return found != _abilityValues.end() ? &*found : nullptr;
}

// Finds the first rarity above the current level: with entries 1, 3 and 4, level -1 gives 1, level
// 1 gives 3 and level 4 gives -1. Unlock levels are not looked at; IsAbilityRarityUnlocked answers
// that.
int PassengerConfigData::NextAbilityLevel() const {
  auto next =
      std::ranges::upper_bound(_abilityValues, _abilityLevel, {}, &PassengerAbilityValue::rarityIndex);
  return next != _abilityValues.end() ? next->rarityIndex : -1;
}

// Takes the last entry not above the current level, so with entries 1 and 3 a level of 2 still
// uses entry 1. Before the first card there is one shot at full damage.
PassengerAbilityValue PassengerConfigData::CurrentAbilityValue() const {
  auto next =
      std::ranges::upper_bound(_abilityValues, _abilityLevel, {}, &PassengerAbilityValue::rarityIndex);
  if (next == _abilityValues.begin()) return {.count = 1, .damagePercent = 100};
  return *std::prev(next);
}

// A percent of 0 or less counts as not set and leaves damage unchanged; 150 gives 1.5.
float PassengerConfigData::CurrentAbilityDamageFactor() const {
  float percent = CurrentAbilityValue().damagePercent;
  return percent > 0 ? percent / 100 : 1;
}

bool PassengerConfigData::IsAbilityRarityUnlocked(int rarityIndex) const {
  const PassengerAbilityValue* value = FindAbilityValue(rarityIndex);
  return value && levelIndex() + 1 >= value->unlockLevel;
}

// Matches the shown level exactly, so earlier unlocks are not repeated. The rarities come out in
// ascending order.
std::vector<int> PassengerConfigData::GetAbilityRaritiesUnlockedAtLevel(int displayLevel) const {
  std::vector<int> rarities;
  for (const PassengerAbilityValue& value : _abilityValues)
    if (value.unlockLevel == displayLevel) rarities.push_back(value.rarityIndex);
  return rarities;
}

std::string PassengerConfigData::GetAbilityBuffDescription(int rarityIndex, Texts& texts) const {
  const PassengerAbilityValue* value = FindAbilityValue(rarityIndex);
  if (!value) return description;
  static const OrderedMap<PassengerType, std::string> things = {
      {PassengerType::barman, "bottle"}, {PassengerType::dronePilot, "bullet"},
      {PassengerType::thor, "hammer"},   {PassengerType::wizard, "meteor"},
      {PassengerType::diver, "geyser"},  {PassengerType::ninja, "shuriken"}};
  const std::string prefix = "ui/passengerAbilityBuffs/";
  std::string format = passengerType == PassengerType::diver        ? "summonsFormat"
                       : passengerType == PassengerType::dronePilot ? "firesFormat"
                                                                    : "throwsFormat";
  // Types without a word of their own are named by the passenger's localized name, which has no
  // plural form here.
  const std::string* thing = things.Find(passengerType);
  return FillText(texts.Localize(prefix + format), Highlighted(std::to_string(value->count)),
                  thing ? texts.LocalizePlural(prefix + *thing, value->count)
                        : texts.Localize(ToLocalizationKey(passengerType)));
}

}  // namespace Game::inline Passengers
