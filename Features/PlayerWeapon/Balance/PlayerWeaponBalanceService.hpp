#pragma once
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline PlayerWeapon {

class PlayerWeaponBalanceService final : public IPlayerWeaponBalanceService {
 public:
  std::string GetBuffName(PlayerWeaponPartBufType type) const override;

  const PlayerWeaponRankBalanceConfig* GetRakBalanceConfig(int rank) const override;
  const PlayerWeaponRankBalanceConfig* GetEffectiveRankBalanceConfig(int rank) const override;
  int GetMaxSlot(int rank) const override;
  int GetRankMultiplier(int rank) const override;
  bool HasRankCycle() const override { return GetRakBalanceConfig(RepeatingRank) != nullptr; }
  const PlayerWeaponRankParams& GetRankParams() const override { return Config().RankParams; }

  const PlayerWeaponRarityBalanceConfig* GetRarityBalanceConfig(int rarity) const override;
  const PlayerWeaponBaseBalanceConfig* GetWeaponBaseConfig(PlayerWeaponType type) const override;
  float GetSlotLevelCoef(PlayerWeaponType type) const override;

  bool IsDirtinessEnabled() const override { return Config().DirtinessParam.DirtinessEnabled; }
  std::vector<PlayerWeaponDirtinessParam> GetDirtinessParams() const override;
  float GetDirtinessDebuffPercent(float cleanliness) const override;

 private:
  const PlayerWeaponBalanceConfig& Config() const { return _configService->Get<PlayerWeaponBalanceConfig>(); }

  Inject<IConfigService> _configService;
  Inject<ILocalizationService> _localizationService;
};

class PlayerWeaponPartBalanceService final : public IPlayerWeaponPartBalanceService {
 public:
  const PlayerWeaponPartBalanceConfig* GetPartData(std::string_view id) const override;
  std::vector<PlayerWeaponPartType> GetPartTypes(PlayerWeaponType type) const override;
  std::string GetPartTypeName(PlayerWeaponPartType type) const override;
  std::vector<const PlayerWeaponPartBalanceConfig*> GetLowestRarityParts(
      PlayerWeaponType type) const override;

 private:
  const PlayerWeaponBalanceConfig& Config() const { return _configService->Get<PlayerWeaponBalanceConfig>(); }

  Inject<IConfigService> _configService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline PlayerWeapon
