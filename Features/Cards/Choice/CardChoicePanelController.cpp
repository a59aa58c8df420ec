/*
 * Runs the panel on which the player picks a card. ShowPanel opens a showing and returns a wait;
 * MakeOffer then picks and prepares the cards, builds their views and starts Reveal, which deals
 * them and brings up the buttons. A reroll makes another offer in the same showing. Take grants
 * the cards and calls End, which finishes the wait. Two things are cancelled separately: _offer
 * covers the reveal of one offer, and _choice the whole showing.
 */
#include "Features/Cards/Choice/CardChoicePanelController.hpp"

#include <fmt/ranges.h>

#include "Engine/Core/Console.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Cards/Choice/SkillsPopUpTabResolver.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"

namespace Game::inline Cards {
namespace {

constexpr float CardStep = 0.1f;  // seconds between two cards that come in

}  // namespace

void CardChoicePanelController::Initialize() {
  _view = _viewService->GetView<CardChoicePanelView>(_container, ViewName::CardChoicePanel);
  _view->takeAllButton->SetKey(MirvexAdKeys::TAKE_ALL_BUTTON);
  _view->takeAllButton->OnRewardReceived.Set([this] { Take(_lastCards); });
  _view->rerollButton->OnRewardReceived.Set([this] { Reroll(); });
  _view->skillsButton->OnClicked.Set([this] { ShowSkills(); });
  // Takes the first card without a press on it; Reveal shows this button at a deathPoint.
  _view->claimButton->OnClicked.Set([this] { Take({_lastCards.front()}); });
}

// ---- a showing

Wait CardChoicePanelController::ShowPanel(CardChoicePoint point, float rerollShowDelay) {
  if (IsShown()) _choice->FinishLater(WaitCore::Outcome::Done);  // this showing takes its place
  _choice = Owner<WaitCore>(new WaitCore);
  // Held before MakeOffer, which may call End at once if no cards are available. The caller then
  // gets a wait that is already over.
  Wait choice(_choice);
  _point = point;
  _rerollShowDelay = rerollShowDelay;
  _lastCards.clear();
  _spinNumber = 0;
  _isTakeAllOffered = false;
  _view->rerollButton->SetKey(point == CardChoicePoint::blocks ? MirvexAdKeys::BLOCKS_REROLL
                                                               : MirvexAdKeys::CARDS_REROLL);
  SetTitle();
  _view->SetGround(_wish.ground);
  _playerStats->SetPlayerStats(true);
  _view->levelProgress->Initialize(true);  // the game's time stands still during a choice
  _view->Show();
  MakeOffer();
  return choice;
}

void CardChoicePanelController::SetTitle() {
  std::string line;
  switch (_point) {
    case CardChoicePoint::expLevelUp:
      // The index counts from 0: an index of 4 is shown as level 5.
      line = FillText(_texts->Localize(Localization::Cards::LEVEL_REACHED_FORMAT),
                      _experience->LevelIndex() + 1);
      break;
    case CardChoicePoint::blocks:
      line = _texts->Localize(Localization::Cards::DEPOT);
      break;
    case CardChoicePoint::chest:
    case CardChoicePoint::abandonedPlace:
      line = _texts->Localize(Localization::Cards::CHEST);
      break;
    case CardChoicePoint::tickets:
      line = _texts->Localize(Localization::Common::TICKETS);
      break;
    default:
      break;
  }
  _view->SetTitle(
      _texts->Localize(_point == CardChoicePoint::deathPoint ? Localization::Cards::FOUND_CARRIAGE
                                                             : Localization::Cards::CHOOSE_ONE_ITEM),
      line);
}

void CardChoicePanelController::ShowSkills() {
  std::vector<CardType> types;
  for (const CardPtr& card : _lastCards) types.push_back(card->cardType());
  _skillsPopUp->Show(*_view, true, SkillsPopUpTabResolver::Resolve(types));
}

void CardChoicePanelController::End() {
  // Cleared even when nothing is shown, so wishes set for a showing that never opened don't reach
  // the next one.
  _wish = {};
  if (!IsShown()) return;
  _offer.Cancel();
  if (_view) _view->HideImmediately();
  _playerStats->SetPlayerStats(false);
  // A second owner keeps this wait alive during Finish, as whoever it wakes may open a new showing
  // and replace _choice.
  Owner<WaitCore>(_choice)->Finish();
}

// ---- an offer

void CardChoicePanelController::SetScriptedOffers(const std::vector<ScriptedCardsOffer>& offers,
                                                  std::string_view source) {
  _wish.scripted.clear();
  for (const ScriptedCardsOffer& offer : offers) {
    CardList cards;
    for (size_t i = 0; i < offer.cards.size(); ++i) {
      // Values belong to cards by position. With three cards and two values, the third card is
      // parsed with an empty one.
      std::string value = i < offer.values.size() ? offer.values[i] : "";
      RewardData reward;
      RewardCellParser::TryParse(offer.cards[i], value, reward);
      // Success is judged by the parsed reward, of which the first card counts. A failed card is
      // left out and the rest of the offer stays.
      if (!reward.CardsRewards.empty())
        cards.push_back(reward.CardsRewards.front());
      else
        Log::Gameplay::Error("Scripted {0}: spin {1}: can't build card <{2}> = <{3}>", source, offer.spin,
                             offer.cards[i], value);
    }
    // An offer without cards gets no entry, so NextCards falls through to a draw for that spin.
    if (cards.empty()) continue;
    // If two offers have the same spin, the later one replaces the earlier.
    _wish.scripted[offer.spin] = cards;
    Log::Gameplay::Debug("Scripted {0}: spin {1} -> {2}", source, offer.spin,
                         fmt::to_string(fmt::join(offer.cards, ", ")));
  }
}

// The order is the priority: a fixed list, a saved reroll, the script for this spin, and last a
// draw. A fixed list also comes back after a reroll.
CardList CardChoicePanelController::NextCards() const {
  if (!_wish.cards.empty()) return _wish.cards;
  // Restored just for the first offer of a showing; from the second on, a reroll has to bring new
  // cards.
  if (CardList rerolled = RestoreRerolled(); _spinNumber == 1 && !rerolled.empty()) return rerolled;
  if (CardList scripted = ScriptedCards(); !scripted.empty()) return scripted;
  return _cardsService->GetCards(_lastCards, _point, _wish.type, _wish.rarityIndex);
}

CardList CardChoicePanelController::ScriptedCards() const {
  const CardList* scripted = _wish.scripted.Find(_spinNumber);
  CardList cards = scripted ? *scripted : CardList{};
  std::erase_if(cards, [this](const CardPtr& card) {
    // A gun card with a negative index names no particular gun, so it isn't tested here.
    const bool isCertainGun = card->cardType() == CardType::BlockWeapon && card->inTypeIndex >= 0;
    return isCertainGun && !_cardsService->CanOffer(*card);
  });
  return cards;
}

// An error gives an empty list, which NextCards treats as nothing saved.
CardList CardChoicePanelController::RestoreRerolled() const try {
  CardList cards;
  if (const auto* saved = _battle->Model().RerolledOffers.Find(int(_point)))
    for (const OfferedCard& card : *saved) {
      // Only type, item and rarity are saved, plus the index of a chip. The buff itself is made
      // again by Prepare.
      cards.push_back(CardDataFactory::CreateCard(card.Type, card.Item, card.Rarity));
      if (auto* chip = dynamic_cast<BlockWeaponBuffCardData*>(cards.back().get()))
        chip->buffIndex = card.Chip;
    }
  // Others may have been taken before them.
  std::erase_if(cards, [this](const CardPtr& card) { return !_cardsService->CanOffer(*card); });
  return cards;
} catch (const std::exception& error) {
  Log::Gameplay::Error("A rerolled offer can't come back: {0}", error.what());
  return {};
}

void CardChoicePanelController::SaveRerolled() {
  std::vector<OfferedCard> offer;
  for (const CardPtr& card : _lastCards) {
    auto* chip = dynamic_cast<const BlockWeaponBuffCardData*>(card.get());
    offer.push_back({card->cardType(), card->inTypeIndex, card->rarityIndex, chip ? chip->buffIndex : -1});
  }
  _battle->Model().RerolledOffers[int(_point)] = std::move(offer);
}

void CardChoicePanelController::MakeOffer() try {
  // Cancels the reveal of the offer before, so that it can't bring up buttons over the new cards.
  _offer.Renew();
  // Raised before NextCards, which looks up scripts and the saved reroll by this number.
  ++_spinNumber;
  _cardsService->ResetShownCards();
  // The right side still sees the previous cards, which GetCards receives as the last ones.
  _lastCards = NextCards();
  std::erase_if(_lastCards, [this](const CardPtr& card) { return !_cardsService->Prepare(*card); });
  _view->ClearCards(_lastCards.size());
  _cardViews.clear();
  // _cardViews and _lastCards are matched by index elsewhere, so a card without a view must leave
  // the list too.
  std::erase_if(_lastCards, [this](const CardPtr& card) { return !TryAddCardView(card); });
  // Closing finishes the wait without OnCardChosen, so the one who asked learns that no card was
  // taken.
  if (_cardViews.empty()) {
    Console::Warning("CardChoicePanelController: no available cards; closing panel");
    return End();
  }
  // Hidden until the cards are in; Reveal brings back those that apply to this offer.
  for (BaseButton* button :
       std::initializer_list<BaseButton*>{_view->rerollButton.Get(), _view->takeAllButton.Get(),
                                          _view->claimButton.Get(), _view->skillsButton.Get()})
    button->Object().SetActive(false);
  Run(Reveal(), "The cards of an offer");
} catch (const std::exception& error) {
  Log::Gameplay::Error("An offer of cards failed: {0}", error.what());
  End();
}

// Returns null when the panel is closed, or when no card of the type can be pressed yet.
BaseButton* CardChoicePanelController::TryGetShownCard(CardType type) const {
  for (size_t i = 0; IsShown() && i < _cardViews.size(); ++i)
    if (_lastCards[i]->cardType() == type && _cardViews[i] && _cardViews[i]->IsVisibleAndInteractable())
      return _cardViews[i].Get();
  return nullptr;
}

bool CardChoicePanelController::TryAddCardView(const CardPtr& card) try {
  std::optional<CardFace> face = _faces->GetFace(*card);
  if (!face) {
    Console::Error("Card is null");
    return false;
  }
  BaseButton& view = AddCard(*_view->cards, *face);
  _cardViews.push_back(view);
  if (card->cardType() == CardType::PremiumBlock) {
    // A premium block is paid for with an ad. A press on the card is passed to this button, and
    // the card is taken when the reward arrives.
    auto& film = AddIconButton<RewardButton>(view, ButtonKind::Confirm, "icons/ad", 132);
    film.Right(34).Bottom(38);
    film.SetKey(MirvexAdKeys::PREMIUM_BLOCK);
    film.OnRewardReceived.Always([this, card] { Take({card}); });
    view.OnClicked.Always([&film] { film.Click(); });
  } else {
    view.OnClicked.Always([this, card] { Take({card}); });
  }
  GuardPresses(view, _point != CardChoicePoint::blocks);  // a wagon was in sight on its reel
  return true;
} catch (const std::exception& error) {
  Log::Gameplay::Error("A card can't be shown and is left out: {0}", error.what());
  return false;
}

Task<> CardChoicePanelController::Reveal() try {
  CancelToken offer = _offer.Token();
  if (_point == CardChoicePoint::blocks) {
    // A spin that is cut off by a reroll, a choice or End has to be ended by hand, and no buttons
    // follow it.
    Task<> spin = _roulette->Spin(_lastCards, _cardViews);
    if (!co_await spin.With(offer).Completed()) {
      spin.End();
      co_return;
    }
  } else {
    co_await DealCards(offer);
  }
  // The delay is used up by the first reveal, so offers after a reroll show their buttons without
  // it.
  co_await RealSeconds(std::exchange(_rerollShowDelay, 0)).With(offer);

  auto show = [](BaseButton& button) {
    button.Object().SetActive(true);
    PopIn(button.Object());
  };
  if (_point == CardChoicePoint::deathPoint) show(*_view->claimButton);
  if (_configs->Get<RerollConfig>().IsRerollEnabled(_point)) {
    show(*_view->skillsButton);
    ShowRerollsLeft();
    // The number left is filled in even when no reroll can be used; the button itself then stays
    // hidden.
    if (_rerolls->CanUse()) show(*_view->rerollButton);
  }
  if (_takeAll->IsAvailable(_point, _lastCards, _isTakeAllOffered)) {
    // The exchange returns the old value, so MarkShown is called once in a showing, although the
    // button may come back after a reroll.
    if (!std::exchange(_isTakeAllOffered, true)) _takeAll->MarkShown(_point);
    show(*_view->takeAllButton);
  }
} catch (const std::exception& error) {
  Log::Gameplay::Error("An offer of cards can't be revealed: {0}", error.what());
  End();
}

Task<> CardChoicePanelController::DealCards(CancelToken offer) {
  // The views are started together, each with its index. The loop below keeps pace with sounds and
  // vibration: with a step of 0.1 the third card sounds after 0.2 seconds.
  for (size_t i = 0; i < _cardViews.size(); ++i) DealIn(_cardViews[i]->Object(), int(i));
  // Iterates over a copy, since _lastCards can be replaced while this waits between two cards.
  for (const CardPtr& card : CardList(_lastCards)) {
    if (_point == CardChoicePoint::tickets)
      _audio->PlaySound(UISoundType::CardSpawn, 0, false, MixerType::UI);
    if (card->cardType() == CardType::Passenger) _audio->PlaySound(SoundType::TrainNewPassengerCard);
    _vibration->VibratePreset(HapticPreset::SoftImpact);
    co_await RealSeconds(CardStep).With(offer);
  }
}

void CardChoicePanelController::ShowRerollsLeft() {
  _view->rerollButton->SetLeftCount(_texts->Localize(Localization::Common::LEFT_FORMAT), _rerolls->Left(),
                                    _rerolls->Limit());
}

void CardChoicePanelController::Reroll() {
  // The test for a shown panel comes first, so a late press doesn't use up a reroll.
  if (!IsShown() || !_rerolls->TryUse()) return;
  // The offer must be made before it is saved, because SaveRerolled writes down _lastCards.
  MakeOffer();
  SaveRerolled();
  _cardsService->SaveState();
}

// ---- the choice

void CardChoicePanelController::Take(CardList cards) {
  // The list is taken by value, so it stays whole if _lastCards changes while the cards are
  // granted.
  if (!IsShown()) return;
  _offer.Cancel();
  _view->HideImmediately();
  // The saved reroll has served its purpose; left in place, it would come back at the next showing
  // for this point.
  _battle->Model().RerolledOffers.erase(int(_point));
  for (const CardPtr& card : cards) Grant(card);
  // Comes after the grants, so that listeners of OnCardChosen have run before the wait ends.
  End();
}

// Catches its own errors, so with several cards a failure in one doesn't keep the others from
// being granted.
void CardChoicePanelController::Grant(const CardPtr& card) try {
  _rewards->ApplyReward({.CardsRewards = {card}});  // logs a card that fails
  if (card->cardType() == CardType::Block) _audio->PlaySound(SoundType::TrainWagonInstall);
  OnCardChosen(card);
} catch (const std::exception& error) {
  Log::Gameplay::Error("After the choice of a card: {0}", error.what());
}

}  // namespace Game::inline Cards
