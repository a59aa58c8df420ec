/*
 * Fills three tables: the levels, ranks and multipliers of the tower, the hero skins, and the
 * weapon params. Each parser goes through its rows once and adds entries in sheet order. Cells
 * that need more than a plain read, such as rank counts, the "max" multiplier and weapon names,
 * are handled by hand, and the rest are bound to members by column title. The functions at the end
 * tie the parsers to their sheets.
 */
#include "Engine/Core/Console.hpp"
#include "Features/HeroSkins/HeroSkinsConfig.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingConfig.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

// Reads in two groups: the columns of the first are expected in the sheet, while those of the
// second may be absent.
TowerLevelingConfigRow ParseTowerLevel(const SheetRow& row) {
  TowerLevelingConfigRow band;
  row.Read({{"level", band.level},
            {"ATK", band.atk},
            {"DEF", band.def},
            {"HP", band.hp},
            {"max_upgrades", band.maxUpgrades},
            {"upgrades_count_for_rank", band.upgradesCountForRank},
            {"price", band.price},
            {"first_milestone_reward_coins", band.firstMilestoneRewardCoins},
            {"second_milestone_reward_coins", band.secondMilestoneRewardCoins}});
  row.Read({{"ATK_final", band.atkFinal},
            {"DEF_final", band.defFinal},
            {"HP_final", band.hpFinal},
            {"first_milestone_reward_skin", band.firstMilestoneRewardSkin},
            {"second_milestone_reward_skin", band.secondMilestoneRewardSkin}},
           Lookup::Optional);
  // `AsOr` gives a level without a booster a definite `none`.
  band.firstMilestoneRewardBooster = row.Optional("first_milestone_reward_booster").AsOr(BoosterType::none);
  band.secondMilestoneRewardBooster = row.Optional("second_milestone_reward_booster").AsOr(BoosterType::none);
  return band;
}

// "Gold", or "Gold-1" to "Gold-N" with one count, or "Gold-2-1" to "Gold-2-N" with two.
void AddRankNames(const SheetRow& row, std::vector<std::string>& ranks) {
  std::string name = row["rank"].Text;
  SheetCell first = row["count1"], second = row["count2"];
  // Without count1 the name is used as it stands, and count2 isn't looked at.
  if (first.IsEmpty()) return ranks.push_back(name);
  // With both counts, count1 becomes part of the name and count2 says how many there are: Gold, 2,
  // 3 gives Gold-2-1, Gold-2-2 and Gold-2-3. With count1 alone, Gold and 3 gives Gold-1, Gold-2
  // and Gold-3. A count of 0 adds no rank.
  if (!second.IsEmpty()) name += FillText("-{0}", first.As<int>());
  for (int i = 0, count = (second.IsEmpty() ? first : second).As<int>(); i < count; ++i)
    ranks.push_back(FillText("{0}-{1}", name, i + 1));
}

TowerLevelingConfig ParseTowerLeveling(const Sheet& levels, const Sheet& ranks, const Sheet& multipliers) {
  TowerLevelingConfig table;
  for (const SheetRow& row : levels.Required()) table.levels.push_back(ParseTowerLevel(row));
  // One row can add several ranks, so a rank's place in the list isn't its row in the sheet.
  for (const SheetRow& row : ranks.Required()) AddRankNames(row, table.ranks);
  for (const SheetRow& row : multipliers.Required()) {
    SheetCell mult = row["mult"];
    // Checked before the cell is read as an integer, since "max" is no number. It is stored as
    // `mult` 0 with `isMax` set, while "10" gives 10 with `isMax` false. Code that uses a
    // multiplier has to ask `isMax` first, or it will take the 0 for an amount.
    bool isMax = CsvUtility::EqualsIgnoringCase(mult.Text, "max");
    table.multipliers.push_back(
        {.button = row["button"].As<int>(), .mult = isMax ? 0 : mult.As<int>(), .isMax = isMax});
  }
  return table;
}

HeroSkinsConfig ParseHeroSkins(const Sheet& sheet) {
  using enum HeroSkinCategory;
  // A sheet without any text gives these eight built-in skins, with their bonuses not set here. A
  // sheet that has a header but no rows with an ID gives an empty list instead.
  if (!sheet.HasText())
    return {.Items = {{"body_starter", Body, 0},
                      {"head_starter", Head, 0},
                      {"body_rank_2", Body, 1},
                      {"head_rank_3", Head, 1},
                      {"full_rank_5", Full, 2},
                      {"full_boss_2", Full, 3},
                      {"body_boss_5", Body, 2},
                      {"head_passenger_gorgon", Head, 2}}};
  HeroSkinsConfig table;
  // Rows with no ID are left out, so they don't become nameless skins.
  for (const SheetRow& row : sheet.With("ID", Lookup::Exact)) {
    HeroSkinItemConfig& skin = table.Items.emplace_back();
    row.Read({{"ID", skin.Id},
              {"CATEGORY", skin.Category},
              {"RARITY", skin.Rarity},
              {"DMG_BONUS", skin.DamageBonusPercent},
              {"HP_BONUS", skin.HealthBonusPercent}},
             Lookup::Exact);
  }
  return table;
}

// Goes through the known kinds and compares the sheet name exactly, including letter case. An
// unknown name is logged and gives `None`, and the caller still keeps the row with that type.
BlockWeaponType BlockWeaponNamed(const std::string& name) {
  for (const BlockWeaponKind& kind : BlockWeaponKinds())
    if (kind.sheetName == name) return kind.BlockWeaponType;
  Console::Error("Unknown weapon: {}", name);
  return BlockWeaponType::None;
}

WeaponParamConfig ParseWeaponParams(const Sheet& sheet) {
  WeaponParamConfig table;
  for (const SheetRow& row : sheet.Required()) {
    WeaponData& weapon = table.Data.emplace_back();
    // Both references point into the entry just added, so they hold only until the next row adds
    // another.
    WeaponUpgradeAttackConfig& attack = weapon.AttackConfig;
    weapon.BlockWeaponType = BlockWeaponNamed(row["Weapon"].Text);
    // The cell is read as an integer and then converted, so the attack power in the sheet has to
    // be a whole number.
    attack.StartAttackPower = float(row["Start_Attack_Power"].As<int>());
    row.Read({{"Level", weapon.Number},
              {"Crit_Chance", attack.CritChance},
              {"Crit_Damage_Scale", attack.CritDamageScale},
              {"Attack_Time", attack.AttackTime},
              {"Reload_Time", attack.ReloadTime},
              {"Radius", attack.Radius},
              {"Attacks_per_sec", attack.AttacksPerSecond}});
  }
  Log::Config::Debug("Weapon param config from google (version {0})", sheet.Version);
  return table;
}

}  // namespace

// Levels, ranks and multipliers are passed to the parser in this order.
SheetConverter TowerLevelingConverter() {
  return {ParseTowerLeveling,
          {{"tower_leveling", SheetConst::TOWER_LEVELING_ID, SheetKind::Versioned},
           {"tower_ranks", SheetConst::TOWER_LEVELING_ID, SheetKind::Versioned},
           {"tower_multipliers", SheetConst::TOWER_LEVELING_ID, SheetKind::Versioned}}};
}
SheetConverter HeroSkinsConverter() { return {ParseHeroSkins, {{"hero_skins", SheetConst::FEATURE}}}; }
SheetConverter WeaponParamConverter() {
  return {ParseWeaponParams, {{"weapon_params", SheetConst::FEATURE}}};
}

}  // namespace Game::inline ConfigSystem
