#pragma once
#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"

namespace Game::inline Buffs {

// Makes buffs from the rows of the balance table. Rows that can't work are left out, with a line in the log.
class BuffFactory {
 public:
  using TowerBuffs = std::vector<const AllTowerBuffBalanceConfig*>;
  using Chips = std::vector<const BlockWeaponBuffBalanceConfig*>;

  BuffFactory();

  // In the order of the table.
  const TowerBuffs& GetTowerBuffs() const { return _towerBuffs; }
  const AllTowerBuffBalanceConfig* FindTowerBuff(AllTowerBuffType type) const;
  const Chips& GetChips(BlockWeaponType gun) const;

  BuffPtr Create(const AllTowerBuffBalanceConfig& row, int level) const;
  // At the level of its card, unless another is asked for.
  BuffPtr Create(const BlockWeaponBuffBalanceConfig& row, std::optional<int> level = {}) const;
  // At level 0, with this in place of the table's values. Throws for a kind without a row.
  BuffPtr CreateBuffWithNewValue(AllTowerBuffType type, float value) const;
  // Nothing for a kind that the catalogue lacks.
  BuffPtr CreatePassengerBuff(PassengerType type, int rarityIndex) const;
  BuffPtr CreatePassengerAbilityBuff(PassengerType type, int rarityIndex) const;
  // Nothing for a buff that the table has no more.
  BuffPtr Create(const BuffSavedData& saved) const;

 private:
  bool IsUsable(const AllTowerBuffBalanceConfig& row) const;
  bool IsUsable(const BlockWeaponBuffBalanceConfig& row, BlockWeaponType gun) const;

  Inject<IConfigService> _configService;
  Inject<IIconService> _iconService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<ILocalizationService> _localizationService;
  TowerBuffs _towerBuffs;
  OrderedMap<BlockWeaponType, Chips> _chips;
};

}  // namespace Game::inline Buffs
