/*
 * Keeps the saved energy and lets it grow with the calendar's time. Growth is worked out from a
 * saved time stamp, so time that passed while the program was closed counts too. A loop calls
 * Regenerate once a second; spending, adding and the start check call it first, to work on the
 * current amount. A changed amount goes through Commit, which saves it before listeners hear of
 * it.
 */
#include "Features/Energy/EnergyService.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Energy {

void EnergyService::Initialize() {
  // Without a table the first energy is still to be given.
  if (!Data().initialized && Config().MaxEnergyDefault > 0) {
    Data() = {.initialized = true, .currentEnergy = Config().StartEnergyAmount, .lastRegenTicks = Now()};
    Commit();
  }
  Run(KeepRegenerating(), "The return of energy");
}

Task<> EnergyService::KeepRegenerating() {
  for (;;) {
    Regenerate();
    co_await RealSeconds(1);
  }
}

void EnergyService::Regenerate() {
  EnergyData& data = Data();
  int64_t now = Now();
  // A clock that was set back never gives energy.
  if (IsFull() || now < data.lastRegenTicks) data.lastRegenTicks = now;
  if (IsFull() || Interval() < 1) return;

  int64_t gained = (now - data.lastRegenTicks) / Interval();
  if (gained < 1) return;
  data.currentEnergy = int(std::min<int64_t>(MaxEnergy(), data.currentEnergy + gained));
  // The stamp moves by whole intervals, so the rest still counts: with 300 s per point and 700 s
  // gone, 2 points come and 100 s remain.
  data.lastRegenTicks = IsFull() ? now : data.lastRegenTicks + gained * Interval();
  Commit();
}

float EnergyService::SecondsUntilNextEnergy() const {
  if (IsFull()) return 0;
  return std::max(0.0f, float(Data().lastRegenTicks + Interval() - Now()) / Clock::TicksPerSecond);
}

float EnergyService::SecondsUntilStart() const {
  int missing = StartCost() - Data().currentEnergy;
  // With 3 points missing, 100 s to the next and 300 s for each, this gives 100 + 2 * 300 = 700 s.
  return missing < 1 ? 0 : SecondsUntilNextEnergy() + float((missing - 1) * Config().TimeToRegenerate);
}

bool EnergyService::HasEnoughToStart() {
  Regenerate();
  return Data().currentEnergy >= StartCost();
}

bool EnergyService::TrySpend(int amount) {
  if (amount <= 0) return true;
  Regenerate();
  if (Data().currentEnergy < amount) return false;
  Data().currentEnergy -= amount;
  Commit();
  return true;
}

void EnergyService::AddWithoutVisual(int amount, bool allowOverflow, bool deferVisual) {
  if (amount <= 0) return;
  Regenerate();
  int added = allowOverflow ? amount : std::min(amount, MaxEnergy() - Data().currentEnergy);
  // Energy already above the maximum makes this negative when overflow isn't allowed; leaving here
  // keeps it from being taken away.
  if (added <= 0) return;
  Data().currentEnergy += added;
  if (deferVisual) _pendingVisualAmount += added;
  if (IsFull()) Data().lastRegenTicks = Now();
  Commit();
}

void EnergyService::VisualAdd(int64_t amount) {
  if (amount < 1) return;
  _pendingVisualAmount = std::max<int64_t>(0, _pendingVisualAmount - amount);
  OnVisualAmountAdded(amount);
}

void EnergyService::Commit() {
  _common->SaveData();
  OnAmountUpdated();
}

}  // namespace Game::inline Energy
