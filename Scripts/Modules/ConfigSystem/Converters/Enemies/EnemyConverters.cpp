/*
 * Builds the enemy, enemy drop and barricade tables. Enemy balance joins a base sheet with two
 * growth sheets, for health and damage, each holding growth rows, a "///" separator and level-up
 * rows. These tables are read strictly: a missing header, a repeated level or an empty part fails
 * the sheet, while an unknown enemy or barricade type is only reported and replaced by a fallback.
 */
#include "Engine/Core/Console.hpp"
#include "Engine/Data/ParseNumber.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBalanceConfig.hpp"
#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// Sheets don't know `None`, which TryParseToEnumType would fall back to.
template <class Kind>
Kind EnemyKindIn(const SheetCell& cell, std::string_view typeName, Kind fallback) {
  Kind kind = cell.TryMember<Kind>({.numbers = Spelling::Any}).value_or(Kind::None);
  if (kind == Kind::None) Console::Error("Value '{}' could not be parsed to {}", cell.Text, typeName);
  return kind == Kind::None ? fallback : kind;
}

// ---- enemies

StrictRow EnemyCells(const SheetRow& row) { return {row, "Enemy balance"}; }

using RowIterator = std::vector<SheetRow>::const_iterator;

// Up to the separator, which it gives.
RowIterator ReadGrowthRows(const Sheet& sheet, EnemyBalanceGrowthConfig& growth) {
  if (!sheet.HasColumn("level", Lookup::Exact) || !sheet.HasColumn("is_cycled", Lookup::Exact))
    sheet.Fail(FillText("Enemy {0} growth balance headers are invalid.", growth.Kind));
  std::vector<std::string> stages = sheet.Titles();
  // A column is a stage when its title is a whole number: of "level", "is_cycled", "1", "2" the
  // last two remain. The loop below relies on this when it dereferences ToWholeNumber without a
  // test.
  std::erase_if(stages, [](const std::string& title) { return !ToWholeNumber(title); });
  if (stages.empty())
    sheet.Fail(FillText("Enemy {0} growth balance does not contain stage columns.", growth.Kind));

  auto row = sheet.begin();
  for (; row != sheet.end() && row->At(0).Text != "///"; ++row) {
    // A row with an empty first cell is passed over here, while in the level-up part it ends the
    // table.
    if (row->At(0).IsEmpty()) continue;
    StrictRow cells = EnemyCells(*row);
    EnemyBalanceGrowthData data{.Level = cells.Int("level"), .IsCycled = cells.Bool("is_cycled")};
    for (const std::string& stage : stages)
      data.MultipliersByStage[*ToWholeNumber(stage)] = cells.Float(stage);
    // Tested before the row joins the list, or it would count itself.
    if (std::ranges::count(growth.GrowthData, data.Level, &EnemyBalanceGrowthData::Level))
      row->Exact("level").Fail(
          FillText("Enemy {0} growth balance contains duplicate level {1}.", growth.Kind, data.Level));
    growth.GrowthData.push_back(std::move(data));
  }
  return row;
}

// The separator must not be the end iterator, because the search starts one row after it.
// ParseGrowth makes sure of that.
void ReadLevelUpRows(RowIterator separator, RowIterator end, EnemyBalanceGrowthConfig& growth) {
  auto isFilled = [](const SheetRow& row) { return !row.At(0).IsEmpty(); };
  auto header = std::find_if(separator + 1, end, isFilled);
  // Nothing after the separator isn't reported here: the list stays empty, and ParseGrowth fails
  // the sheet for it.
  if (header == end) return;
  // The level-up part has its own header, which the sheet's titles don't cover, so its columns are
  // checked by hand.
  for (const char* column : {"level", "k1", "k2"})
    if (!Contains(header->Texts(), column))
      header->Under({}).Exact(column).Fail(
          FillText("Enemy {0} level-up balance headers are invalid.", growth.Kind));

  // Empty rows between header and data are skipped, but the first one after the data ends the
  // table: for 10, 20, empty, 30 the levels 10 and 20 are read and 30 is not.
  for (auto next = std::find_if(header + 1, end, isFilled); next != end && isFilled(*next); ++next) {
    SheetRow row = next->Under(header->Texts());
    StrictRow cells = EnemyCells(row);
    EnemyBalanceLevelUpData data{
        .Level = cells.Int("level"), .K1 = cells.Float("k1"), .K2 = cells.Float("k2")};
    if (std::ranges::count(growth.LevelUpData, data.Level, &EnemyBalanceLevelUpData::Level))
      row.Exact("level").Fail(
          FillText("Enemy {0} level-up balance contains duplicate level {1}.", growth.Kind, data.Level));
    growth.LevelUpData.push_back(data);
  }
}

EnemyBalanceGrowthConfig ParseGrowth(const Sheet& sheet, std::string kind) {
  EnemyBalanceGrowthConfig growth{.Kind = kind};
  if (auto separator = ReadGrowthRows(sheet, growth); separator != sheet.end())
    ReadLevelUpRows(separator, sheet.end(), growth);
  // Covers a sheet that starts with the separator. A sheet without a separator passes this test
  // and fails at the next one.
  if (growth.GrowthData.empty())
    sheet.Fail(FillText("Enemy {0} growth balance does not contain level data.", kind));
  if (growth.LevelUpData.empty())
    sheet.Fail(FillText("Enemy {0} level-up balance does not contain level data.", kind));
  // Rows may stand in any order in the sheet. Levels are unique by now, so the sorted order is
  // definite.
  std::ranges::sort(growth.GrowthData, {}, &EnemyBalanceGrowthData::Level);
  std::ranges::sort(growth.LevelUpData, {}, &EnemyBalanceLevelUpData::Level);
  return growth;
}

