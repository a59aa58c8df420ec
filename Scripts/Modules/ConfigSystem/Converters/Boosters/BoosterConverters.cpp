/*
 * Turns sheets into the booster and the reactor balance tables. The two functions at the end pair
 * a parser with the sheets it needs; the downloader fetches those and calls the parser.
 * ParseBoosters makes one entry per usable row, while ParseReactor has three helpers fill their
 * own parts of one table. Names that match no booster are logged or passed over and the rest is
 * still read, but a reactor without text in its levels or params fails as a whole.
 */
#include "Engine/Core/Console.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// One number or a list of them. A bad cell spoils only its row.
void FillBoosterValue(BoosterBalanceData& booster, const SheetCell& cell) {
  try {
    // The opening bracket alone decides between the two forms, and a single number leaves values
    // as it was.
    if (!cell.Text.starts_with('[')) return cell.ReadInto(booster.value);
    cell.ReadInto(booster.values);
    // value follows the first of the list, so code that reads only value still gets a number: "[5,
    // 7]" gives 5 and "[]" gives 0.
    booster.value = booster.values.empty() ? 0 : booster.values.front();
  } catch (const SheetError& failure) {
    Console::Error("Booster balance: cant parse Value '{}' of {}: {}", cell.Text,
                   EnumName(booster.boosterType), failure.what());
  }
}

BoosterBalanceConfig ParseBoosters(const Sheet& sheet) {
  BoosterBalanceConfig table;
  for (const SheetRow& row : sheet.Required().With("BoosterType")) {
    SheetCell name = row["BoosterType"];
    std::optional<BoosterType> type = name.TryMember<BoosterType>();
    if (!type) Console::Warning("Booster balance: unknown BoosterType '{}', row skipped", name.Text);
    // An unknown type is warned about above, while none is skipped in silence. Both leave before
    // an entry is made, so neither puts an empty booster into the table.
    if (!type || type == BoosterType::none) continue;
    // Each row adds its own entry, even for a type that came before. The reference holds only
    // until the next emplace_back, so it isn't kept beyond this pass.
    BoosterBalanceData& booster = table.boosters.emplace_back();
    booster.boosterType = *type;
    row.Read({{"cooldown", booster.cooldown}, {"byDefault", booster.unlockedByDefault}}, Lookup::Optional);
    // The type is already set at this point, which lets a failure name the booster. Its entry
    // stays in the table.
    FillBoosterValue(booster, row["Value"]);
  }
  return table;
}

// ---- the reactor

std::optional<BoosterType> BoosterNamed(std::string_view name) {
  // Case doesn't matter here, so titles in capitals find their members.
  return FindMember<BoosterType>(name, {.numbers = Spelling::OfMembers, .anyCase = true});
}

// Quotes left around a title would break the lookups by name and by ending: a title that ends in a
// quote doesn't end with _DMG_PERCENT.
Sheet WithUnquotedTitles(const Sheet& sheet) {
  return sheet.Retitled([](std::string_view title) { return std::string(Trim(title, "\"")); });
}

void ParseReactorParams(const Sheet& sheet, ReactorBalanceConfig& table) {
  constexpr std::string_view WeightPrefix = "WEIGHT_";
  // Ties each parameter's name to the member of table that it fills, so a new plain parameter
  // needs just a line here.
  const SheetFields fields = {{"SUMMON_X1_COUNT", table.summonX1.count},
                              {"SUMMON_X1_PRICE", table.summonX1.price},
                              {"SUMMON_X1_GEMS_PRICE", table.summonX1.gemsPrice},
                              {"SUMMON_X10_COUNT", table.summonX10.count},
                              {"SUMMON_X10_PRICE", table.summonX10.price},
                              {"SUMMON_X10_GEMS_PRICE", table.summonX10.gemsPrice},
                              {"FREE_SUMMONS_PER_DAY", table.freeSummonsPerDay},
                              {"PROBABILITY_K", table.probabilityK},
                              {"MIGRATION_K", table.migration.k},
                              {"MIGRATION_N", table.migration.n},
                              {"MIGRATION_P", table.migration.p}};
  for (const SheetParam& param : ParamsOf(sheet, {ParamRule::VersionedIfFilled})) {
    // Fixed names are tried first, and only the rest is looked at as weights. WEIGHT_ABC looks for
    // a booster ABC, and a weight given twice keeps the later number. An unknown parameter is only
    // noted, but a weight for an unknown booster is logged as an error.
    if (param.SetIn(fields)) continue;
    if (!param.Name.starts_with(WeightPrefix))
      Log::Config::Info("[Reactor] unknown param <{0}>, ignored.", param.Name);
    else if (auto booster = BoosterNamed(param.Name.substr(WeightPrefix.size())))
      table.dropWeights[*booster] = param.Value.As<int>();
    else
      Log::Config::Error("[Reactor] unknown booster in param <{0}>, skipped.", param.Name);
  }
}

