#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Currency {

// What a counter shows: the amount without the part that still flies towards it.
class IAmountUpdatable {
 public:
  virtual ~IAmountUpdatable() = default;

  virtual int64_t Amount() const = 0;
  virtual int64_t PendingVisualAmount() const = 0;

  Event<> OnAmountUpdated;
  Event<int64_t> OnVisualAmountAdded;  // so much of the pending part has arrived
};

}  // namespace Game::inline Currency
