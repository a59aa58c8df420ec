/*
 * Holds three parsers that share no state: unlock levels by passenger type, the factors of social
 * passengers by game level, and the passenger upgrades with their summon settings. The upgrade
 * parser lets two helpers fill one table, parameters first and levels second, and then checks the
 * summon prices against what was read. The unlock and upgrade sheets get their titles normalised
 * before a column is looked up, so the lookups use the normalised spelling.
 */
#include <map>

#include "Engine/Core/Console.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceConfig.hpp"
#include "Features/Passengers/Balance/SocialPassengersBalanceConfig.hpp"
#include "Features/Stops/Passengers/PassengerUnlockLevelsData.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// "Passenger Type" and "passenger_type" are one title.
std::string SqueezedTitle(std::string_view title) {
  std::string squeezed = CsvUtility::ToLower(title);
  std::erase_if(squeezed, [](char c) { return c == '_' || c == ' '; });
  return squeezed;
}

PassengerUnlockLevelsData ParseUnlockLevels(const Sheet& fetched) {
  // From here on columns must be asked for in squeezed form, "passengertype" and not
  // "passenger_type".
  const Sheet sheet = fetched.Required().Retitled(SqueezedTitle);
  if (!sheet.HasColumn("passengertype", Lookup::Exact) || !sheet.HasColumn("level", Lookup::Exact))
    sheet.Fail("[PassengerUnlockLevels] Expected passenger_type and level columns.");

  std::vector<PassengerUnlockLevel> rows;
  for (const SheetRow& row : sheet) {
    SheetCell kind = row["passengertype"], level = row["level"];
    // Rows blank in both columns are spacers and cause no message.
    if (kind.IsEmpty() && level.IsEmpty()) continue;
    // An unreadable type becomes none and an unreadable level becomes 0, so the check below
    // catches them together with a level that is really below 1.
    PassengerUnlockLevel unlock{kind.TryMember<PassengerType>({.numbers = Spelling::Any, .anyCase = true})
                                    .value_or(PassengerType::none),
                                level.TryInt().value_or(0)};
    // Bad rows are logged and skipped one by one. Of two rows for the same passenger the first
    // valid one stays.
    if (unlock.passengerType == PassengerType::none || unlock.level < 1)
      Console::Error("[PassengerUnlockLevels] Invalid row: passenger_type='{}', level='{}'.", kind.Text,
                     level.Text);
    else if (std::ranges::count(rows, unlock.passengerType, &PassengerUnlockLevel::passengerType))
      Console::Error("[PassengerUnlockLevels] Duplicate passenger_type: {}.", EnumName(unlock.passengerType));
    else
      rows.push_back(unlock);
  }
  // Single bad rows are tolerated, but a sheet that leaves nothing usable fails.
  if (rows.empty()) sheet.Fail("[PassengerUnlockLevels] The sheet has no valid row.");
  // The sort is stable, so passengers with equal levels keep their sheet order: levels 5, 3, 5 for
  // A, B, C give B, A, C.
  std::ranges::stable_sort(rows, {}, &PassengerUnlockLevel::level);
  Console::Message(
      "[PassengerUnlockLevels] Parsed {} passengers from sheet {}: {}", rows.size(), sheet.Id,
      JoinTexts(rows, ", ", [](auto& row) { return FillText("{0} -> {1}", row.passengerType, row.level); }));
  return {rows};
}

SocialPassengersBalanceConfig ParseSocialScaling(const Sheet& sheet) {
  SocialPassengersBalanceConfig table;
  for (const SheetRow& row : sheet.Required()) {
    // Each row becomes one band in sheet order; nothing here sorts the bands or looks for repeated
    // levels.
    SocialPassengersBalanceData& band = table.Levels.emplace_back();
    row.Read({{"game_level", band.GameLevel}, {"k1", band.K1}, {"k2", band.K2}});
  }
  return table;
}

// ---- upgrades and summons

// A title may have notes in further lines.
std::string FirstLineOfTitle(std::string_view title) {
  // The outer quotes go first, then all from the first line break on. A quote that closed the
  // first line is at the end only after that cut, hence the second trim: "CARDS" in quotes with a
  // note below gives plain CARDS. Without a line break substr keeps the whole title.
  title = Trim(title, "\"");
  return std::string(Trim(Trim(title.substr(0, title.find_first_of("\r\n"))), "\""));
}

