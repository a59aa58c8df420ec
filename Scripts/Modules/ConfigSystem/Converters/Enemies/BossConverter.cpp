/*
 * Reads boss stats and level-up factors from one sheet that holds two tables, one below the other.
 * A row whose first cell is LEVEL_TO_UP, in any case, is the header of the second table: its texts
 * replace the titles, and the rows after it are read as level-ups.
 */
#include "Features/Bosses/BossBalance.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// In this sheet the later of two equal titles wins.
std::vector<std::string> WithoutEarlierTwins(std::vector<std::string> titles) {
  // A beaten title is emptied and not erased, so the others keep their column positions: "HP",
  // "LEVEL", "HP" becomes "", "LEVEL", "HP".
  for (auto title = titles.begin(); title != titles.end(); ++title)
    if (std::find(title + 1, titles.end(), *title) != titles.end()) title->clear();
  return titles;
}

BossBalanceConfig BossBalanceConverter(const Sheet& sheet) {
  BossBalanceConfig table;
  std::vector<std::string> titles = WithoutEarlierTwins(sheet.Titles());
  bool isLevelUp = false;
  for (const SheetRow& record : sheet) {
    if (record.IsBlank()) continue;
    // Puts the titles now in force on the row, since the sheet's own titles fit only the upper
    // table.
    SheetRow row = record.Under(titles);
    if (CsvUtility::EqualsIgnoringCase(row.At(0).Text, "LEVEL_TO_UP")) {
      titles = WithoutEarlierTwins(row.Texts());
      isLevelUp = true;
    } else if (!isLevelUp) {
      auto& boss = table.BossBalanceData.emplace_back();
      row.Read({{"LEVEL", boss.Level},
                {"HP", boss.Hp},
                {"CLOSE_ATK", boss.CloseAtk},
                {"DISTANT_ATK", boss.DistantAtk}});
      row.Exact("Is_Cycled").ReadInto(boss.IsCycled);
    } else if (!row["LEVEL_TO_UP"].IsEmpty()) {
      // Reached only for rows with LEVEL_TO_UP filled, so notes or leftovers in other columns add
      // nothing.
      auto& up = table.BossBalanceLevelUpData.emplace_back();
      row.Read({{"LEVEL_TO_UP", up.LevelToUp},
                {"hp_k1", up.HpK1},
                {"hp_k2", up.HpK2},
                {"dmg_k1", up.DmgK1},
                {"dmg_k2", up.DmgK2}});
    }
  }
  Log::Config::Debug("Boss balance config from google (version {0})", sheet.Version);
  return table;
}

BossConfig ParseBosses(const Sheet& sheet) { return {BossBalanceConverter(sheet)}; }

}  // namespace

SheetConverter BossConverter() { return {ParseBosses, {{"bosses", SheetConst::FEATURE}}}; }

}  // namespace Game::inline ConfigSystem
