/*
 * Turns the grab machine's sheets into two balance tables. One parser fills a single table from
 * two sheets: rewards grouped by priority, then single params. The other reads weighted patterns
 * and the K they share. The functions at the end tie each parser to its sheets, which stand in the
 * order of the parser's parameters.
 */
#include "Features/GrabMachine/GrabMachineBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// An empty or unreadable cell becomes -1, so it fails with the same message as a negative number.
// Zero passes.
float ParseNonNegativeFloat(const SheetRow& row, std::string_view column) {
  SheetCell cell = row[column];
  float number = cell.TryFloat(SheetCell::NoComma).value_or(-1);
  if (number < 0)
    cell.Fail(FillText("GrabMachine: row {0}: {1} must be a finite non-negative number.", row.RecordNumber(),
                       column));
  return number;
}

// A sheet with no header leaves the table's defaults and is no error. Once there is a header, all
// three columns must be in it.
void ParsePriorities(const Sheet& sheet, GrabMachineBalanceConfig& table) {
  if (!sheet.HasHeader()) return;
  for (const char* column : {"PRIORITY", "WEIGHT", "K"})
    if (!sheet.HasColumn(column, Lookup::Optional))
      sheet.Fail(FillText("GrabMachine: missing column '{0}'.", column), column);
  // K belongs to the whole table and comes from the first row that fills it. With none filled, the
  // default stays.
  if (std::vector<SheetRow> rows = sheet.With("K"); !rows.empty())
    table.k = ParseNonNegativeFloat(rows.front(), "K");

  int priority = 0;  // holds for the rows below it
  for (const SheetRow& row : sheet) {
    SheetCell cell = row["PRIORITY"];
    // This comes before the check for rewards, so a row that has only a PRIORITY still sets it for
    // the rows below. With the cells 1, empty, 2, the first two rewards get priority 1 and the
    // third gets 2. Text that is no integer turns into 0 and fails like 0 itself.
    if (!cell.IsEmpty() && (priority = cell.TryInt().value_or(0)) < 1)
      cell.Fail(FillText("GrabMachine: row {0}: PRIORITY must be a positive integer.", row.RecordNumber()));
    std::vector<SheetCell> rewards = row.Cells({"PRIORITY", "WEIGHT", "K"});
    if (AreEmpty(rewards)) continue;
    // Still 0 only if no row so far has filled PRIORITY.
    if (priority == 0)
      cell.Fail(FillText("GrabMachine: row {0}: set PRIORITY before the first reward.", row.RecordNumber()));
    GrabMachineRewardWeight ball;
    ball.weight = ParseNonNegativeFloat(row, "WEIGHT");
    ball.reward = RewardsIn(rewards, row.RecordNumber());
    FindOrAdd(table.priorities, &GrabMachinePriorityBalance::priority, priority).rewards.push_back(ball);
  }
}

GrabMachineBalanceConfig ParseGrabMachine(const Sheet& rewards, const Sheet& params) {
  GrabMachineBalanceConfig table;
  ParsePriorities(rewards, table);
  // The fields refer to the members of `table.singleParams`, so `SetIn` below writes straight into
  // the table.
  const SheetFields fields = FieldsOf(table.singleParams);
  for (const SheetParam& param :
       ParamsOf(params, {.value = ParamRule::VersionedIfThere, .endsAtEmptyName = true})) {
    // The name is checked before the value, so an unknown param is logged as unknown even when its
    // value is missing too. Either way the loop goes on and the defaults stay.
    if (!std::ranges::count(fields, param.Name, &SheetField::Name))
      Log::Config::Info("[GrabMachine] unknown param: {0}", param.Name);
    else if (!param.Value.Exists)
      Log::Config::Info("[GrabMachine] missing value for param: {0}", param.Name);
    else
      param.SetIn(fields);
  }
  for (const GrabMachinePriorityBalance& group : table.priorities)
    Log::Config::Info("GrabMachine: priority {0}: {1} reward rows", group.priority, group.rewards.size());
  Log::Config::Info("[GrabMachine] k = {0}", table.k);
  Log::Config::Info("[GrabMachine] start tokens = {0}, reward ad plays limit = {1}",
                    table.singleParams.StartTokensGrant, table.singleParams.RewardAdPlaysLimit);
  return table;
}

GrabMachinePatternBalanceConfig ParseGrabPatterns(const Sheet& sheet) {
  GrabMachinePatternBalanceConfig table;
  // Only rows with a NAME count, for K as well: a K on an unnamed row isn't seen.
  std::vector<SheetRow> named = sheet.With("NAME");
  for (const SheetRow& row : named) {
    GrabMachinePatternData& pattern = table.patterns.emplace_back();
    row.Read({{"NAME", pattern.Name}, {"WEIGHT", pattern.weight}});
  }
  FirstFilled(named, "K", Lookup::Required).ReadInto(table._k);
  return table;
}

}  // namespace

SheetConverter GrabMachineBalanceConverter() {
  return {ParseGrabMachine,
          {{"grab_machine_rewards", SheetConst::MINI_GAMES}, {"grab_machine_params", SheetConst::MINI_GAMES}},
          SheetConverter::Together};
}
SheetConverter GrabMachinePatternBalanceConverter() {
  return {ParseGrabPatterns, {{"grab_machine_patterns", SheetConst::MINI_GAMES}}};
}

}  // namespace Game::inline ConfigSystem
