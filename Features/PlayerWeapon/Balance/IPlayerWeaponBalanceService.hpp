#pragma once
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"

namespace Game::inline PlayerWeapon {

// Questions about the table of hand guns. A row that doesn't exist is nothing, a number without a row 0.
class IPlayerWeaponBalanceService {
 public:
  static constexpr int RepeatingRank = -1;  // its row is added once for each rank beyond the last

  virtual ~IPlayerWeaponBalanceService() = default;

  virtual std::string GetBuffName(PlayerWeaponPartBufType type) const = 0;

  virtual const PlayerWeaponRankBalanceConfig* GetRakBalanceConfig(int rank) const = 0;  // exactly this rank
  // The last row at or below the rank; below all rows the lowest.
  virtual const PlayerWeaponRankBalanceConfig* GetEffectiveRankBalanceConfig(int rank) const = 0;
  virtual int GetMaxSlot(int rank) const = 0;
  // Percent. Below all rows it is that of the highest.
  virtual int GetRankMultiplier(int rank) const = 0;
  virtual bool HasRankCycle() const = 0;  // ranks have no end
  virtual const PlayerWeaponRankParams& GetRankParams() const = 0;

  virtual const PlayerWeaponRarityBalanceConfig* GetRarityBalanceConfig(int rarity) const = 0;
  virtual const PlayerWeaponBaseBalanceConfig* GetWeaponBaseConfig(PlayerWeaponType type) const = 0;
  virtual float GetSlotLevelCoef(PlayerWeaponType type) const = 0;

  virtual bool IsDirtinessEnabled() const = 0;
  virtual std::vector<PlayerWeaponDirtinessParam> GetDirtinessParams() const = 0;  // none when it is off
  // The change of damage for a cleanliness from 0 to 100.
  virtual float GetDirtinessDebuffPercent(float cleanliness) const = 0;
};

// The catalogue of their parts.
class IPlayerWeaponPartBalanceService {
 public:
  virtual ~IPlayerWeaponPartBalanceService() = default;

  // An unknown id is logged and gives nothing.
  virtual const PlayerWeaponPartBalanceConfig* GetPartData(std::string_view id) const = 0;
  virtual std::vector<PlayerWeaponPartType> GetPartTypes(PlayerWeaponType type) const = 0;
  virtual std::string GetPartTypeName(PlayerWeaponPartType type) const = 0;
  virtual std::vector<const PlayerWeaponPartBalanceConfig*> GetLowestRarityParts(
      PlayerWeaponType type) const = 0;
};

}  // namespace Game::inline PlayerWeapon
