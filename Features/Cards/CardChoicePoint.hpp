#pragma once

namespace Game::inline Cards {

// On which occasion cards are offered. Saves and tables hold the names and numbers.
enum class CardChoicePoint {
  none = 0,
  blocks = 1,
  deathPoint = 2,
  chest = 3,
  expLevelUp = 4,
  tickets = 5,
  abandonedPlace = 6,
  fortuneWheel = 7,
  flipCoin = 8,
};

constexpr int CardsCount(CardChoicePoint point) { return point == CardChoicePoint::abandonedPlace ? 2 : 3; }

}  // namespace Game::inline Cards
