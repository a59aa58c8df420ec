/*
 * Declares the service that lists the tower buffs on offer, makes a buff from a card and names its
 * card strategy; the rules it applies lie in the table of kinds, and what was picked so far comes
 * from the injected services.
 */
#pragma once
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IAllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline Buffs {

class AllTowerBuffGiveOutService final : public IAllTowerBuffGiveOutService {
 public:
  // The numbers returned are AllTowerBuffType values, in the order of the factory's rows.
  std::vector<int> GetAvailableBuffsByRarity(int rarityIndex) const override;
  // Null for a card whose type has no row.
  BuffPtr GetBuff(const AllTowerBuffCardData& card) const override;
  int GetStrategyId(int buffType) const override;

 private:
  bool IsPicked(AllTowerBuffType type, int rarityIndex) const;

  Inject<BuffFactory> _buffFactory;
  Inject<IBuffService> _buffService;
  Inject<IPickedBuffs> _pickedBuffs;
  Inject<IRunBoostersService> _runBoosters;
  InGame<ITowerPersistentDataService> _towerPersistentDataService;
  InGame<ILevelProgressService> _levelProgressService;
};

}  // namespace Game::inline Buffs
