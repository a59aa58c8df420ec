/*
 * The amount and its time stamp lie in the common progress model, the limits in the config, and
 * both are looked up anew at each use. The const queries don't bring the amount up to date;
 * HasEnoughToStart, TrySpend and AddWithoutVisual do so through Regenerate. The part that counters
 * hold back is kept apart from the amount, in this object only.
 */
#pragma once
#include "Engine/World/Clock.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Energy {

class EnergyService final : public IEnergyService, public IInitializable {
 public:
  void Initialize() override;

  // The real amount, including the part that is still held back from view.
  int64_t Amount() const override { return Data().currentEnergy; }
  int64_t PendingVisualAmount() const override { return _pendingVisualAmount; }

  int MaxEnergy() const override { return Config().MaxEnergyDefault; }
  bool IsFull() const override { return Data().currentEnergy >= MaxEnergy(); }
  float SecondsUntilNextEnergy() const override;

  int StartCost() const override { return Config().EnergyForStart; }
  bool HasEnoughToStart() override;
  float SecondsUntilStart() const override;
  bool TrySpendForStart() override { return TrySpend(StartCost()); }
  bool TrySpend(int amount) override;

  void Add(int amount, bool allowOverflow) override { AddWithoutVisual(amount, allowOverflow, false); }
  void AddWithoutVisual(int amount, bool allowOverflow, bool deferVisual) override;
  // A negative amount counts as 0, so it can't release what is held back.
  void QueueVisualAdd(int64_t amount) override { _pendingVisualAmount += std::max<int64_t>(amount, 0); }
  void VisualAdd(int64_t amount) override;

 private:
  // Const, yet it hands out the model for writing; a change needs a Commit to be saved.
  EnergyData& Data() const { return _common->Model().EnergyData; }
  const EnergyConfig& Config() const { return _configs->Get<EnergyConfig>(); }
  int64_t Now() const { return _calendar->UtcNow(); }
  int64_t Interval() const { return Config().TimeToRegenerate * Clock::TicksPerSecond; }

  void Regenerate();
  Task<> KeepRegenerating();
  void Commit();

  int64_t _pendingVisualAmount = 0;
  Inject<ICommonProgress> _common;
  Inject<IConfigService> _configs;
  Inject<RichDateTime> _calendar;
};

}  // namespace Game::inline Energy