void ParseSummonParams(const Sheet& sheet, PassengerUpgradeBalanceConfig& table) {
  constexpr std::string_view OptionPrefix = "SummonOption_";
  PassengerSingleParams& it = table.singleParams;
  // The fields refer to members of the table, so a matching parameter is written straight into it.
  // Many settings are listed under two spellings that lead to the same member.
  const SheetFields fields = {{"SUMMON_X1_COUNT", it.summonX1Count},
                              {"SummonX1Count", it.summonX1Count},
                              {"SUMMON_X10_COUNT", it.summonX10Count},
                              {"SummonX10Count", it.summonX10Count},
                              {"FREE_SUMMONS_PER_DAY", it.freeSummonsPerDay},
                              {"FreeSummonsPerDay", it.freeSummonsPerDay},
                              {"SUMMON_X1_PRICE", it.summonX1Price},
                              {"SummonX1Price", it.summonX1Price},
                              {"SUMMON_X10_PRICE", it.summonX10Price},
                              {"SummonX10Price", it.summonX10Price},
                              {"SUMMON_X1_GEMS_PRICE", it.summonX1PriceGems},
                              {"SummonX1PriceGems", it.summonX1PriceGems},
                              {"SUMMON_X10_GEMS_PRICE", it.summonX10PriceGems},
                              {"SummonX10PriceGems", it.summonX10PriceGems},
                              {"ProbabilityK", it.probabilityK},
                              {"BossReward", it.bossReward},
                              {"SummonRarityWeights", table.rarityWeights.summon},
                              {"InGameRarityWeights", table.rarityWeights.inGame}};

  // Options are gathered by the number in their name, so SummonOption_2 comes after SummonOption_1
  // whatever their row order. A repeated number replaces the earlier option.
  std::map<int, PassengerSummonOption> options;
  for (const SheetParam& param : ParamsOf(sheet, {ParamRule::VersionedOnly, Lookup::Required})) {
    // Plain settings are consumed here. Other names without the option prefix are ignored without
    // a message.
    if (param.SetIn(fields) || !param.Name.starts_with(OptionPrefix)) continue;
    // A copy of the value cell is given the number from the parameter's name, so that this number
    // is read by the ordinary cell conversion, under the column it came from.
    SheetCell key = param.Value;
    key.Text = param.Name.substr(OptionPrefix.size());
    key.Column = "PARAM_NAME";
    int place = key.As<int>();
    // Exactly two positive numbers are needed: SummonOption_2 = [10,900] gives a count of 10 and a
    // price of 900. Anything else that reads as a list is logged and skipped.
    if (auto pair = param.Value.As<std::vector<int>>(); pair.size() == 2 && pair[0] > 0 && pair[1] > 0)
      options[place] = {.count = pair[0], .price = pair[1]};
    else
      Log::Config::Error("[PassengerUpgrade] {0} = <{1}>: expected [multiplier, price], skipped.", param.Name,
                         param.Value.Text);
  }
  // Only the order of the numbers is carried over; the numbers themselves aren't stored.
  for (const auto& [place, option] : options) table.summonOptions.push_back(option);
}

void ParsePassengerLevels(const Sheet& sheet, PassengerUpgradeBalanceConfig& table) {
  // Ties each percentage column to its passenger. A column that isn't listed here isn't read into
  // statPercents.
  constexpr std::pair<std::string_view, PassengerType> StatColumns[] = {
      {"BARMAN_DMG_PERCENT", PassengerType::barman},
      {"GORGON_DMG_PERCENT", PassengerType::gorgon},
      {"WIZARD_DMG_PERCENT", PassengerType::wizard},
      {"THOR_DMG_PERCENT", PassengerType::thor},
      {"DIVER_DMG_PERCENT", PassengerType::diver},
      {"REPAIR_MAN_HP_PERCENT", PassengerType::repairman},
      {"ANGEL_HP_PERCENT", PassengerType::angel},
      {"DRONE_DMG_PERCENT", PassengerType::dronePilot},
      {"MYSTERIOUS_INCREASE_PERCENT", PassengerType::mysterious},
      {"NINJA_DMG_PERCENT", PassengerType::ninja}};
  std::vector<PassengerLevelData> levels;
  for (const SheetRow& row : sheet.With("LEVEL")) {
    PassengerLevelData& level = levels.emplace_back();
    row.Read({{"LEVEL", level.level},
              {"CARDS", level.cards},
              {"COINS", level.coins},
              {"COOLDOWN_PERCENT", level.cooldownPercent},
              {"TOWER_LEVEL", level.towerLevel}});
    // Only an existing cell adds an entry, so an absent column leaves the passenger out of the map
    // instead of giving it 0.
    for (const auto& [column, kind] : StatColumns)
      if (SheetCell cell = row.Optional(column); cell.Exists) level.statPercents[kind] = cell.As<float>();
  }
  // The list is moved away here and must not be used afterwards.
  SplitLevels(std::move(levels), table.levels, table.cycleRows);
}

PassengerUpgradeBalanceConfig ParsePassengerUpgrades(const Sheet& params, const Sheet& levels) {
  PassengerUpgradeBalanceConfig table;
  ParseSummonParams(params.Retitled(FirstLineOfTitle), table);
  ParsePassengerLevels(levels.Retitled(FirstLineOfTitle), table);
  // Runs after the parameters are read because it needs both the single prices and the options. A
  // price below 1 is accepted if an option has the same count: an x10 price of 0 with an option of
  // count 10 logs nothing. The table is returned in either case.
  for (auto [count, price] :
       {std::pair(1, table.singleParams.summonX1Price), {10, table.singleParams.summonX10Price}})
    if (price < 1 && !std::ranges::count(table.summonOptions, count, &PassengerSummonOption::count))
      Log::Config::Error("[PassengerUpgrade] missing a positive price for Summon x{0}.", count);
  return table;
}

}  // namespace

SheetConverter PassengerUnlockLevelsConverter() {
  return {ParseUnlockLevels, {{"passenger_unlock_levels", SheetConst::FEATURE}}};
}
SheetConverter SocialPassengersBalanceConverter() {
  return {ParseSocialScaling, {{"passengers_social_scaling", SheetConst::FEATURE}}};
}
SheetConverter PassengerUpgradeBalanceConverter() {
  return {
      ParsePassengerUpgrades,
      {{"passenger_upgrade_params", SheetConst::FEATURE}, {"passenger_upgrade_levels", SheetConst::FEATURE}},
      SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
