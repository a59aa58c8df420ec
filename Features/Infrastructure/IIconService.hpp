#pragma once
#include "Features/Infrastructure/BoosterButtonViewConfig.hpp"
#include "Features/Infrastructure/RarityColorConfig.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Kinds/AllTowerBuffType.hpp"
#include "Scripts/Modules/Kinds/BlockType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/BuffTarget.hpp"
#include "Scripts/Modules/Kinds/EnemyDropType.hpp"
#include "Scripts/Modules/Kinds/HeroSkinViewEntry.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Kinds/PlayerWeaponType.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardDataType.hpp"

namespace Game {
inline namespace RewardSystem {
struct CardData;
}

inline namespace Infrastructure {

struct PassengerAbilityViewConfig {
  PassengerType type;
  std::string_view sprite;            // the ability
  std::string_view passengerPreview;  // on the card that makes the kind stronger
  std::string_view spriteForBuff;     // on the cards that raise the ability
};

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

  // ---- hand guns. PlayerWeaponIcons.hpp has the units.
  using PartSize = PlayerWeaponPartIconSize;
  virtual std::string GetPlayerWeaponIcon(PlayerWeaponType type) const = 0;
  virtual std::string GetPlayerWeaponPart(std::string_view id, PartSize size) const = 0;
  virtual Vec2 GetPlayerWeaponPartOffset(PlayerWeaponType type, PlayerWeaponPartType slot,
                                         PartSize size) const = 0;
  // Nothing: the order of the template holds.
  virtual std::optional<int> GetPlayerWeaponPartSortingOrder(PlayerWeaponType type, PlayerWeaponPartType slot,
                                                             PartSize size) const = 0;
  virtual Vec2 GetPlayerWeaponMiddle(PlayerWeaponType type) const = 0;
  virtual Vec2 GetPlayerWeaponCardPreviewOffset(PlayerWeaponType type) const = 0;
  virtual Vec2 GetPlayerWeaponHandsPreviewOffset(PlayerWeaponType type) const = 0;
  virtual Vec2 GetPlayerWeaponPanelPreviewOffset(PlayerWeaponType type) const = 0;
  virtual float GetPlayerWeaponHandsPreviewScale(PlayerWeaponType type) const = 0;
  virtual Vec2 GetPlayerWeaponPassengerStopOffset(PlayerWeaponType type) const = 0;
  virtual float GetPlayerWeaponPassengerStopRotation(PlayerWeaponType type) const = 0;
  virtual std::string_view GetPlayerWeaponStatsIcon(PlayerWeaponPartBufType type) const = 0;
  virtual std::string_view GetPlayerWeaponRankIcon(int rank) const = 0;
  virtual std::string_view GetPlayerWeaponRankWithOutline(int rank) const = 0;
  virtual std::string_view GetPlayerWeaponRankFrame(int rank) const = 0;
  virtual std::string_view GetPlayerWeaponStatusBadge(float cleanliness) const = 0;
  virtual std::string_view GetPlayerWeaponCleanIndicator(float cleanliness) const = 0;

  virtual std::string_view GetPassengerFullIcon(PassengerType type) const = 0;
  virtual std::string_view GetPassengerHeadIcon(PassengerType type) const = 0;
  // Kinds that aren't special have their face for it.
  virtual std::string_view GetPassengerAbilityIcon(PassengerType type) const = 0;
  virtual std::string_view GetPassengerBuffPreviewIcon(PassengerType type) const = 0;
  virtual std::optional<PassengerAbilityViewConfig> GetPassengerAbilityIcons(PassengerType type) const = 0;
  virtual std::string_view GetStoneSprite() const = 0;  // around an enemy that the gorgon has looked at

  virtual std::string_view GetAllTowerBuffPreview(AllTowerBuffType type) const = 0;
  virtual std::string_view GetBuffTargetIcon(BuffTarget target) const = 0;

  // Of a card that is granted with a reward.
  virtual std::string_view GetRewardIcon(const CardData& card) const = 0;
  // Of the first thing in a bundle.
  virtual std::string_view GetRewardIcon(const RewardData& reward) const = 0;
  // What stands for a kind of prize on the wheel, and for the name of a reward cell on a reel.
  virtual std::string_view GetFortuneWheelRewardIcon(RewardDataType type) const = 0;
  virtual std::string_view GetSlotMachinePreview(std::string_view rewardKey) const = 0;

  // Nothing for a booster that can't be fired.
  virtual const BoosterViewData* GetBoosterView(BoosterType type) const = 0;
  virtual std::string_view GetStageIcon(StageType type) const = 0;
  // What a raider carries. Only chests have a rarity.
  virtual std::string_view GetEnemyDropIcon(EnemyDropType type, int rarityIndex = 0) const = 0;

  // Nothing for a skin without pictures.
  virtual const HeroSkinViewEntry* GetHeroSkinView(std::string_view id) const = 0;
  virtual const HeroSkinViewEntry* GetHeroSkinDefaultView() const = 0;
};

}  // namespace Infrastructure
}  // namespace Game
