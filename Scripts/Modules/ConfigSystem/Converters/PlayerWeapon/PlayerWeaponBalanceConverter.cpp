/*
 * Fills one weapon balance table from many sheets. HandWeaponSheets pairs each sheet with the
 * reader for its rows; the converter takes its sources from that list and ParseHandWeapons walks
 * the same list, so the two can't drift apart. The readers write to different members of the
 * table, except that the part sheets all append to Parts, which makes the order of their entries
 * in the list matter.
 */
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// In all these sheets titles match exactly, and an empty sheet adds nothing.
using HandWeapons = PlayerWeaponBalanceConfig;

void ReadHandWeapons(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet) {
    PlayerWeaponType type = row.Exact("PASSENGER_WEAPON_TYPE").AsOr(PlayerWeaponType::None);
    // A row that yields no weapon type is left out without a message, before its other cells are
    // read.
    if (type == PlayerWeaponType::None) continue;
    PassengerWeaponBaseParams it;
    it.WeaponToOpen = row.Exact("WEAPON_TO_OPEN").AsOr(PlayerWeaponType::None);
    row.Read({{"SLOT_LEVEL_COEF", it.SlotLevelCoef},
              {"DAMAGE", it.Damage},
              {"DEFAULT_PARTS_ID", it.DefaultPartsIDs},
              {"BASE_DIRTINESS", it.BasePollutionPercent},
              {"BASE_CLEAN_COST", it.BaseCleanCost},
              {"BASE_RELOAD_TIME", it.BaseReloadTime},
              {"BASE_TIME_BETWEEN_BULLETS", it.BaseTimeBetweenBullets},
              {"BASE_BULLET_COUNT", it.BaseBulletCount},
              {"BASE_CRIT_CHANCE", it.BaseCritChance},
              {"BASE_CRIT_MULTIPLIER", it.BaseCritMultiplier},
              {"NEW_WEAPON_RANK", it.NewWeaponRank}},
             Lookup::Exact);
    // Only reported: the weapon is added all the same, with the coefficient as it was read.
    if (it.SlotLevelCoef <= 0)
      Log::Config::Error(
          "[PlayerWeaponBalance] {0}: SLOT_LEVEL_COEF is empty or non-positive in sheet {1}. "
          "Slot upgrades will add no damage.",
          type, sheet.Id);
    table.Weapons.push_back({.Type = type, .BaseParams = it});
  }
}

// The weapon isn't read from the sheet but given as a template argument. Each instance so has the
// plain signature that HandWeaponSheets needs, and one body serves all the part sheets.
template <PlayerWeaponType Weapon>
void ReadWeaponParts(const Sheet& sheet, HandWeapons& table) {
  // The upper end of the numbered column pairs, BUFF_TYPE_1 with BUFF_VALUE_1 up to BUFF_TYPE_4
  // with BUFF_VALUE_4.
  constexpr int MostBuffs = 4;
  for (const SheetRow& row : sheet.With("PART_TYPE", Lookup::Exact)) {
    PlayerWeaponPartBalanceConfig& part = table.Parts.emplace_back();
    part.WeaponType = Weapon;
    row.Read({{"PART_TYPE", part.PartType},
              {"ID", part.ID},
              {"RARITY", part.Rarity},
              {"PART_NAME", part.PartName}},
             Lookup::Exact);
    // Each pair is tested by itself, so an empty second pair doesn't hide the third. Values are
    // keyed by buff type, so two pairs of one type in the same part share an entry.
    for (int i = 1; i <= MostBuffs; ++i)
      if (auto buff = row.Exact(FillText("BUFF_TYPE_{0}", i)).AsOr(PlayerWeaponPartBufType::None);
          buff != PlayerWeaponPartBufType::None)
        row.Exact(FillText("BUFF_VALUE_{0}", i)).ReadInto(part.Bufs[buff]);
  }
}

void ReadWeaponRanks(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet.With("RANK", Lookup::Exact)) {
    // The type is read ahead of the rest so that a row of type None can be dropped before it
    // reaches the table.
    PlayerWeaponRankBalanceConfig rank{.Type = row.Exact("TYPE").As<PlayerWeaponRankType>()};
    if (rank.Type == PlayerWeaponRankType::None) continue;
    row.Read({{"RANK", rank.Rank},
              {"COST", rank.Cost},
              {"RANK_MULTIPLIER", rank.RankMultiplier},
              {"MAX_SLOT", rank.MaxSlot},
              {"DIRTINESS_REDUCTION", rank.DirtinessReduction}},
             Lookup::Exact);
    table.Ranks.push_back(rank);
  }
}

void ReadWeaponRarities(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet.With("RARITY_NUMBER", Lookup::Exact)) {
    // The row is read into the entry just added, so each row with a rarity number gives one entry,
    // in sheet order.
    PlayerWeaponRarityBalanceConfig& it = table.Rarities.emplace_back();
    row.Read(
        {{"RARITY_NUMBER", it.RarityNumber}, {"RARITY_COEF", it.RarityCoef}, {"GEARS_COST", it.GearsCost}},
        Lookup::Exact);
  }
}

// Member is a pointer to the member of the table that gets the values, which lets one reader serve
// both RankParams and DirtinessParam.
template <auto Member>
void ReadWeaponParams(const Sheet& sheet, HandWeapons& table) {
  // Each row holds one parameter, matched against the fields of that member. The result of SetIn
  // isn't used, so a name that fits no field causes no message here.
  for (const SheetParam& param : ParamsOf(sheet, {ParamRule::VersionedOnly, Lookup::Exact}))
    param.SetIn(FieldsOf(table.*Member));
}

