#pragma once
#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"

namespace Game::inline PlayerWeapon {

using PlayerWeaponParts = std::vector<const PlayerWeaponPartBalanceConfig*>;

// The hand guns that the player owns, their parts, levels, ranks and dirt. A gun that he doesn't own has no
// parts, rank 0 and no damage. Each change is saved at once; nothing is announced, so read again after it.
class IPlayerWeaponService {
 public:
  virtual ~IPlayerWeaponService() = default;

  // ---- parts
  virtual PlayerWeaponParts GetAppliedWeaponParts(PlayerWeaponType type) const = 0;  // on the gun, by slot
  virtual PlayerWeaponParts GetDefaultWeaponParts(PlayerWeaponType type) const = 0;  // on a new gun
  virtual const PlayerWeaponPartBalanceConfig* GetAppliedWeaponPart(PlayerWeaponType type,
                                                                    PlayerWeaponPartType part) const = 0;
  virtual PlayerWeaponParts GetNotAppliedWeaponParts(PlayerWeaponType type) const = 0;  // in store

  // ---- guns
  virtual PlayerWeaponType CurrentWeaponType() const = 0;  // which the hero carries
  virtual std::vector<PlayerWeaponType> GetAllOpenWeapons() const = 0;
  virtual bool IsWeaponNew(PlayerWeaponType type) const = 0;
  virtual void MarkWeaponAsSeen(PlayerWeaponType type) = 0;
  virtual void MarkNewWeaponsAsSeen() = 0;

  virtual void AddWeaponPart(const std::string& id) = 0;     // into the store of its gun
  virtual void RemoveWeaponPart(const std::string& id) = 0;  // one of them, from the store
  virtual void ApplyWeaponPart(const std::string& id) = 0;   // what it replaces goes into the store
  virtual bool HasBetterPartsAvailable(PlayerWeaponType type) const = 0;
  virtual std::vector<PlayerWeaponPartType> EquipBestParts(PlayerWeaponType type) = 0;  // which slots changed
  virtual PlayerWeaponParts GetOwnedPartsOfType(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;
  virtual bool HasBetterPartOfType(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;
  virtual bool EquipBestPartOfType(PlayerWeaponType type, PlayerWeaponPartType part) = 0;

  virtual void SetCurrentWeaponType(PlayerWeaponType type) = 0;

  // ---- slots, for gears
  virtual bool TryLevelUpSlot(PlayerWeaponType type, PlayerWeaponPartType part) = 0;
  // The next level of the lowest slot, and as many levels as the gears are enough for.
  virtual bool CanMaxEnhance(PlayerWeaponType type) const = 0;
  virtual int64_t GetMaxEnhanceStepCost(PlayerWeaponType type) const = 0;
  virtual void MaxEnhanceSlots(PlayerWeaponType type) = 0;

  virtual int GetSlotLevel(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;
  virtual int GetSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;
  virtual int64_t GetSlotUpgradeCost(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;
  virtual bool IsSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType part) const = 0;

  // ---- rank, for blueprints
  virtual int GetWeaponRank(PlayerWeaponType type) const = 0;
  virtual bool IsMaxRank(PlayerWeaponType type) const = 0;
  virtual bool AreAllSlotsMaxLevel(PlayerWeaponType type) const = 0;  // of those with a part
  virtual int64_t GetRankUpgradeCost(PlayerWeaponType type) const = 0;
  virtual bool CanUpgradeRank(PlayerWeaponType type) const = 0;
  virtual bool TryUpgradeRank(PlayerWeaponType type) = 0;

  // ---- what it does
  // What a part brings in its slot, whether it is on the gun or not.
  virtual float GetSlotDamageContributionForConfig(const PlayerWeaponPartBalanceConfig* part) const = 0;
  virtual float GetAppliedBuffSum(PlayerWeaponType type, PlayerWeaponPartBufType buff) const = 0;
  virtual float GetFinalDamage(PlayerWeaponType type) const = 0;  // of a clean gun
  virtual float GetBaseReloadTime(PlayerWeaponType type) const = 0;
  virtual float GetBaseTimeBetweenBullets(PlayerWeaponType type) const = 0;
  virtual int GetBaseMagazineSize(PlayerWeaponType type) const = 0;
  virtual float GetBaseCritChance(PlayerWeaponType type) const = 0;
  virtual float GetBaseCritMultiplier(PlayerWeaponType type) const = 0;

  virtual bool IsAnyUpgradeAvailable(PlayerWeaponType type) const = 0;
  virtual bool HasRecyclableParts(PlayerWeaponType type) const = 0;  // in store, and no better than the gun's
  virtual int GetPartRecycleGears(int rarity) const = 0;
  virtual float GetFinalDamageAtNextRank(PlayerWeaponType type) const = 0;

  // ---- the chain in which guns open one another
  virtual bool IsWeaponOpen(PlayerWeaponType type) const = 0;
  virtual PlayerWeaponType GetWeaponToOpen(PlayerWeaponType type) const = 0;
  virtual int GetWeaponToOpenRank(PlayerWeaponType type) const = 0;
  virtual std::vector<PlayerWeaponType> GetWeaponChain() const = 0;
  virtual bool TryOpenNewWeapon(PlayerWeaponType type, PlayerWeaponType& opened) = 0;

  // ---- dirt. 100 is clean.
  virtual bool IsDirtinessEnabled() const = 0;
  virtual float GetWeaponDirtiness(PlayerWeaponType type) const = 0;
  virtual float GetBattlePollutionPercent(PlayerWeaponType type) const = 0;
  virtual void ApplyBattlePollution() = 0;  // after each battle, to the gun that the hero carries
  virtual int64_t GetCleanCost(PlayerWeaponType type) const = 0;
  virtual bool IsWeaponDirty(PlayerWeaponType type) const = 0;
  virtual void CleanWeapon(PlayerWeaponType type) = 0;  // who calls it has taken the price
  virtual float GetDirtinessDamageMultiplier(PlayerWeaponType type) const = 0;
  virtual float GetFinalDamageWithDirtiness(PlayerWeaponType type) const = 0;
};

}  // namespace Game::inline PlayerWeapon
