/*
 * Builds the passenger balance from two sheets: game passengers keyed by their type and social
 * passengers in a list with unique IDs. Both sheets go through ParsePassenger, which also joins
 * two JSON cells into ability values, one with counts and damage and one with unlock levels. A
 * malformed ability cell is reported and treated as empty, so the rest of the row is still used.
 */
#include "Engine/Core/Console.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

constexpr float AbilitySeconds = 0.4f;  // over which the strikes of one use are spread

void ReportPassenger(std::string_view format, const auto&... values) {
  Console::Error("[PassengerBalanceConverter] {}", FillText(format, values...));
}

// A JSON list of lists. One that can't be read is logged and gives nothing.
template <class Number>
std::optional<std::vector<std::vector<Number>>> AbilityEntriesIn(const SheetCell& cell,
                                                                 std::string_view title,
                                                                 std::string_view form) {
  try {
    // A lone dash is read like an empty cell. Only a DataError is turned into a report here; other
    // exceptions pass through.
    return TryParseToJson<std::optional<std::vector<std::vector<Number>>>>(cell.Text == "-" ? "" : cell.Text);
  } catch (const DataError& failure) {
    ReportPassenger("Bad {0} cell, expected [{1},...]. Value: {2}. {3}", title, form, cell.Text,
                    failure.what());
    return std::nullopt;
  }
}

// A cell of [[1,5],[3,10]] gives level 5 for rarity 1 and level 10 for rarity 3. One bad or
// repeated entry rejects the whole cell, including the entries already taken.
OrderedMap<int, int> ParseAbilityUnlockLevels(const SheetCell& cell) {
  OrderedMap<int, int> levels;
  auto entries = AbilityEntriesIn<int>(cell, "ABILITY_UNLOCK_LEVELS", "[rarityIndex,unlockLevel]");
  if (!entries) return levels;
  for (const std::vector<int>& entry : *entries) {
    if (entry.size() != 2 || entry[0] < 1 || entry[1] < 1 || levels.contains(entry[0])) {
      ReportPassenger(
          "Bad ABILITY_UNLOCK_LEVELS entry: rarityIndex and unlockLevel must be positive, "
          "rarityIndex unique. Value: {0}",
          cell.Text);
      return {};
    }
    levels[entry[0]] = entry[1];
  }
  return levels;
}

// The unlock cell is parsed only once the values cell could be read. A refused unlock cell leaves
// the abilities in place with unlock level 0, while one bad entry among the values drops them all.
std::vector<PassengerAbilityValue> ParseAbilityValues(const SheetCell& cell, const SheetCell& unlockCell) {
  constexpr std::string_view Form = "[rarityIndex,count,damagePercent]";
  auto entries = AbilityEntriesIn<float>(cell, "ABILITY_VALUES", Form);
  if (!entries) return {};
  OrderedMap<int, int> unlockLevels = ParseAbilityUnlockLevels(unlockCell);

  std::vector<PassengerAbilityValue> values;
  auto has = [&](int rarity) {
    return std::ranges::count(values, rarity, &PassengerAbilityValue::rarityIndex) > 0;
  };
  // Counts arrive as floats because they share a list with the percentage. The range is tested
  // before the cast, since casting a float too large for int is undefined. 3.0 passes, and 2.5
  // fails because int(2.5) is 2.
  auto isCount = [](float number) { return number >= 1 && number < 0x1p31f && number == float(int(number)); };
  for (const std::vector<float>& entry : *entries) {
    if (entry.size() != 3) {
      // Every earlier entry has added one value, so values.size() is the index of the current
      // entry.
      ReportPassenger("Bad ABILITY_VALUES entry at index {0}, expected {1}. Value: {2}", values.size(), Form,
                      cell.Text);
      return {};
    }
    // The uniqueness test stands last because it casts the rarity to int, which isCount has by
    // then shown to be possible.
    if (!isCount(entry[0]) || !isCount(entry[1]) || entry[2] <= 0 || has(int(entry[0]))) {
      ReportPassenger(
          "Bad ABILITY_VALUES entry at index {0}: rarityIndex and count must be positive integers, "
          "damagePercent must be positive, and rarityIndex must be unique. Value: {1}",
          values.size(), cell.Text);
      return {};
    }
    const int* unlockLevel = unlockLevels.Find(int(entry[0]));
    // The fixed time is divided by the number of strikes: a count of 4 gives an interval of 0.4 /
    // 4 = 0.1 seconds. A rarity without an unlock entry gets level 0.
    values.push_back({.rarityIndex = int(entry[0]),
                      .count = int(entry[1]),
                      .interval = AbilitySeconds / entry[1],
                      .damagePercent = entry[2],
                      .unlockLevel = unlockLevel ? *unlockLevel : 0});
  }
  // An unlock level for an unlisted rarity is only reported; the parsed values are kept.
  for (const auto& [rarity, level] : unlockLevels)
    if (!has(rarity))
      ReportPassenger(
          "ABILITY_UNLOCK_LEVELS references rarity {0} that is missing from ABILITY_VALUES. Value: {1}",
          rarity, unlockCell.Text);
  // Entries may stand in any order in the cell, so they are put in order of rarity here.
  std::ranges::sort(values, {}, &PassengerAbilityValue::rarityIndex);
  return values;
}

PassengerBalanceData ParsePassenger(const SheetRow& row) {
  PassengerBalanceData data;
  row["BASE_VALUES"].ReadInto(data.base_values);
  data.PlayerWeaponType = row["WEAPON"].AsOr(PlayerWeaponType::None);
  row.Read({{"ID", data.id},
            {"LOCALIZATION", data.description},
            {"WEAPON_PARTS", data.weaponPartIDs},
            {"DAMAGE_STAT_NAME", data.damageStatName},
            {"RARITY", data.rarity}},
           Lookup::Optional);
  data.ability_values =
      ParseAbilityValues(row.Optional("ABILITY_VALUES"), row.Optional("ABILITY_UNLOCK_LEVELS"));
  return data;
}

PassengerBalanceConfig ParsePassengers(const Sheet& game, const Sheet& social) {
  PassengerBalanceConfig table;
  for (const SheetRow& row : game.Required()) {
    SheetCell key = row.Optional("passenger_type");
    PassengerType type = key.AsOr(PassengerType::none);
    // The row is parsed before its type is tested, so problems in its ability cells are reported
    // even when the row has no type and is left out.
    PassengerBalanceData data = ParsePassenger(row);
    if (type != PassengerType::none) AddOnce(table.gamePassengers, type, data, key);
  }
  for (const SheetRow& row : social.Required()) {
    PassengerBalanceData data = ParsePassenger(row);
    // A social row without base values is dropped in silence, before its ID is looked at. The
    // blank ID is tested ahead of the duplicate, so it gets its own message.
    if (data.base_values.empty()) continue;
    if (row.Find("ID", Lookup::Noted).IsEmpty())
      ReportPassenger("Social passenger row has no ID, skipped.");
    else if (std::ranges::count(table.socialPassengers, data.id, &PassengerBalanceData::id))
      ReportPassenger("Duplicate social passenger ID '{0}', skipped.", data.id);
    else
      table.socialPassengers.push_back(data);
  }
  return table;
}

}  // namespace

SheetConverter PassengerBalanceConverter() {
  return {ParsePassengers,
          {{"passengers_game", SheetConst::FEATURE}, {"passengers_social", SheetConst::FEATURE}}};
}

}  // namespace Game::inline ConfigSystem