EnemyBalanceConfig ParseEnemyBalance(const Sheet& base, const Sheet& health, const Sheet& damage) {
  // All three sheets are tested before any row is read, so an empty growth sheet is reported ahead
  // of faults in the base rows.
  base.Required("Enemy base balance sheet is empty.");
  health.Required("Enemy health growth balance sheet is empty.");
  damage.Required("Enemy damage growth balance sheet is empty.");

  EnemyBalanceConfig table;
  for (const SheetRow& row : base) {
    SheetCell key = row["enemy_type"];
    EnemyBalanceType type = EnemyKindIn(key, "EnemyBalanceType", EnemyBalanceType::MiniMobAxe);
    StrictRow cells = EnemyCells(row);
    // Cells are read in the order written, so of several bad ones the leftmost here is reported
    // first. reactorToken goes past StrictRow, whose rules don't cover it.
    EnemyBalanceData data{.StartHealth = cells.Float("start_hp"),
                          .AttackPower = cells.Float("attack"),
                          .Exp = cells.Float("exp"),
                          .Gold = cells.Int("gold"),
                          .PassengerToken = cells.Int("passengerToken"),
                          .ReactorToken = row.Exact("reactorToken").As<int>(),
                          .WeaponPart = cells.Int("weaponPart")};
    AddOnce(table.DataByType, type, data, key);
  }
  table.HealthGrowth = ParseGrowth(health, "health");
  table.DamageGrowth = ParseGrowth(damage, "damage");
  return table;
}

EnemyDropBalanceConfig ParseEnemyDrops(const Sheet& sheet) {
  EnemyDropBalanceConfig table;
  // Each row gives one entry in sheet order, and all its cells go to RewardsIn without being
  // picked by title.
  for (const SheetRow& row : sheet) table.Rewards.push_back(RewardsIn(row.Cells(), row.RecordNumber()));
  return table;
}

// ---- barricades

// "12" or "12,0". It never passes through a float, which would lose digits.
int64_t BarricadeWholeNumber(const StrictRow& cells, std::string_view column) {
  // The cell is kept in a local because text is only a view into it.
  SheetCell cell = cells.Filled(column);
  std::string_view text = cell.Text;
  // Drops a fraction made of zeros: "12,0" becomes "12", while "12,5" stays as it is and is
  // refused below. A comma is a decimal point here and not a thousands mark, so "1,000" reads as
  // 1.
  if (size_t point = text.find_first_of(".,");
      point != text.npos && text.find_first_not_of('0', point + 1) == text.npos)
    text = text.substr(0, point);
  // A leading plus is removed, so "+5" reads as 5. "+-5" is left alone, or it would turn into a
  // valid -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  if (std::optional<int64_t> number = ParseNumber<int64_t>(text)) return *number;
  // Refuse must not return, since the function has no value to give here.
  cells.Refuse(cell, "must be a whole number");
}

int BarricadeInt(const StrictRow& cells, std::string_view column) {
  int64_t number = BarricadeWholeNumber(cells, column);
  // 2147483648 is a good whole number but one more than an int holds, so it is refused and not
  // wrapped round by the cast.
  if (!std::in_range<int>(number)) cells.Refuse(cells.Filled(column), "is outside Int32 range");
  return int(number);
}

BarricadeBalanceConfig ParseBarricades(const Sheet& sheet) {
  BarricadeBalanceConfig table;
  for (const SheetRow& row : sheet.Required()) {
    SheetCell key = row["barricade_type"];
    EnemyBarricadeType type = EnemyKindIn(key, "EnemyBarricadeType", EnemyBarricadeType::Barricade);
    StrictRow cells{row, "Barricade balance"};
    // Coins are kept in 64 bits, while blueprints and gears must fit an int.
    BarricadeBalanceData data{.StartHealth = cells.Float("hp"),
                              .AttackPower = cells.Float("attack"),
                              .Coin = BarricadeWholeNumber(cells, "coin"),
                              .Exp = cells.Float("exp"),
                              .Blueprints = BarricadeInt(cells, "blueprints"),
                              .Gears = BarricadeInt(cells, "gears")};
    AddOnce(table.DataByType, type, data, key);
  }
  return table;
}

}  // namespace

// The sources follow ParseEnemyBalance's parameters. Health must stay before damage: the two
// sheets have the same layout, so a swap would load without an error.
SheetConverter EnemyBalanceConverter() {
  return {ParseEnemyBalance,
          {{"enemy_base", SheetConst::FEATURE, SheetKind::Versioned},
           {"enemy_health_growth", SheetConst::FEATURE, SheetKind::Versioned},
           {"enemy_damage_growth", SheetConst::FEATURE, SheetKind::Versioned}}};
}
SheetConverter EnemyDropBalanceConverter() {
  return {ParseEnemyDrops, {{"enemy_drops", SheetConst::FEATURE}}};
}
SheetConverter BarricadeBalanceConverter() {
  return {ParseBarricades, {{"barricades", SheetConst::FEATURE}}};
}

}  // namespace Game::inline ConfigSystem
