/*
 * Holds the hand of the run and the links to the reactor and tower stats. The reactor's switch is
 * asked on each call instead of being stored, so the source of the answers follows it at once.
 */
#pragma once

#include "Features/AbTest/IAbTestService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerGlobalStatsHolder.hpp"
#include "Features/Reactor/IReactorBalanceService.hpp"
#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"

namespace Game::inline RunBoosters {

class RunBoostersService final : public IRunBoostersService {
 public:
  bool IsReactorEnabled() const override;
  std::vector<BoosterType> Slots() const override {
    return IsReactorEnabled() ? _reactorCollection->Equipped() : _hand;
  }
  bool Has(BoosterType type) const override;
  float GetDamageMultiplier(BoosterType type) const override;

  void Add(BoosterType type) override;
  std::vector<int> Capture() const override;
  void Restore(const std::vector<int>& hand) override;
  void Reset() override { _hand.clear(); }

 private:
  // False when the kind is unknown or already held. Add relies on this to raise OnAdded once per
  // booster.
  bool TryHold(BoosterType type);

  Inject<IAbTestService> _abTestService;
  Inject<IReactorCollectionService> _reactorCollection;
  Inject<IReactorBalanceService> _reactorBalance;
  Inject<TowerGlobalStatsHolder> _towerGlobalStats;
  // In the order of picking, which Capture and Restore keep.
  std::vector<BoosterType> _hand;
};

}  // namespace Game::inline RunBoosters
