#pragma once
#include "Scripts/GeneralServices/Currency/IAmountUpdatable.hpp"

namespace Game::inline Energy {

// What a level costs to start. It comes back with time, up to a maximum that only rewards exceed.
class IEnergyService : public IAmountUpdatable {
 public:
  virtual int MaxEnergy() const = 0;
  virtual bool IsFull() const = 0;
  virtual float SecondsUntilNextEnergy() const = 0;  // 0 when full

  virtual int StartCost() const = 0;
  virtual bool HasEnoughToStart() = 0;
  virtual float SecondsUntilStart() const = 0;  // until the next start can be paid; 0 when it can
  virtual bool TrySpendForStart() = 0;
  virtual bool TrySpend(int amount) = 0;

  virtual void Add(int amount, bool allowOverflow) = 0;
  // Deferred, counters show it only after VisualAdd.
  virtual void AddWithoutVisual(int amount, bool allowOverflow, bool deferVisual) = 0;
  // Counters hold back so much more until VisualAdd.
  virtual void QueueVisualAdd(int64_t amount) = 0;
  virtual void VisualAdd(int64_t amount) = 0;
};

}  // namespace Game::inline Energy
