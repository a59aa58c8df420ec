#pragma once
#include "Features/Buffs/BuffBalanceConfigList.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"

namespace Game::inline Buffs {

// The numbers of one buff at one level.
struct BuffData {
  enum BuffType BuffType = BuffType::none;
  int LevelIndex = 0;  // a rarity, from 0
  std::vector<float> Values;

  // One that the table lacks is 0.
  float Value(size_t index = 0) const { return index < Values.size() ? Values[index] : 0; }
};

// A buff of the run at the level that it was offered or picked with. It never changes.
struct BuffInstance {
  using Texts = ILocalizationService;

  std::shared_ptr<const BaseBuffBalanceConfig> BalanceConfig;
  std::shared_ptr<BuffData> RuntimeData;
  std::string Preview;          // names of pictures
  std::string BuffTypePreview;  // whom it helps, or the chip

  std::string ID() const { return BalanceConfig->ID(); }
  // Nothing for a buff of another kind.
  const AllTowerBuffBalanceConfig* AllTower() const;
  const BlockWeaponBuffBalanceConfig* Chip() const;
  const BasePassengerBuffBalanceConfig* Passenger() const;

  std::string GetName(Texts& texts) const;
  std::string GetDescription(Texts& texts) const;
};
using BuffPtr = std::shared_ptr<const BuffInstance>;

}  // namespace Game::inline Buffs
