/*
 * Builds four separate level tables: the sequence of locations and level designs, the stages of
 * each design, the level rewards and the experience levels. Each converter function ties a parser
 * to the sheets it takes, and the parsers share no state. In the sequence and stage tables a bad
 * key or stage is logged and skipped while the rest is kept. Their entries follow the order of the
 * sheet rows.
 */
#include <map>

#include "Features/Experience/ExpLevelConfig.hpp"
#include "Features/Levels/Sequence/LevelSequenceConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"
#include "Features/Rewards/LevelRewardConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

LevelSequenceConfig ParseLevelSequence(const Sheet& locations, const Sheet& designs) {
  // Both sheets are checked before a row of either is read.
  for (const Sheet* sheet : {&locations, &designs})
    sheet->Required("Level sequence sheet returned empty CSV");

  LevelSequenceConfig table;
  for (const SheetRow& row : locations.With("LOCATION")) {
    if (auto location = row["LOCATION"].TryMember<LocationType>({.numbers = Spelling::OfMembers}))
      table.Locations.push_back(*location);
    else
      Log::Config::Error("Level sequence: unknown location <{0}>, row skipped", row["LOCATION"].Text);
  }
  for (const SheetRow& row : designs.With("ID")) {
    if (std::optional<int> id = row["ID"].TryInt())
      table.LevelDesigns.push_back({.Id = *id, .IsLoop = row["LOOP"].As<bool>()});
    else
      Log::Config::Error("Level sequence: level design id <{0}> is not a number, row skipped",
                         row["ID"].Text);
  }
  Log::Config::Info("Level sequence: locations = {0}, level designs = {1}", table.Locations.size(),
                    table.LevelDesigns.size());
  return table;
}

std::vector<StageKey> StagesOfDesign(const SheetRow& row, int id) {
  std::multimap<int, SheetCell> cells;  // by the number in their title; equal ones from left to right
  // Stage columns are found by title, not by position: a filled cell counts when its title is a
  // whole number of 0 or more. Titles 10, 2 and 1 give their stages in the order 1, 2, 10, and a
  // title that is no number becomes -1 and is left out.
  for (size_t i = 0; i < row.Texts().size(); ++i)
    if (SheetCell cell = row.At(i); !cell.IsEmpty())
      if (int number = ToWholeNumber(cell.Column).value_or(-1); number >= 0) cells.emplace(number, cell);

  std::vector<StageKey> stages;
  for (const auto& [number, cell] : cells) {
    if (auto key = cell.TryMember<StageKey>({.numbers = Spelling::OfMembers, .anyCase = true}))
      stages.push_back(*key);
    else
      Log::Config::Error("Level stages: unknown stage <{0}> of level design {1}, skipped", cell.Text, id);
  }
  return stages;
}

LevelStagesConfig ParseLevelStages(const Sheet& sheet) {
  if (!sheet.HasText()) sheet.Fail("Level stages sheet returned empty CSV");
  // The message is only for a sheet that has a header without this column; a sheet with no header
  // passes here in silence.
  if (sheet.HasHeader() && !sheet.HasColumn("ID", Lookup::Exact)) {
    Log::Config::Error("Level stages: column {0} is missing", "ID");
    sheet.NoteMissing("ID");
  }

  LevelStagesConfig table;
  for (const SheetRow& row : sheet.With("ID", Lookup::Exact)) {
    SheetCell cell = row.Exact("ID");
    if (std::optional<int> id = cell.TryInt())
      table.Stages.push_back({.Id = *id, .Stages = StagesOfDesign(row, *id)});
    else
      Log::Config::Error("Level stages: level design id <{0}> is not a number, row skipped", cell.Text);
  }
  Log::Config::Info("Level stages: level designs = {0}", table.Stages.size());
  return table;
}

// A sheet without text is a valid empty table here, so it returns before Required is reached. Rows
// with a level below 1 are dropped without a message.
LevelRewardConfig ParseLevelRewards(const Sheet& sheet) {
  LevelRewardConfig table;
  if (!sheet.HasText()) return table;
  for (const SheetRow& row : sheet.Required())
    if (int level = row.Exact("Level").As<int>(); level >= 1)
      table.Rewards.push_back({.Level = level,
                               .IsCycled = row.Exact("is_cycled").As<bool>(),
                               .RewardConfig = RewardsIn(row.CellsByTitle({"Level", "is_cycled"}), level)});
  return table;
}

ExpLevelConfig ParseExpLevels(const Sheet& sheet) {
  ExpLevelConfig table;
  for (const SheetRow& row : sheet.Required()) {
    // The entry is added first and then filled in place. The reference stays valid because the
    // list grows again only on the next row.
    ExpLevelData& data = table.levels.emplace_back();
    row.Read({{"level", data.level}, {"needExp", data.needExp}, {"isCycle", data.isCycle}});
  }
  return table;
}

}  // namespace

SheetConverter LevelSequenceConverter() {
  // The sources stand in the order of the parser's parameters. Both parameters have the same type,
  // so a swap would still compile.
  return {ParseLevelSequence,
          {{"level_sequence_locations", SheetConst::FEATURE, SheetKind::Versioned},
           {"level_sequence_designs", SheetConst::FEATURE, SheetKind::Versioned}}};
}
SheetConverter LevelStagesConverter() {
  return {ParseLevelStages, {{"level_stages", SheetConst::LEVEL_BALANCE, SheetKind::Versioned}}};
}
SheetConverter LevelRewardConverter() {
  return {ParseLevelRewards, {{"level_rewards", SheetConst::LEVEL_REWARDS}}};
}
SheetConverter ExpLevelConverter() { return {ParseExpLevels, {{"exp_levels", SheetConst::FEATURE}}}; }

}  // namespace Game::inline ConfigSystem
