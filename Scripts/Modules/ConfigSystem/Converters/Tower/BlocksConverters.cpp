/*
 * Builds two tables for the tower's blocks: the catalogue of blocks, and the weights by block
 * number, rarity and slot layout. One function reads a list of blocks for the preset, main,
 * special and premium sheets, which therefore share their columns. Slot layouts are written the
 * same way in both tables and go through one lookup, so a new layout has to be added just there.
 */
#include "Features/BlockSelection/BlockSlotLayout.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"
#include "Features/BlockSelection/BlocksProbabilityConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// Looks the whole text up in a fixed list and doesn't split it at the plus signs. "Weapon +
// Passenger" gives a seat and then a mount, but "Passenger + Weapon" isn't listed and fails.
// `Fail` must not return, as no value follows it.
std::vector<BlockSlotType> BlockSlotTypes(const SheetCell& cell) {
  constexpr BlockSlotType Seat = BlockSlotType::Passenger, Mount = BlockSlotType::Weapon;
  static const OrderedMap<std::string_view, std::vector<BlockSlotType>> layouts = {
      {"Weapon", {Mount}},
      {"Passenger", {Seat}},
      {"Weapon + Passenger", {Seat, Mount}},
      {"Passenger + Passenger", {Seat, Seat}},
      {"Passenger + Passenger + Passenger", {Seat, Seat, Seat}}};
  if (const auto* slots = layouts.Find(cell.Text)) return *slots;
  cell.Fail(FillText("'{0}' is not a layout of slots.", cell.Text));
}

std::vector<BlockDataConfig> ParseBlockList(const Sheet& sheet) {
  std::vector<BlockDataConfig> blocks;
  for (const SheetRow& row : sheet.Required()) {
    BlockDataConfig& block = blocks.emplace_back();
    row.Read({{"ID", block.ID},
              {"TYPE", block.BlockType},
              {"RARITY", block.RarityType},
              {"HEALTH", block.Health},
              {"DEF", block.Def}});
    // Read apart from the other fields because its text stands for a list. One unknown layout
    // fails the whole sheet, not just its block.
    block.SlotType = BlockSlotTypes(row["SLOTS"]);
  }
  return blocks;
}

BlocksConfig ParseBlocks(const Sheet& presets, const Sheet& main, const Sheet& names, const Sheet& special,
                         const Sheet& premium) {
  BlocksConfig table;
  table.Blocks = ParseBlockList(presets);
  // The main sheet has the form of a list, but only its first row is used. Further rows are still
  // parsed, so they must be valid. The check for an empty list guards `front()`.
  std::vector<BlockDataConfig> mainBlocks = ParseBlockList(main);
  if (mainBlocks.empty()) main.Fail("The sheet of the main block has no row.");
  table.MainBlock = mainBlocks.front();
  // This sheet is optional, and its rows are read without `Required`, so the map may stay empty.
  // If a type comes twice, the later row wins.
  for (const SheetRow& row : names)
    table.Localization[row["BLOCK_TYPE"].As<BlockType>()] = row["LOCALIZATION"].Text;
  table.SpecialBlocks = ParseBlockList(special);
  table.PremiumBlocks = ParseBlockList(premium);
  Log::Config::Debug("Blocks balance config from google (version {0})", presets.Version);
  return table;
}

// Rows are keyed by BLOCK_NUM and not by position. Two rows for number 3 leave the weights of the
// second alone, as the assignment replaces the whole entry.
OrderedMap<int, BlocksProbabilityConfig::Row> ParseBlockWeights(const Sheet& sheet) {
  OrderedMap<int, BlocksProbabilityConfig::Row> weights;
  for (const SheetRow& row : sheet.Required())
    weights[row["BLOCK_NUM"].As<int>()] = {{BlockRarityType::Common, row["BASE_C"].As<float>()},
                                           {BlockRarityType::Rare, row["BASE_R"].As<float>()},
                                           {BlockRarityType::Epic, row["BASE_E"].As<float>()},
                                           {BlockRarityType::Legendary, row["BASE_L"].As<float>()}};
  return weights;
}

BlocksProbabilityConfig ParseBlocksProbability(const Sheet& params, const Sheet& base, const Sheet& premium,
                                               const Sheet& slots) {
  BlocksProbabilityConfig table;
  for (const SheetParam& param :
       ParamsOf(params.Required(),
                {.value = ParamRule::VersionedOnly, .lookup = Lookup::Required, .endsAtEmptyName = true}))
    param.SetIn(FieldsOf(table.BlocksProbabilityParams));
  table.BaseWeights = ParseBlockWeights(base);
  table.PremiumBaseWeights = ParseBlockWeights(premium);
  for (const SheetRow& row : slots.Required()) {
    SheetCell layout = row["SLOT_TYPE"];
    // The first row without a SLOT_TYPE ends the table, so nothing below it is read, even if it is
    // filled.
    if (layout.IsEmpty()) break;
    // The text is parsed into slots first, and the layout made from them is the key. A layout
    // listed twice keeps the later weight.
    table.SlotTypeWeights[BlockSlotLayout::Of(BlockSlotTypes(layout))] = row["BASE_W"].As<float>();
  }
  Log::Config::Debug("Blocks probabiliy config from google (version {0})", params.Version);
  return table;
}

}  // namespace

// The order must match the parser's parameters. Main, special and premium go through the same list
// parser, so swapping them would raise no error and just put blocks in the wrong place.
SheetConverter BlocksBalanceConverter() {
  return {ParseBlocks,
          {{"blocks_presets", SheetConst::BLOCKS, SheetKind::Versioned},
           {"blocks_main", SheetConst::BLOCKS},
           {"blocks_names", SheetConst::BLOCKS, SheetKind::Optional},
           {"blocks_special", SheetConst::BLOCKS},
           {"blocks_premium", SheetConst::BLOCKS}}};
}

// Base and premium weights have the same columns, so here too a swap would go unnoticed.
SheetConverter BlocksProbabilityConverter() {
  return {ParseBlocksProbability,
          {{"blocks_probability_params", SheetConst::BLOCKS},
           {"blocks_base_weights", SheetConst::BLOCKS},
           {"blocks_premium_weights", SheetConst::BLOCKS},
           {"blocks_slot_weights", SheetConst::BLOCKS}}};
}

}  // namespace Game::inline ConfigSystem
