#pragma once
#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline ViewSystem {
class BaseButton;
}

namespace Game::inline Cards {

// What darkens the battle behind the cards: a shade that comes with them, one that is there at once because
// the screen was dark before, or that of the chest which they come out of.
enum class CardsGround { FadesIn, AtOnce, OfChest };

// The window in which the player chooses a card. What is set beforehand counts for one showing:
//
//   _cardChoice->SetCertainCardType(CardType::Block);
//   co_await _cardChoice->ShowPanel(CardChoicePoint::blocks);
class ICardChoicePanelController {
 public:
  virtual ~ICardChoicePanelController() = default;

  Event<const CardPtr&> OnCardChosen;  // for each card that the player gets

  // At the start of each run.
  virtual void Initialize() = 0;

  virtual void SetCertainCardType(CardType type) = 0;
  virtual void SetCertainCardsList(CardList cards) = 0;
  // By the number of the offer: the first is 1, the one after a reroll 2. `source` is for the log.
  virtual void SetScriptedOffers(const std::vector<ScriptedCardsOffer>& offers, std::string_view source) = 0;
  virtual void SetRarityIndex(int rarityIndex) = 0;
  virtual void SetGround(CardsGround ground) = 0;

  // Ends with the choice. Only one runs at a time: ICardsRuntimeShowFlow lets the others wait. Reroll and
  // take-all come so many seconds after the last card.
  virtual Wait ShowPanel(CardChoicePoint point, float rerollShowDelay = 0) = 0;
  virtual bool IsShown() const = 0;
  // The first card of that type that can be seen and taken now, if any.
  virtual BaseButton* TryGetShownCard(CardType type) const = 0;
  // Closes it without a card.
  virtual void End() = 0;
};

}  // namespace Game::inline Cards
