#pragma once
#include "Engine/Core/Math.hpp"
#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// A choice with all that it is to show, so that one before it in the queue takes none of that.
struct CardsOffer {
  CardChoicePoint point = CardChoicePoint::none;
  std::optional<int> chestRarityIndex;  // of the chest that flies in first, if one does
  Vec3 chestPlace;
  int cardsRarityIndex = -1;
  CardType type = CardType::none;
  CardList cards;
  std::vector<ScriptedCardsOffer> scripted;
  CancelToken token;  // closes the choice, or keeps it from opening
};

// Offers cards in the middle of a run, one offer after the other; the game stands still meanwhile.
class ICardsRuntimeShowFlow {
 public:
  virtual ~ICardsRuntimeShowFlow() = default;

  // For callers that don't wait for their own choice. While another choice is open the wait is
  // over at once, though this one only follows later; else it ends with all that were asked for meanwhile.
  // Without a rarity the offer has its own. `chestPlace` is where the chest flies in from.
  virtual Wait Show(CardChoicePoint point, int chestRarityIndex = 0, int cardsRarityIndex = -1,
                    Vec3 chestPlace = {}) = 0;
  // Waits for this very choice, and tells in the frame of the choice whether a card was taken. The end of the
  // run cancels the wait.
  virtual Result<bool> Offer(CardsOffer offer) = 0;
  // Ends the open offer without a card and forgets those that wait, as the end of a run does.
  virtual void Clear() = 0;
};

}  // namespace Game::inline Cards
