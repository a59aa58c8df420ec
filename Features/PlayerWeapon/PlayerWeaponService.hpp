/*
 * Answers for the player's guns: which are open, which parts they carry, what the next slot level
 * or rank costs and how hard a gun hits when clean or dirty. A question reads the saved data of a
 * gun through _progress and joins it with the tables of the balance services. The upgrade and
 * cleaning methods take a gun from FindOwned, make their checks, change its data in place and then
 * save. Slot levels belong to the slots, not the parts, so a part swapped in takes over the level
 * already bought.
 */
#pragma once
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/PlayerWeapon/PlayerWeaponDataFactory.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"

namespace Game::inline PlayerWeapon {

// Owned guns and parts are in PlayerWeaponService.cpp, what they cost and do in PlayerWeaponUpgrades.cpp.
class PlayerWeaponService final : public IPlayerWeaponService, public IInitializable {
 public:
  // Gives the player what each save must have. Once the saves are loaded.
  void Initialize() override;

  PlayerWeaponParts GetAppliedWeaponParts(PlayerWeaponType type) const override;
  PlayerWeaponParts GetDefaultWeaponParts(PlayerWeaponType type) const override;
  const PlayerWeaponPartBalanceConfig* GetAppliedWeaponPart(PlayerWeaponType type,
                                                            PlayerWeaponPartType part) const override;
  PlayerWeaponParts GetNotAppliedWeaponParts(PlayerWeaponType type) const override;

  PlayerWeaponType CurrentWeaponType() const override { return _progress->Model().appliedWeapon; }
  std::vector<PlayerWeaponType> GetAllOpenWeapons() const override;
  bool IsWeaponNew(PlayerWeaponType type) const override;
  void MarkWeaponAsSeen(PlayerWeaponType type) override;
  void MarkNewWeaponsAsSeen() override;

  void AddWeaponPart(const std::string& id) override;
  void RemoveWeaponPart(const std::string& id) override;
  void ApplyWeaponPart(const std::string& id) override;
  bool HasBetterPartsAvailable(PlayerWeaponType type) const override;
  std::vector<PlayerWeaponPartType> EquipBestParts(PlayerWeaponType type) override;
  PlayerWeaponParts GetOwnedPartsOfType(PlayerWeaponType type, PlayerWeaponPartType part) const override;
  bool HasBetterPartOfType(PlayerWeaponType type, PlayerWeaponPartType part) const override;
  bool EquipBestPartOfType(PlayerWeaponType type, PlayerWeaponPartType part) override;

  void SetCurrentWeaponType(PlayerWeaponType type) override;

  // Buys one level. False, with nothing spent or saved, when the gun or the slot is not there, the
  // slot is at its maximum or the gears do not suffice.
  bool TryLevelUpSlot(PlayerWeaponType type, PlayerWeaponPartType part) override;
  // CanMaxEnhance, GetMaxEnhanceStepCost and MaxEnhanceSlots all go by GetPriorityUpgradeSlot, so
  // the price asked beforehand is that of the first level MaxEnhanceSlots buys.
  bool CanMaxEnhance(PlayerWeaponType type) const override;
  int64_t GetMaxEnhanceStepCost(PlayerWeaponType type) const override;
  void MaxEnhanceSlots(PlayerWeaponType type) override;

  int GetSlotLevel(PlayerWeaponType type, PlayerWeaponPartType part) const override;
  int GetSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType part) const override;
  int64_t GetSlotUpgradeCost(PlayerWeaponType type, PlayerWeaponPartType part) const override;
  // True also for a gun the player does not own, as level and maximum are both 0 then. Ask
  // IsWeaponOpen first where that matters.
  bool IsSlotMaxLevel(PlayerWeaponType type, PlayerWeaponPartType part) const override;

  int GetWeaponRank(PlayerWeaponType type) const override;
  bool IsMaxRank(PlayerWeaponType type) const override;
  bool AreAllSlotsMaxLevel(PlayerWeaponType type) const override;
  int64_t GetRankUpgradeCost(PlayerWeaponType type) const override;
  bool CanUpgradeRank(PlayerWeaponType type) const override;
  bool TryUpgradeRank(PlayerWeaponType type) override;

