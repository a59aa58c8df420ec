/*
 * Answers lookups by kind, such as a currency, block, weapon, passenger or reward, with the names
 * of pictures and with offsets, scales and view data. Methods are const and the service holds no
 * state but its four injected sources, so calls need no order among themselves. A few answers are
 * settled right here: a part's offset, the stone, the passenger's buff preview and the booster's
 * view.
 */
#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Infrastructure {

class IconService final : public IIconService {
 public:
  std::string_view GetCurrencyIconForReward(CurrencyType type) const override;
  std::string_view GetRarityBack(CurrencyType type) const override;
  const RarityColorConfig* GetRarityColorConfig(int rarityIndex) const override;

  std::string_view GetBlockViewSprite(BlockType type) const override;
  std::string_view GetBlockSlotView(BlockType type, BlockSlotType slot) const override;

  std::string_view GetWeaponPreview(BlockWeaponType type) const override;
  std::string_view GetWeaponChip(BlockWeaponType type) const override;

  // Handed out as an owned string, unlike the string_view lookups around it, whose text has to
  // outlive the view.
  std::string GetPlayerWeaponIcon(PlayerWeaponType type) const override;
  std::string GetPlayerWeaponPart(std::string_view id, PartSize size) const override;
  // Every part is drawn in its place.
  Vec2 GetPlayerWeaponPartOffset(PlayerWeaponType, PlayerWeaponPartType, PartSize) const override {
    // Zero for every weapon, slot and size, so a caller that adds it moves nothing.
    return {};
  }
  // Optional, because 0 is a real order: in the table of PlayerWeaponIcons.cpp it belongs to the
  // grip.
  std::optional<int> GetPlayerWeaponPartSortingOrder(PlayerWeaponType type, PlayerWeaponPartType slot,
                                                     PartSize size) const override;
  Vec2 GetPlayerWeaponMiddle(PlayerWeaponType type) const override;
  Vec2 GetPlayerWeaponCardPreviewOffset(PlayerWeaponType type) const override;
  Vec2 GetPlayerWeaponHandsPreviewOffset(PlayerWeaponType type) const override;
  Vec2 GetPlayerWeaponPanelPreviewOffset(PlayerWeaponType type) const override;
  float GetPlayerWeaponHandsPreviewScale(PlayerWeaponType type) const override;
  Vec2 GetPlayerWeaponPassengerStopOffset(PlayerWeaponType type) const override;
  float GetPlayerWeaponPassengerStopRotation(PlayerWeaponType type) const override;
  std::string_view GetPlayerWeaponStatsIcon(PlayerWeaponPartBufType type) const override;
  // The rank table starts at 1 and has no upper end, so rank 0 has no row there.
  std::string_view GetPlayerWeaponRankIcon(int rank) const override;
  std::string_view GetPlayerWeaponRankWithOutline(int rank) const override;
  std::string_view GetPlayerWeaponRankFrame(int rank) const override;
  // The badge table counts from 0 to 100, so a fraction such as 0.8 would land in its dirtiest
  // row.
  std::string_view GetPlayerWeaponStatusBadge(float cleanliness) const override;
  std::string_view GetPlayerWeaponCleanIndicator(float cleanliness) const override;

  std::string_view GetPassengerFullIcon(PassengerType type) const override;
  std::string_view GetPassengerHeadIcon(PassengerType type) const override;
  std::string_view GetPassengerAbilityIcon(PassengerType type) const override;
  std::string_view GetPassengerBuffPreviewIcon(PassengerType type) const override {
    // Shares the full picture, so a change to GetPassengerFullIcon shows up here too.
    return GetPassengerFullIcon(type);
  }
  std::optional<PassengerAbilityViewConfig> GetPassengerAbilityIcons(PassengerType type) const override;
  std::string_view GetStoneSprite() const override { return "fx-stone"; }

  std::string_view GetAllTowerBuffPreview(AllTowerBuffType type) const override;
  std::string_view GetBuffTargetIcon(BuffTarget target) const override;

  std::string_view GetRewardIcon(const CardData& card) const override;
  std::string_view GetRewardIcon(const RewardData& reward) const override;
  std::string_view GetFortuneWheelRewardIcon(RewardDataType type) const override;
  std::string_view GetSlotMachinePreview(std::string_view rewardKey) const override;

  const BoosterViewData* GetBoosterView(BoosterType type) const override {
    // The config's pointer is passed on as it comes, with no fallback, so a null would reach the
    // caller.
    return _boosterButtonViewConfig->TryGetViewData(type);
  }
  std::string_view GetStageIcon(StageType type) const override;
  std::string_view GetEnemyDropIcon(EnemyDropType type, int rarityIndex) const override;

  const HeroSkinViewEntry* GetHeroSkinView(std::string_view id) const override;
  const HeroSkinViewEntry* GetHeroSkinDefaultView() const override;

 private:
  Inject<IGameContextService> _gameContextService;
  Inject<IConfigService> _configs;
  // Has to be resolved before GetBoosterView is called, which goes straight through it.
  Inject<BoosterButtonViewConfig> _boosterButtonViewConfig;
  Inject<IBlockConfigService> _blockConfigService;
};

}  // namespace Game::inline Infrastructure
