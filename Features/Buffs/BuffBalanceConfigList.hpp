#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/AllTowerBuffType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponBuffType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/BuffType.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Buffs {

// What a player builds the train for. Card offers balance these.
struct CardStrategy {
  static constexpr int None = -1, Tank = 0, CritHero = 1, Universal = 2, PassengerDmg = 2, Weapon = 3,
                       Poison = 4;

  static const char* Name(int strategyId);
};

// One buff as the balance table has it.
struct BaseBuffBalanceConfig {
  std::vector<std::vector<float>> valuesPerLevel;  // a level is a rarity; one without values isn't offered
  std::string description, buffName;               // shown where the texts lack it
  int strategyId = CardStrategy::None;

  virtual ~BaseBuffBalanceConfig() = default;
  // Saves hold it.
  virtual std::string ID() const { return ""; }
  virtual std::string NameLocalizationKey() const { return ""; }
  virtual std::string DescriptionLocalizationKey() const { return ""; }

  bool IsAvailableAt(int level) const;
  std::vector<int> AvailableLevelIndexes() const;
  // Beyond the last level it has the values of that one. Nothing when there are none at all.
  const std::vector<float>* FindValues(int level) const;
};
BOOST_DESCRIBE_STRUCT(BaseBuffBalanceConfig, (), (valuesPerLevel, description, buffName, strategyId))

// A buff for the whole train.
struct AllTowerBuffBalanceConfig final : BaseBuffBalanceConfig {
  AllTowerBuffType allTowerBuffType{-1};  // that of a name which isn't known

  // For developers: "maxHp (Thick Plating)".
  std::string DisplayName() const;
  std::string ID() const override;
  std::string NameLocalizationKey() const override;
  std::string DescriptionLocalizationKey() const override;
};
BOOST_DESCRIBE_STRUCT(AllTowerBuffBalanceConfig, (BaseBuffBalanceConfig), (allTowerBuffType))

// A chip for one kind of gun.
struct BlockWeaponBuffBalanceConfig final : BaseBuffBalanceConfig {
  enum BlockWeaponType blockWeaponType = BlockWeaponType::None;
  enum BlockWeaponBuffType BlockWeaponBuffType = BlockWeaponBuffType::none;
  int rarityIndex = 0;  // of its card

  std::string ID() const override;
  std::string NameLocalizationKey() const override;
  std::string DescriptionLocalizationKey() const override;
};
BOOST_DESCRIBE_STRUCT(BlockWeaponBuffBalanceConfig, (BaseBuffBalanceConfig),
                      (blockWeaponType, BlockWeaponBuffType, rarityIndex))

// A card for one kind of special passenger. No table holds these: the numbers are the passenger's own.
struct BasePassengerBuffBalanceConfig : BaseBuffBalanceConfig {
  enum PassengerType PassengerType = PassengerType::none;
  int levelIndex = 0;  // the rarity of its card

  std::string NameLocalizationKey() const override;
};

// Raises his power.
struct PassengerBuffBalanceConfig final : BasePassengerBuffBalanceConfig {
  std::string ID() const override;
};

// Raises his ability to the level of its rarity.
struct PassengerAbilityBuffBalanceConfig final : BasePassengerBuffBalanceConfig {
  std::string ID() const override;
};

struct BuffBalanceConfigList {
  std::vector<AllTowerBuffBalanceConfig> TowerBuffs;
  OrderedMap<BlockWeaponType, std::vector<BlockWeaponBuffBalanceConfig>> BlockWeaponBuffs;
};
BOOST_DESCRIBE_STRUCT(BuffBalanceConfigList, (), (TowerBuffs, BlockWeaponBuffs))

}  // namespace Game::inline Buffs