  // Takes the level from the slot the part belongs to, so the part need not be on the gun. Null
  // gives 0.
  float GetSlotDamageContributionForConfig(const PlayerWeaponPartBalanceConfig* part) const override;
  float GetAppliedBuffSum(PlayerWeaponType type, PlayerWeaponPartBufType buff) const override;
  float GetFinalDamage(PlayerWeaponType type) const override;
  float GetBaseReloadTime(PlayerWeaponType type) const override;
  float GetBaseTimeBetweenBullets(PlayerWeaponType type) const override;
  int GetBaseMagazineSize(PlayerWeaponType type) const override;
  float GetBaseCritChance(PlayerWeaponType type) const override;
  float GetBaseCritMultiplier(PlayerWeaponType type) const override;

  bool IsAnyUpgradeAvailable(PlayerWeaponType type) const override;
  bool HasRecyclableParts(PlayerWeaponType type) const override;
  int GetPartRecycleGears(int rarity) const override;
  float GetFinalDamageAtNextRank(PlayerWeaponType type) const override;

  bool IsWeaponOpen(PlayerWeaponType type) const override { return Find(type) != nullptr; }
  PlayerWeaponType GetWeaponToOpen(PlayerWeaponType type) const override;
  int GetWeaponToOpenRank(PlayerWeaponType type) const override;
  std::vector<PlayerWeaponType> GetWeaponChain() const override;
  bool TryOpenNewWeapon(PlayerWeaponType type, PlayerWeaponType& opened) override;

  bool IsDirtinessEnabled() const override { return _balanceService->IsDirtinessEnabled(); }
  // Counts down: PlayerWeaponDataFactory::MaxDirtiness is a clean gun and 0 the dirtiest. A gun
  // the player does not own gives 0, and with dirt switched off each gun counts as clean.
  float GetWeaponDirtiness(PlayerWeaponType type) const override;
  float GetBattlePollutionPercent(PlayerWeaponType type) const override;
  void ApplyBattlePollution() override;
  int64_t GetCleanCost(PlayerWeaponType type) const override;
  bool IsWeaponDirty(PlayerWeaponType type) const override;
  void CleanWeapon(PlayerWeaponType type) override;
  float GetDirtinessDamageMultiplier(PlayerWeaponType type) const override;
  float GetFinalDamageWithDirtiness(PlayerWeaponType type) const override;

 private:
  static constexpr PlayerWeaponType defaultWeaponType = PlayerWeaponType::Revolver;

  // Null for a gun the player does not have. The pointer leads to changeable data even from a
  // const method, so whoever writes through it has to call SaveData afterwards.
  PlayerWeaponData* Find(PlayerWeaponType type) const;
  // The same, and logs when the player has none.
  PlayerWeaponData* FindOwned(PlayerWeaponType type) const;
  // The member pointer picks which of the gun's id lists is turned into parts.
  PlayerWeaponParts GetParts(PlayerWeaponType type, std::vector<std::string> PlayerWeaponData::* ids) const;
  const PassengerWeaponBaseParams& BaseOf(PlayerWeaponType type) const;  // defaults for a gun without a row
  int EquippedRarity(PlayerWeaponType type, PlayerWeaponPartType part) const;  // -1 for an empty slot

  void EnsureStartingWeapon();
  void EnsureSlotLevels();
  void EnsureUnlockedWeapons();
  void CreateNewWeapon(PlayerWeaponType type);

  // Price of the step from this level to the next, the same for each gun and slot; 0 below level
  // 1.
  int64_t GetSlotUpgradeCost(int level) const;
  // Of the parts on the gun, the slot with the lowest level below the highest one.
  std::optional<PlayerWeaponPartType> GetPriorityUpgradeSlot(PlayerWeaponType type) const;
  bool HasRank(int rank) const;
  float SlotPercent(const PlayerWeaponPartBalanceConfig& part) const;
  // Reckons with the parts and slot levels of today, so a look at the next rank differs from
  // GetFinalDamage by the rank alone.
  float DamageAtRank(PlayerWeaponType type, int rank) const;
  void LogDamage(PlayerWeaponType type, float damage) const;

  Inject<IPlayerStuffProgress> _progress;
  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  Inject<PlayerWeaponDataFactory> _dataFactory;
  // Gears pay for slot levels, blueprints for ranks.
  Inject<GearsCurrencyService> _gears;
  Inject<BlueprintsCurrencyService> _blueprints;
  Inject<IPlayerWeaponBalanceService> _balanceService;
};

}  // namespace Game::inline PlayerWeapon
