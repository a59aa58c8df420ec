#pragma once
#include "Features/BlockSelection/BlockProbabilityService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// Draws a wagon as likely as its rarity is in the offers. A full train gets none.
class RandomBlockBuilder final : public IRandomBlockBuilder {
 public:
  bool TryBuild(RandomBlockCardData& card) override;

 private:
  Inject<BlockProbabilityService> _rarities;
  Inject<IBlockConfigService> _catalogue;
  Inject<ITowerPersistentDataService> _train;
};

// What can still be done for the train's guns.
class WeaponRewardTargetService final {
 public:
  struct Target {
    BlockWeaponType type;
    int level;  // 0 is a new gun, above it a mounted one that gets there
  };
  // The lowest level first.
  std::vector<Target> GetAvailableTargets() const;

 private:
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IBlockWeaponService> _weapons;
  Inject<ITowerPersistentDataService> _train;
};

// Takes the first of those.
class RandomEvoluteWeaponBuilder final : public IRandomEvoluteWeaponBuilder {
 public:
  bool TryBuild(RandomEvoluteWeaponCardData& card) override;

 private:
  Inject<WeaponRewardTargetService> _targets;
};

}  // namespace Game::inline Cards
