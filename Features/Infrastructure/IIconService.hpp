#pragma once
#include "Features/BlockSelection/BlockType.hpp"
#include "Features/Buffs/AllTowerBuffType.hpp"
#include "Features/Buffs/BuffTarget.hpp"
#include "Features/Enemies/EnemyDropType.hpp"
#include "Features/HeroSkins/HeroSkinViewEntry.hpp"
#include "Features/Infrastructure/RarityColorConfig.hpp"
#include "Features/Passengers/PassengerType.hpp"
#include "Features/PlayerTower/BlockData.hpp"
#include "Features/PlayerWeapon/PlayerWeaponType.hpp"
#include "Features/Stops/Stage/StageType.hpp"
#include "Features/Weapons/BlockWeaponType.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game {
inline namespace Cards {
struct CardData;
}

inline namespace Infrastructure {

// The pictures of everything that screens show, by name. An empty name is no picture.
//
//   AddPicture(card, _icons->GetWeaponPreview(BlockWeaponType::Rocket));
class IIconService {
 public:
  virtual ~IIconService() = default;

  virtual std::string_view GetCurrencyIconForReward(CurrencyType type) const = 0;
  // What lies behind a currency in the lobby. Nothing for common ones, and during a run.
  virtual std::string_view GetRarityBack(CurrencyType type) const = 0;
  // By rarity from 0. An index beyond the list means its nearest end.
  virtual const RarityColorConfig* GetRarityColorConfig(int rarityIndex) const = 0;

  virtual std::string_view GetBlockViewSprite(BlockType type) const = 0;
  // The sign of a free place on a block.
  virtual std::string_view GetBlockSlotView(BlockType type, BlockSlotType slot) const = 0;

  virtual std::string_view GetWeaponPreview(BlockWeaponType type) const = 0;
  // What stands for the chips that change a gun.
  virtual std::string_view GetWeaponChip(BlockWeaponType type) const = 0;
  virtual std::string_view GetPlayerWeaponIcon(PlayerWeaponType type) const = 0;
  virtual std::string_view GetPlayerWeaponPart(PlayerWeaponPartType type) const = 0;

  virtual std::string_view GetPassengerFullIcon(PassengerType type) const = 0;
  virtual std::string_view GetPassengerHeadIcon(PassengerType type) const = 0;
  virtual std::string_view GetPassengerAbilityIcon(PassengerType type) const = 0;

  virtual std::string_view GetAllTowerBuffPreview(AllTowerBuffType type) const = 0;
  virtual std::string_view GetBuffTargetIcon(BuffTarget target) const = 0;

  // Of a card that is granted with a reward.
  virtual std::string_view GetRewardIcon(const CardData& card) const = 0;

  virtual std::string_view GetStageIcon(StageType type) const = 0;
  // What a raider carries. Only chests have a rarity.
  virtual std::string_view GetEnemyDropIcon(EnemyDropType type, int rarityIndex = 0) const = 0;

  // Nothing for a skin without pictures.
  virtual const HeroSkinViewEntry* GetHeroSkinView(std::string_view id) const = 0;
  virtual const HeroSkinViewEntry* GetHeroSkinDefaultView() const = 0;
};

}  // namespace Infrastructure
}  // namespace Game
