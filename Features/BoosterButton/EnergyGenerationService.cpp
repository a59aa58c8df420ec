/*
 * Keeps the fuel count of a run and refills it frame by frame. The running loop gathers a fraction
 * of a unit in NextEnergyProgress and turns it into a unit through Add, at a speed that follows
 * the level stored in the battle progress.
 */
#include "Features/BoosterButton/EnergyGenerationService.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline BoosterButton {

void EnergyGenerationService::Add(int amount) {
  // Raised before the count changes, so a listener that reads EnergyCount here still sees the old
  // value.
  OnAddEnergy(amount);
  EnergyCount.SetValue(EnergyCount + amount);
}

void EnergyGenerationService::Spend(int amount) {
  if (HasEnoughCurrency(amount)) EnergyCount.SetValue(EnergyCount - amount);
}

void EnergyGenerationService::ResetProgress() {
  NextEnergyProgress.SetValue(0);
  EnergyCount.SetValue(0);
}

void EnergyGenerationService::SetRefillLevel(int level) {
  _battleProgress->Model().ResourceSpawnSpeedLevel = level;
  _battleProgress->SaveData();
  OnResourceLevelUpdated();
}

void EnergyGenerationService::StartEnergyGeneration() {
  // Ends a loop that already runs, or two would refill at double speed.
  StopGeneration();
  _generation = Generate();
  Run(_generation, "The refill of the fuel");
}

Task<> EnergyGenerationService::Generate() {
  for (;; co_await NextFrame()) {
    float step = RefillSpeedPerSecond() * World::Current().Clock().FrameSeconds();
    NextEnergyProgress.SetValue(NextEnergyProgress + step);
    // At a full tank the progress goes on growing past 1, so the first unit spent comes back in
    // the next pass.
    if (NextEnergyProgress <= 1 || EnergyCount >= MaxFuel) continue;
    Add(1);
    NextEnergyProgress.SetValue(0);
  }
}

}  // namespace Game::inline BoosterButton
