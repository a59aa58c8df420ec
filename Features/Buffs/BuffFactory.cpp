/*
 * Turns balance rows, passengers and saved records into buffs. The constructor filters the balance
 * table once and keeps pointers to the rows that have an effect; lookups and loading work from
 * these lists, so Create can use an effect's entry without a null check. A buff gets its own copy
 * of the row, plus runtime data with the values of its level. Passenger buffs have no table row,
 * so one is made for them on the spot. Loading picks the way by buff type and gives nullptr when
 * nothing matches.
 */
#include "Features/Buffs/BuffFactory.hpp"

#include "Engine/Core/Console.hpp"
#include "Features/Buffs/AllTowerBuffKinds.hpp"
#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"

namespace Game::inline Buffs {
namespace {

// Copies the values, so a later change to a buff's runtime data, as in CreateBuffWithNewValue,
// leaves the table alone. When the row has no values at all, Values stays as BuffData made it.
std::shared_ptr<BuffData> MakeData(const BaseBuffBalanceConfig& row, BuffType type, int level) {
  auto data = std::make_shared<BuffData>(type, level);
  if (auto* values = row.FindValues(level)) data->Values = *values;
  return data;
}

// Row is one of the two passenger row types, which differ in their ID. The fields filled here are
// those they share through their bases.
template <class Row>
std::shared_ptr<Row> MakePassengerRow(PassengerType type, int rarityIndex, std::string description) {
  auto row = std::make_shared<Row>();
  row->PassengerType = type;
  row->levelIndex = rarityIndex;
  row->strategyId = CardStrategy::PassengerDmg;
  row->description = std::move(description);
  return row;
}

// Older saves name the kind only in the id.
PassengerType SavedPassengerKind(const BuffSavedData& saved) {
  // An index of 0 is taken as not recorded. The id is then compared with the buff type's name
  // followed by each passenger's name, and no match ends in none.
  if (saved.inTypeIndex != 0) return PassengerType(saved.inTypeIndex);
  for (const auto& member : MembersOf<PassengerType>())
    if (saved.Id == EnumName(BuffType::specialPassenger) + std::string(member.name))
      return PassengerType(member.value);
  return PassengerType::none;
}

}  // namespace

// ---- the table

BuffFactory::BuffFactory() {
  // Both lists hold addresses of rows inside this table, so its vectors must not be changed while
  // the factory is in use.
  auto& table = _configService->Get<BuffBalanceConfigList>();
  for (auto& row : table.TowerBuffs)
    if (IsUsable(row)) _towerBuffs.push_back(&row);
  for (auto& [gun, rows] : table.BlockWeaponBuffs)
    for (auto& row : rows)
      if (IsUsable(row, gun)) _chips[gun].push_back(&row);
}

bool BuffFactory::IsUsable(const AllTowerBuffBalanceConfig& row) const {
  // Comes first because a name that isn't known leaves -1 in the row, which is reported by its
  // number.
  if (!MembersOf<AllTowerBuffType>().Find(int(row.allTowerBuffType))) {
    Console::Warning("[BuffFactory] Unknown tower buff type {} in config, skipping it.",
                     int(row.allTowerBuffType));
    return false;
  }
  const AllTowerBuffKind* kind = AllTowerBuffKind::Find(row.allTowerBuffType);
  if (!kind) {
    Log::Gameplay::Error("Buff {0} is in the table, but nothing gives it an effect. Skipping it.", row.ID());
    return false;
  }
  // Only levels with values are looked at, so FindValues can't give null below. With a valuesCount
  // of 2 and the levels {3} and {3, 4}, the first one causes the warning, but the row is kept; one
  // without values at any level is dropped.
  std::vector<int> levels = row.AvailableLevelIndexes();
  if (levels.empty()) Log::Gameplay::Error("Buff {0} has no values. Skipping it.", row.ID());
  if (std::ranges::any_of(levels,
                          [&](int level) { return row.FindValues(level)->size() < kind->valuesCount; }))
    Log::Gameplay::Warn("Buff {0} lacks values, which count as 0.", row.ID());
  return !levels.empty();
}

bool BuffFactory::IsUsable(const BlockWeaponBuffBalanceConfig& row, BlockWeaponType gun) const {
  // The gun is compared too, since the table's key and the row's own blockWeaponType can differ.
  // Chips are listed under the key, while ID and Create go by the field.
  const BlockWeaponChip* chip = BlockWeaponChips::Find(row);
  if (!chip || chip->gun != gun) {
    Log::Gameplay::Error("Chip {0} is in the table for {1}, but has no effect on it. Skipping it.", row.ID(),
                         gun);
    return false;
  }
  // Unlike a tower buff, a chip is kept even without any values; this warning is then the sign of
  // it.
  const std::vector<float>* values = row.FindValues(row.rarityIndex);
  if (!values || values->size() < chip->valuesCount)
    Log::Gameplay::Warn("Chip {0} lacks values, which count as 0.", row.ID());
  return true;
}

// If two rows have the same type, the first in the table wins.
const AllTowerBuffBalanceConfig* BuffFactory::FindTowerBuff(AllTowerBuffType type) const {
  auto row = std::ranges::find(_towerBuffs, type, &AllTowerBuffBalanceConfig::allTowerBuffType);
  return row != _towerBuffs.end() ? *row : nullptr;
}

// The empty list is static so that a reference to it can be returned. It also serves numbers that
// are no gun, such as the negative one of a card for which none could be drawn.
const BuffFactory::Chips& BuffFactory::GetChips(BlockWeaponType gun) const {
  static const Chips none;
  const Chips* chips = _chips.Find(gun);
  return chips ? *chips : none;
}

// ---- buffs

BuffPtr BuffFactory::Create(const AllTowerBuffBalanceConfig& row, int level) const {
  // The row must have an effect entry, as those that passed IsUsable do; for another type Find
  // gives null.
  BuffTarget target = AllTowerBuffKind::Find(row.allTowerBuffType)->target;
  return std::make_shared<BuffInstance>(
      std::make_shared<AllTowerBuffBalanceConfig>(row), MakeData(row, BuffType::allTower, level),
      std::string(_iconService->GetAllTowerBuffPreview(row.allTowerBuffType)),
      std::string(_iconService->GetBuffTargetIcon(target)));
}

BuffPtr BuffFactory::CreateBuffWithNewValue(AllTowerBuffType type, float value) const {
  const AllTowerBuffBalanceConfig* row = FindTowerBuff(type);
  if (!row) throw std::invalid_argument("the buff " + EnumName(type) + " has no row");
  // Level 0 only serves to build the buff: whatever values it has there are replaced by the one
  // given.
  BuffPtr buff = Create(*row, 0);
  buff->RuntimeData->Values = {value};
  return buff;
}

// Saves know chips as evolutions.
BuffPtr BuffFactory::Create(const BlockWeaponBuffBalanceConfig& row, std::optional<int> level) const {
  // Without a level the chip takes its own rarity: a row with rarityIndex 2 reads its values at
  // level 2.
  return std::make_shared<BuffInstance>(
      std::make_shared<BlockWeaponBuffBalanceConfig>(row),
      MakeData(row, BuffType::blockWeaponEvo, level.value_or(row.rarityIndex)),
      std::string(_iconService->GetWeaponPreview(row.blockWeaponType)), BlockWeaponChips::Find(row)->picture);
}

// Its runtime level is that of the collection.
BuffPtr BuffFactory::CreatePassengerBuff(PassengerType type, int rarityIndex) const {
  // Without a special passenger of this type there is no buff. The card's rarity goes only into
  // the row and its description.
  auto special = _passengerHolder->GetSpecial(type);
  if (!special) return nullptr;
  const PassengerConfigData& data = *special->ConfigData;
  return std::make_shared<BuffInstance>(
      MakePassengerRow<PassengerBuffBalanceConfig>(
          type, rarityIndex, data.GetBuffDescription(rarityIndex, *_localizationService)),
      std::make_shared<BuffData>(BuffType::specialPassenger, data.levelIndex()),
      std::string(_iconService->GetPassengerBuffPreviewIcon(type)),
      std::string(_iconService->GetPassengerHeadIcon(type)));
}

// Here the runtime level is the card's rarity itself, unlike in CreatePassengerBuff.
BuffPtr BuffFactory::CreatePassengerAbilityBuff(PassengerType type, int rarityIndex) const {
  auto special = _passengerHolder->GetSpecial(type);
  if (!special) return nullptr;
  std::string description =
      special->ConfigData->GetAbilityBuffDescription(rarityIndex, *_localizationService);
  return std::make_shared<BuffInstance>(
      MakePassengerRow<PassengerAbilityBuffBalanceConfig>(type, rarityIndex, std::move(description)),
      std::make_shared<BuffData>(BuffType::specialPassengerAbility, rarityIndex),
      std::string(_iconService->GetPassengerAbilityIcons(type)->spriteForBuff),
      std::string(_iconService->GetPassengerHeadIcon(type)));
}

// Chips are restored without the saved level, so they come back at the rarityIndex of their row.
// The search runs over the filtered lists, so a saved buff whose row is gone from the table or has
// no effect gives nullptr, which callers must expect.
BuffPtr BuffFactory::Create(const BuffSavedData& saved) const {
  if (saved.BuffType == BuffType::specialPassenger)
    return CreatePassengerBuff(SavedPassengerKind(saved), saved.LevelIndex);
  if (saved.BuffType == BuffType::specialPassengerAbility)
    return CreatePassengerAbilityBuff(SavedPassengerKind(saved), saved.LevelIndex);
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
