#pragma once
#include "Engine/Core/Math.hpp"
#include "Features/Cards/CardChoicePoint.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// Offers cards in the middle of a run, one offer after the other; the game stands still meanwhile.
class ICardsRuntimeShowFlow {
 public:
  virtual ~ICardsRuntimeShowFlow() = default;

  // Ends when the player has chosen, here and wherever else cards were asked for meanwhile. While another
  // choice is open it ends at once, and the new one follows later. Without a rarity the offer has its own.
  // `chestPlace` is where the chest flies in from.
  virtual Wait Show(CardChoicePoint point, int chestRarityIndex = 0, int cardsRarityIndex = -1,
                    Vec3 chestPlace = {}) = 0;
  // Ends the open offer without a card and forgets those that wait, as the end of a run does.
  virtual void Clear() = 0;
};

}  // namespace Game::inline Cards
