/*
 * Holds the fuel of a run as observable values, with the refill loop and the money counted towards
 * its upgrades. The refill level lives in the battle progress, while the fuel, its progress and
 * the money live here.
 */
#pragma once
#include "Scripts/Infrastructure/NotifiedProperty.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline BoosterButton {

// The fuel of a run. It begins with a full tank; how fast it refills is saved with the run.
class EnergyGenerationService final {
 public:
  static constexpr int MaxFuel = 10;

  NotifiedProperty<int> EnergyCount;
  NotifiedProperty<float> NextEnergyProgress;
  Event<int> OnAddEnergy;
  Event<> OnResourceLevelUpdated;

  // Has no upper limit of its own: MaxFuel holds back the refill loop, not this call.
  void Add(int amount);
  // Changes nothing when the fuel is short and gives no sign of it, so ask HasEnoughCurrency
  // first.
  void Spend(int amount);
  bool HasEnoughCurrency(int price) const { return EnergyCount >= price; }
  void ResetProgress();

  int RefillLevel() const { return _battleProgress->Model().ResourceSpawnSpeedLevel; }
  // Level 1 gives 0.02 + 0.18 = 0.2 units a second, about 5 seconds for each unit.
  float RefillSpeedPerSecond() const { return float(RefillLevel()) * 0.02f + 0.18f; }
  void UpgradeSpeed() { SetRefillLevel(RefillLevel() + 1); }
  void ResetLevel() { SetRefillLevel(1), _moneySpendForUpgrade = 0; }
  void AddCost(int64_t money) { _moneySpendForUpgrade += money; }
  int64_t MoneySpendForUpgrade() const { return _moneySpendForUpgrade; }

  void StartEnergyGeneration();
  void StopGeneration() { _generation.End(); }

 private:
  void SetRefillLevel(int level);
  Task<> Generate();

  Inject<IBattleProgress> _battleProgress;
  Task<> _generation;
  int64_t _moneySpendForUpgrade = 0;
};

}  // namespace Game::inline BoosterButton