void ReadDirtinessRanges(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet.With("RANGE", Lookup::Exact)) {
    PlayerWeaponDirtinessParam& it = table.DirtinessParams.emplace_back();
    row.Read({{"RANGE", it.Range}, {"DEBUFF_PERCENT", it.DebuffPercent}}, Lookup::Exact);
  }
}

// In this sheet PART_TYPE holds a buff type, not a weapon part as in the sheets of parts. If a
// buff has several rows, the name in the last one stays.
void ReadPartBuffNames(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet.With("PART_NAME", Lookup::Exact))
    if (auto buff = row.Exact("PART_TYPE").AsOr(PlayerWeaponPartBufType::None);
        buff != PlayerWeaponPartBufType::None)
      table.BuffNames[buff] = row.Exact("PART_NAME").Text;
}

void ReadPartTypeNames(const Sheet& sheet, HandWeapons& table) {
  // The blank cell is ruled out first, so that the conversion below only sees filled ones.
  for (const SheetRow& row : sheet.With("PART_NAME", Lookup::Exact))
    if (SheetCell slot = row.Exact("PART_TYPE"); !slot.IsEmpty())
      table.PartTypeNames[slot.As<PlayerWeaponPartType>()] = row.Exact("PART_NAME").Text;
}

void ReadPartRarityWeights(const Sheet& sheet, HandWeapons& table) {
  for (const SheetRow& row : sheet) {
    PlayerWeaponPartRarityWeightsConfig weights{.Level = row.Exact("level").As<int>()};
    // Rows without a positive level carry no weights and are passed over.
    if (weights.Level < 1) continue;
    // The weights are stored without their rarity, so the position is the only link: index 0 is
    // Common and index 4 is Mythic. The titles are built from these words, as in "Epic Weapon
    // Part", so a change here affects both the lookup and the stored order.
    for (const char* rarity : {"Common", "Rare", "Epic", "Legendary", "Mythic"})
      weights.Weights.push_back(row.Exact(FillText("{0} Weapon Part", rarity)).As<float>());
    table.PartRarityWeights.push_back(weights);
  }
  // The coefficient is one value for the whole sheet. It is looked for in all rows, including
  // those the loop skipped for their level.
  FirstFilled(sheet.Rows(), "coef", Lookup::Exact).ReadInto(table.PartRarityWeightsCoef);
}

// Parts are listed in this order of their weapons.
constexpr struct {
  SheetSource source;
  // A plain function pointer, so a reader must be a free function or a template instance with
  // exactly these parameters.
  void (*read)(const Sheet&, HandWeapons&);
} HandWeaponSheets[] = {
    {{"player_weapon_base", SheetConst::EQUIP}, ReadHandWeapons},
    {{"player_weapon_ranks", SheetConst::EQUIP}, ReadWeaponRanks},
    {{"player_weapon_rarities", SheetConst::EQUIP}, ReadWeaponRarities},
    {{"player_weapon_rank_params", SheetConst::EQUIP}, ReadWeaponParams<&HandWeapons::RankParams>},
    {{"player_weapon_dirtiness_params", SheetConst::EQUIP}, ReadWeaponParams<&HandWeapons::DirtinessParam>},
    {{"player_weapon_dirtiness_ranges", SheetConst::EQUIP}, ReadDirtinessRanges},
    {{"player_weapon_buff_names", SheetConst::EQUIP}, ReadPartBuffNames},
    {{"player_weapon_part_type_names", SheetConst::EQUIP}, ReadPartTypeNames},
    {{"player_weapon_part_rarity_weights", SheetConst::FEATURE}, ReadPartRarityWeights},
    {{"parts_shotgun", SheetConst::EQUIP}, ReadWeaponParts<PlayerWeaponType::Shotgun>},
    {{"parts_revolver", SheetConst::EQUIP}, ReadWeaponParts<PlayerWeaponType::Revolver>},
    {{"parts_uzi", SheetConst::EQUIP}, ReadWeaponParts<PlayerWeaponType::Uzi>},
    {{"parts_sniper", SheetConst::EQUIP}, ReadWeaponParts<PlayerWeaponType::Sniper>},
    {{"parts_assault_rifle", SheetConst::EQUIP}, ReadWeaponParts<PlayerWeaponType::AssaultRifle>},
};

HandWeapons ParseHandWeapons(const FetchedSheets& sheets) {
  HandWeapons table;
  // Sheets are fetched from the set by name, so their order there doesn't matter; the readers run
  // in the order of the list.
  for (const auto& [source, read] : HandWeaponSheets) read(sheets.Named(source.Name), table);
  // Only the version of the first sheet is logged.
  Log::Config::Debug("Player weapon balance config from google (version {0})", sheets.front().Version);
  return table;
}

}  // namespace

SheetConverter PlayerWeaponBalanceConverter() {
  std::vector<SheetSource> sources;
  // Taking the sources from the same list means that each name ParseHandWeapons looks up has also
  // been requested.
  for (const auto& sheet : HandWeaponSheets) sources.push_back(sheet.source);
  return {ParseHandWeapons, sources, SheetConverter::Together};
}

}  // namespace Game::inline ConfigSystem
