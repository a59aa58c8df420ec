#pragma once
#include "Features/Passengers/Collection/PassengerInfoPopUpController.hpp"
#include "Features/Passengers/Collection/PassengerSummon.hpp"
#include "Features/Passengers/Collection/PassengerSummonResult.hpp"
#include "Features/Passengers/Collection/PassengersPageView.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Scripts/Modules/ViewSystem/IPageController.hpp"

namespace Game::inline Passengers {

// The lobby's page of the collection and its summons. Its cards are made once and updated in place.
class PassengersPageController final : public IPageController {
 public:
  Event<> NotificationStateChanged;  // ask ShouldShowNotification again
  Event<> SummonResultClosed;

  Task<> Initialize() override;
  void Show() override;
  void Hide() override;

  // Somebody is new or can be upgraded, or tokens pay for a summon.
  bool ShouldShowNotification() const;

  // ---- for lessons. A button is missing until its window has been made.
  struct Upgradeable {
    PassengerType type;
    BaseButton& button;
  };
  BaseButton* SummonX1Button() const { return _view ? _view->summons.x1.button.Get() : nullptr; }
  BaseButton* SummonClaimButton() const { return _summonResult->ClaimButton(); }
  BaseButton* UpgradeButton() const { return _infoPopUp->UpgradeButton(); }
  bool IsSummonResultShown() const { return _summonResult->IsShown(); }
  bool IsInfoPopUpShown() const { return _infoPopUp->IsShown(); }
  std::optional<Upgradeable> TryGetFirstUpgradeablePassenger() const;  // in the order of the page

 private:
  struct Card {
    std::shared_ptr<PassengerConfig> config;
    Ref<PassengerCollectionItemView> item;

    PassengerType Kind() const { return config->ConfigData->passengerType; }
  };

  bool IsShown() const { return _view && _view->IsShown(); }
  void MakeCards();
  void Subscribe();
  void Refresh();
  void RefreshCard(const Card& card) const;
  void RefreshSummonButtons();
  void RefreshSummonButton(SummonButtonView& button, int count) const;
  bool CanSummonForTokens(int count) const;

  void OnCardClicked(const Card& card);
  Task<> OpenInfo(Card card);
  void Summon(int count);
  void ShowResult(const std::vector<PassengerType>& summoned);
  void OnPageHidden();
  void ScheduleRewardRefresh();
  Task<> RefreshRewardEachDay();

  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerSummonService> _summonService;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Inject<PassengerInfoPopUpController> _infoPopUp;
  Inject<PassengerSummonResultController> _summonResult;
  Inject<IShopOffersService> _shopOffersService;
  Inject<ICurrencyWallet> _wallet;
  Inject<RichDateTime> _dateTime;
  Inject<ILocalizationService> _localizationService;

  Ref<PassengersPageView> _view;
  std::vector<Card> _cards;
  Connections _subscriptions;
  Task<> _rewardRefresh;
};

}  // namespace Game::inline Passengers
