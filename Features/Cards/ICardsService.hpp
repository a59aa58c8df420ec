#pragma once
#include "Features/Cards/CardChoicePoint.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// The cards of the run: which are offered, and what a taken one does.
class ICardsService {
 public:
  virtual ~ICardsService() = default;

  virtual void Initialize() = 0;  // once for each game scene; a saved run goes on as it was
  virtual void Reset() = 0;       // for a new run

  // A new offer. `lastCards` are those that it replaces. It may hold only one type of card or one rarity, and
  // be shorter than usual.
  virtual CardList GetCards(const CardList& lastCards, CardChoicePoint point,
                            CardType onlyType = CardType::none, int onlyRarity = -1) = 0;
  // Whether a new offer could have this very card. A gun's grade doesn't matter: Prepare sets it.
  virtual bool CanOffer(const CardData& card) const = 0;
  // Before each offer: the chips of the last one may come again.
  virtual void ResetShownCards() = 0;
  // Before a card is shown: decides what it has left open. False when there is nothing for it.
  virtual bool Prepare(CardData& card) = 0;
  // Works at once, and is saved. Usually a card comes here through IGlobalRewardsService.
  virtual void ApplyCard(const CardPtr& card) = 0;

  // Also done after each applied card.
  virtual void SaveState() = 0;
};

}  // namespace Game::inline Cards