void ParseReactorLevels(const Sheet& sheet, ReactorBalanceConfig& table) {
  constexpr std::string_view DamageSuffix = "_DMG_PERCENT";
  // The rows are gathered here first because SplitLevels shares them out between the levels and
  // the cycle rows of the table.
  std::vector<ReactorLevelData> levels;
  for (const SheetRow& row : sheet.With("LEVEL")) {
    ReactorLevelData& level = levels.emplace_back();
    row.Read({{"LEVEL", level.level}, {"CARDS", level.cards}});
    for (const SheetCell& cell : row.CellsByTitle()) {
      // An empty cell makes no entry, which differs from a percentage of 0. Titles without the
      // suffix, such as LEVEL and CARDS, are passed over without a message.
      if (cell.IsEmpty() || !cell.Column.ends_with(DamageSuffix)) continue;
      // The suffix has 12 characters, so the 15 of ABC_DMG_PERCENT leave the first 3, ABC.
      if (auto booster = BoosterNamed(cell.Column.substr(0, cell.Column.size() - DamageSuffix.size())))
        level.damagePercents[*booster] = cell.As<float>();
      else
        Log::Config::Error("[Reactor] unknown booster column <{0}>, skipped.", cell.Column);
    }
  }
  SplitLevels(std::move(levels), table.levels, table.cycleRows);
}

// Takes each column whose title is a booster's name. Other columns, LEVEL among them, are passed
// over without a message, and an empty cell makes no entry while a 0 does.
OrderedMap<BoosterType, int> BoosterColumnsOf(const SheetRow& row) {
  OrderedMap<BoosterType, int> numbers;
  for (const SheetCell& cell : row.CellsByTitle())
    if (auto booster = BoosterNamed(cell.Column); booster && booster != BoosterType::none && !cell.IsEmpty())
      numbers[*booster] = cell.As<int>();
  return numbers;
}

void ParseReactorMigration(const Sheet& levels, const Sheet& rewards, ReactorMigrationData& migration) {
  // The two sheets count only as a pair. If either has no text, both lists stay empty and the rest
  // of the reactor table is still made; k, n and p come from the params sheet and aren't touched.
  if (!levels.HasText() || !rewards.HasText())
    return Log::Config::Error(
        "[Reactor] migration sheets returned empty CSV (gid not set?) — ReactorMigration will fail.");
  for (const SheetRow& row : levels.With("LEVEL"))
    migration.levels.push_back({.level = row["LEVEL"].As<int>(), .boosterLevels = BoosterColumnsOf(row)});
  for (const SheetRow& row : rewards.With("LEVEL"))
    migration.rewards.push_back({.level = row["LEVEL"].As<int>(),
                                 .reactorTokens = row.Optional("REACTOR_TOKENS").As<int64_t>(),
                                 .cards = BoosterColumnsOf(row)});
  // Puts the rows in rising order of level, however the sheet lists them. Rows of the same level
  // keep their order from the sheet.
  std::ranges::stable_sort(migration.levels, {}, &ReactorMigrationLevelRow::level);
  std::ranges::stable_sort(migration.rewards, {}, &ReactorMigrationRewardRow::level);
}

ReactorBalanceConfig ParseReactor(const Sheet& levels, const Sheet& params, const Sheet& migrationLevels,
                                  const Sheet& migrationRewards) {
  // These two are checked before anything is parsed, since the table can't do without them. The
  // migration sheets may be empty and are checked in ParseReactorMigration.
  for (const Sheet* sheet : {&levels, &params})
    if (!sheet->HasText()) sheet->Fail("[Reactor] one of the sheets returned empty CSV (gid not set?).");
  ReactorBalanceConfig table;
  // A reference into the table, so what the helpers put there is returned with it.
  // ParseReactorParams and ParseReactorMigration each fill a part of it.
  ReactorMigrationData& migration = table.migration;
  ParseReactorParams(WithUnquotedTitles(params), table);
  ParseReactorLevels(WithUnquotedTitles(levels), table);
  ParseReactorMigration(WithUnquotedTitles(migrationLevels), WithUnquotedTitles(migrationRewards), migration);

  // A count of 10, a price of 900 and a gems price of 90 read as "x10=900/90 gems".
  auto describe = [](const ReactorSummonOption& it) {
    return FillText("x{0}={1}/{2} gems", it.count, it.price, it.gemsPrice);
  };
  Log::Config::Info(
      "[Reactor] levels = {0}, cycle rows = {1}, summon = {2}, {3}, free per day = {4}, weights = {5}, "
      "k = {6}, migration: levels = {7}, rewards = {8}, k/n/p = {9}/{10}/{11}",
      table.levels.size(), table.cycleRows.size(), describe(table.summonX1), describe(table.summonX10),
      table.freeSummonsPerDay,
      JoinTexts(table.dropWeights, ", ", [](auto& it) { return FillText("{0}={1}", it.first, it.second); }),
      table.probabilityK, migration.levels.size(), migration.rewards.size(), migration.k, migration.n,
      migration.p);
  return table;
}

}  // namespace

// Versioned gives each version a tab of its own, and a version without an id fails instead of
// falling back to the first.
SheetConverter BoosterBalanceConverter() {
  return {ParseBoosters, {{"booster_balance", SheetConst::FEATURE, SheetKind::Versioned}}};
}

// The sources stand in the order of ParseReactor's parameters, and the two should be changed
// together. Optional lets the migration sheets go without an id or fail to download, in which case
// they arrive empty. Together has all four requested before the first answer is awaited.
SheetConverter ReactorBalanceConverter() {
  return {ParseReactor,
          {{"reactor_levels", SheetConst::FEATURE},
           {"reactor_params", SheetConst::FEATURE},
           {"reactor_migration_levels", SheetConst::FEATURE, SheetKind::Optional},
           {"reactor_migration_rewards", SheetConst::FEATURE, SheetKind::Optional}},
          SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
