#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline Weapons {

// Builds, restores and rebuilds the guns in the slots of the train.
class IBlockWeaponService {
 public:
  virtual ~IBlockWeaponService() = default;

  // ---- each gives nothing when it can't be done, and says so in the log
  // Saves it in the first free slot and mounts it there.
  virtual BlockWeapon* CreateNewBlockWeaponAndAttach(BlockWeaponType type) = 0;
  // One that lies in the save, when the train is built again.
  virtual BlockWeapon* CreateExistingBlockWeapon(const std::shared_ptr<BlockWeaponData>& data) = 0;
  // Builds the mounted gun of this kind anew, at its present level.
  virtual BlockWeapon* UpgradeWeapon(BlockWeaponType type) = 0;
  void CreateStartWeapon() { CreateNewBlockWeaponAndAttach(BlockWeaponType::MachineGun); }

  // Neither saved nor mounted.
  virtual BlockWeapon& CreateNewBlockWeapon(BlockWeaponType type) = 0;
  // The mounted gun of this kind forgets the player's tap, and its bonus for tapped targets.
  virtual void SetAimedAttackToken(BlockWeaponType type) = 0;

  const BlockWeaponKind* GetWeaponConfig(BlockWeaponType type) const { return FindBlockWeaponKind(type); }
  const std::vector<BlockWeaponKind>& GetAllWeaponConfigs() const { return BlockWeaponKinds(); }
  virtual Template GetWeaponViewTemplate(BlockWeaponType type) const = 0;  // a WeaponView at the first level

  virtual BlockWeapon* GetBlockWeapon(BlockWeaponType type) = 0;
  // A card of this kind can only make a mounted gun stronger.
  virtual bool IsOnlyUpgradeState(BlockWeaponType type) = 0;

  virtual const std::vector<BlockWeaponType>& AllWeaponTypes() const = 0;
  virtual const std::vector<BlockWeaponType>& AvailableWeaponTypes() const = 0;  // those that draws may give
  virtual std::vector<BlockWeaponType> UnselectedWeaponTypes() = 0;              // without the mounted ones
  virtual int RemainingWeaponSlots() = 0;

  // What the power of this kind is, or would be, at a level from 0.
  virtual int GetAttackPowerByWeapon(BlockWeaponType type, int level) = 0;
  virtual int GetAttackPowerByWeapon(BlockWeaponType type) = 0;
  // Seconds of its pauses at a level from 0, also before it is mounted.
  virtual float GetReloadTimeByWeapon(BlockWeaponType type, int level) = 0;
  virtual void UpdateBaseAttackPowerModifier(BlockWeapon& weapon) = 0;
};

}  // namespace Game::inline Weapons
