/*
 * Declares the panel's controller, which keeps one showing at a time and the current offer within
 * it. The setters fill _wish before ShowPanel; offers then read from it until End clears it. The
 * wait from ShowPanel finishes when cards are taken, when End is called or when another showing
 * replaces it. Initialize must come first, as it fetches the view that a showing uses.
 */
#pragma once
#include "Features/BoostLoot/CardRouletteHandler.hpp"
#include "Features/Cards/Choice/CardChoicePanelView.hpp"
#include "Features/Cards/Choice/ICardChoicePanelController.hpp"
#include "Features/Cards/Choice/PlayerStatsPanelController.hpp"
#include "Features/Cards/GiveOut/CardsRerollService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Cards/TakeAllService.hpp"
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/SkillsPopUp/ISkillsPopUpController.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Cards {

class CardChoicePanelController final : public ICardChoicePanelController {
 public:
  void Initialize() override;

  void SetCertainCardType(CardType type) override { _wish.type = type; }
  void SetCertainCardsList(CardList cards) override { _wish.cards = std::move(cards); }
  void SetScriptedOffers(const std::vector<ScriptedCardsOffer>& offers, std::string_view source) override;
  void SetRarityIndex(int rarityIndex) override { _wish.rarityIndex = rarityIndex; }
  void SetGround(CardsGround ground) override { _wish.ground = ground; }

  Wait ShowPanel(CardChoicePoint point, float rerollShowDelay) override;
  // After End the finished wait stays in _choice, so both tests are needed: one for no showing
  // yet, one for a past showing.
  bool IsShown() const override { return _choice && !_choice->IsOver(); }
  BaseButton* TryGetShownCard(CardType type) const override;
  void End() override;

 private:
  // What the next showing was asked to offer.
  struct Wish {
    CardType type = CardType::none;
    int rarityIndex = -1;
    CardList cards;
    OrderedMap<int, CardList> scripted;  // by the number of the offer
    CardsGround ground = CardsGround::FadesIn;
  };

  void SetTitle();
  CardList NextCards() const;
  // As they were written, but without guns that the train can neither mount nor improve.
  CardList ScriptedCards() const;
  // A rerolled offer is saved until a card is taken: the reroll was paid for.
  CardList RestoreRerolled() const;
  // Writes the current offer under its point, so offers of different points don't overwrite each
  // other.
  void SaveRerolled();
  // Makes the next offer of the showing, the first as well as those after rerolls. Ends the
  // showing if no card can be shown or an error occurs.
  void MakeOffer();
  // False leaves the card out of the offer.
  bool TryAddCardView(const CardPtr& card);
  Task<> Reveal();
  Task<> DealCards(CancelToken offer);
  void Reroll();
  void ShowSkills();
  void ShowRerollsLeft();
  void Take(CardList cards);
  void Grant(const CardPtr& card);

  // Dereferenced on construction, so a current container must exist when this object is created.
  Container& _container = *Container::Current();
  Inject<IPlayerStatsPanelController> _playerStats;
  Inject<IViewService> _viewService;
  Inject<IConfigService> _configs;
  Inject<IBattleProgress> _battle;
  Inject<IExpService> _experience;
  Inject<ILocalizationService> _texts;
  Inject<IAudioService> _audio;
  Inject<ISkillsPopUpController> _skillsPopUp;
  Inject<ICardsService> _cardsService;
  Inject<CardFaceService> _faces;
  Inject<CardRouletteHandler> _roulette;
  Inject<CardsRerollService> _rerolls;
  Inject<TakeAllService> _takeAll;
  Inject<IGlobalRewardsService> _rewards;
  Inject<IVibrationService> _vibration;

  Ref<CardChoicePanelView> _view;
  // Scripts are kept for the whole showing, as later spins look up their own entries.
  Wish _wish;
  CardChoicePoint _point = CardChoicePoint::none;
  CardList _lastCards;
  // Has the views of _lastCards in the same order.
  std::vector<Ref<BaseButton>> _cardViews;
  int _spinNumber = 0;  // of the offer in this showing, from 1
  float _rerollShowDelay = 0;
  bool _isTakeAllOffered = false;  // once in this showing
  // Lasts for the whole showing, across rerolls.
  Owner<WaitCore> _choice;
  // Renewed for each offer and cancelled by a choice or End; Reveal stops with it.
  CancelSource _offer;
};

}  // namespace Game::inline Cards
