/*
 * Turns the buff sheets into one BuffBalanceConfigList: a list of tower buffs and, for each weapon
 * in ChipSheets, a list of chips. ChipSheets is walked twice, by BuffConverter to name the sources
 * and by ParseBuffs to find the fetched sheets under the same names. Both row parsers share
 * ReadBuffColumns for levels and texts, then keep the row if its buff type is known.
 */
#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

constexpr SheetDocument BuffDocuments{"buffs document", {SheetConst::BUFFS.Name, SheetConst::BUFFS_V2.Name}};
constexpr SheetSource GeneralBuffs{"general buffs", BuffDocuments};
// A weapon added here is both fetched and parsed, with no other line of the converter to change.
// Its sheet name must differ from the others, because ParseBuffs finds a sheet by name.
constexpr std::pair<BlockWeaponType, SheetSource> ChipSheets[] = {
    {BlockWeaponType::FlameThrower, {"flame buffs", BuffDocuments}},
    {BlockWeaponType::Laser, {"laser buffs", BuffDocuments}},
    {BlockWeaponType::CryoFlame, {"cryo buffs", BuffDocuments}},
    {BlockWeaponType::MachineGun, {"machinegun buffs", BuffDocuments}},
    {BlockWeaponType::Rocket, {"rocket buffs", BuffDocuments}},
    {BlockWeaponType::PlasmaGun, {"plasma buffs", BuffDocuments}},
    {BlockWeaponType::Electrogun, {"electrogun buffs", BuffDocuments}},
    {BlockWeaponType::Saw, {"saw buffs", BuffDocuments, SheetKind::Versioned}},
    {BlockWeaponType::Boomerang, {"boomerang buffs", BuffDocuments, SheetKind::Versioned}},
};

// "-" adds no level. An empty cell adds one without values, which isn't offered.
void ReadBuffColumns(const SheetRow& row, BaseBuffBalanceConfig& buff) {
  // Levels are packed as they are kept: with "-" in BUFF_LEVEL_2, the values of BUFF_LEVEL_3 land
  // at index 1. An index counts kept levels, not columns.
  for (int level = 1; level <= 5; ++level)
    if (SheetCell cell = row.Optional(FillText("BUFF_LEVEL_{0}", level)); cell.Exists && cell.Text != "-")
      cell.ReadInto(buff.valuesPerLevel.emplace_back());
  row.Read({{"LOCALIZATION", buff.description}, {"NAME", buff.buffName}}, Lookup::Optional);
}

std::vector<AllTowerBuffBalanceConfig> ParseTowerBuffs(const Sheet& sheet) {
  std::vector<AllTowerBuffBalanceConfig> buffs;
  for (const SheetRow& row : sheet.Required()) {
    AllTowerBuffBalanceConfig buff;
    ReadBuffColumns(row, buff);
    // Without the column the buff keeps the default strategy of its config type.
    if (SheetCell strategy = row.Optional("STRATEGY_ID"); strategy.Exists) strategy.ReadInto(buff.strategyId);
    SheetCell name = row["BUFF_TYPE"];
    if (auto type = name.TryMember<AllTowerBuffType>({.numbers = Spelling::Any})) {
      buff.allTowerBuffType = *type;
      buffs.push_back(buff);
    } else {
      Log::Config::Warn("Buff config: unknown tower buff type '{0}', row skipped", name.Text);
    }
  }
  return buffs;
}

std::vector<BlockWeaponBuffBalanceConfig> ParseChips(const Sheet& sheet, BlockWeaponType weapon) {
  std::vector<BlockWeaponBuffBalanceConfig> chips;
  for (const SheetRow& row : sheet.Required()) {
    BlockWeaponBuffBalanceConfig chip;
    ReadBuffColumns(row, chip);
    SheetCell name = row["BUFF_TYPE"];
    if (auto type = name.TryMember<BlockWeaponBuffType>({.numbers = Spelling::Any})) {
      chip.blockWeaponType = weapon;
      chip.BlockWeaponBuffType = *type;
      // Read once the type is known, so that a bad rarity can't matter in a row that is skipped
      // anyway.
      chip.rarityIndex = row["RARITY"].As<int>();
      // Chips take no strategy from the sheet, while tower buffs may name theirs in STRATEGY_ID.
      chip.strategyId = CardStrategy::Weapon;
      chips.push_back(chip);
    } else {
      Log::Config::Warn("Buff config: unknown {0} buff type '{1}', row skipped", weapon, name.Text);
    }
  }
  return chips;
}

BuffBalanceConfigList ParseBuffs(const FetchedSheets& sheets) {
  BuffBalanceConfigList table;
  table.TowerBuffs = ParseTowerBuffs(sheets.Named(GeneralBuffs.Name));
  for (const auto& [weapon, source] : ChipSheets)
    table.BlockWeaponBuffs[weapon] = ParseChips(sheets.Named(source.Name), weapon);
  Log::Config::Info("Buff config loaded");
  return table;
}

}  // namespace

// The order of the sources is free here, since ParseBuffs takes the whole set and looks sheets up
// by name.
SheetConverter BuffConverter() {
  std::vector<SheetSource> sources = {GeneralBuffs};
  for (const auto& [weapon, source] : ChipSheets) sources.push_back(source);
  return {ParseBuffs, sources, SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
