#include "Features/Buffs/BuffFactory.hpp"

#include "Features/Buffs/AllTowerBuffKinds.hpp"

namespace Game::inline Buffs {
namespace {

std::shared_ptr<BuffData> MakeData(const BaseBuffBalanceConfig& row, BuffType type, int level) {
  auto data = std::make_shared<BuffData>(type, level);
  if (auto* values = row.FindValues(level)) data->Values = *values;
  return data;
}

}  // namespace

// ---- the table

BuffFactory::BuffFactory() {
  auto& table = _configService->Get<BuffBalanceConfigList>();
  for (auto& row : table.TowerBuffs)
    if (IsUsable(row)) _towerBuffs.push_back(&row);
  for (auto& [gun, rows] : table.BlockWeaponBuffs)
    for (auto& row : rows)
      if (IsUsable(row)) _chips[gun].push_back(&row);
}

bool BuffFactory::IsUsable(const AllTowerBuffBalanceConfig& row) const {
  const AllTowerBuffKind* kind = AllTowerBuffKind::Find(row.allTowerBuffType);
  if (!kind) {
    Log::Gameplay::Error("Buff {0} is in the table, but nothing gives it an effect. Skipping it.", row.ID());
    return false;
  }
  std::vector<int> levels = row.AvailableLevelIndexes();
  if (levels.empty()) Log::Gameplay::Error("Buff {0} has no values. Skipping it.", row.ID());
  if (std::ranges::any_of(levels,
                          [&](int level) { return row.FindValues(level)->size() < kind->valuesCount; }))
    Log::Gameplay::Warn("Buff {0} lacks values, which count as 0.", row.ID());
  return !levels.empty();
}

bool BuffFactory::IsUsable(const BlockWeaponBuffBalanceConfig& row) const {
  if (_chipComponents->Has(row)) return true;
  Log::Gameplay::Error("Chip {0} is in the table, but nothing gives it an effect. Skipping it.", row.ID());
  return false;
}

const AllTowerBuffBalanceConfig* BuffFactory::FindTowerBuff(AllTowerBuffType type) const {
  auto row = std::ranges::find(_towerBuffs, type, &AllTowerBuffBalanceConfig::allTowerBuffType);
  return row != _towerBuffs.end() ? *row : nullptr;
}

const BuffFactory::Chips& BuffFactory::GetChips(BlockWeaponType gun) const {
  static const Chips none;
  const Chips* chips = _chips.Find(gun);
  return chips ? *chips : none;
}

// ---- buffs

BuffPtr BuffFactory::Create(const AllTowerBuffBalanceConfig& row, int level) const {
  BuffTarget target = AllTowerBuffKind::Find(row.allTowerBuffType)->target;
  return std::make_shared<BuffInstance>(
      std::make_shared<AllTowerBuffBalanceConfig>(row), MakeData(row, BuffType::allTower, level),
      std::string(_iconService->GetAllTowerBuffPreview(row.allTowerBuffType)),
      std::string(_iconService->GetBuffTargetIcon(target)));
}

// Saves know chips as evolutions.
BuffPtr BuffFactory::Create(const BlockWeaponBuffBalanceConfig& row) const {
  return std::make_shared<BuffInstance>(std::make_shared<BlockWeaponBuffBalanceConfig>(row),
                                        MakeData(row, BuffType::blockWeaponEvo, row.rarityIndex),
                                        std::string(_iconService->GetWeaponPreview(row.blockWeaponType)),
                                        std::string(_iconService->GetWeaponChip(row.blockWeaponType)));
}

BuffPtr BuffFactory::Create(const BuffSavedData& saved) const {
  if (saved.BuffType == BuffType::allTower)
    for (auto* row : _towerBuffs)
      if (row->ID() == saved.Id) return Create(*row, saved.LevelIndex);
  if (saved.BuffType == BuffType::blockWeaponEvo)
    for (auto& [gun, rows] : _chips)
      for (auto* row : rows)
        if (row->ID() == saved.Id) return Create(*row);
  return nullptr;
}

}  // namespace Game::inline Buffs
