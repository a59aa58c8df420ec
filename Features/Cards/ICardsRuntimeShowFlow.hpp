#pragma once
#include "Features/Cards/CardChoicePoint.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// Offers cards in the middle of a run, one offer after the other; the game stands still meanwhile.
class ICardsRuntimeShowFlow {
 public:
  virtual ~ICardsRuntimeShowFlow() = default;

  // May be awaited until the player has chosen. A place is where the chest flies in from.
  virtual Wait Show(CardChoicePoint point, int rarityIndex = -1, int cardsCount = -1,
                    std::optional<Vec3> place = {}) = 0;
};

}  // namespace Game::inline Cards
