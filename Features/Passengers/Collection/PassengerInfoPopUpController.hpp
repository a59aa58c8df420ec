/*
 * Declares the controller behind the popup for one passenger: it holds the view, the passenger's
 * config and the running unlock task, and reads levels, prices and upgrade states from injected
 * services. Show takes the config, and the private helpers then work from that stored config
 * instead of passing the passenger around. The passengers page opens it on a card click, hides it
 * when the page goes, and borrows ShowCards to fill the progress bars of its own grid.
 */
#pragma once
#include "Features/Global/UI/SharedControls/GameRewardsShowAnimHandler.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Balance/PassengerUpgradeBalanceService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Passengers/Collection/NewCardUnlockedPopUp.hpp"
#include "Features/Passengers/Collection/PassengerInfoPopUp.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Game::inline Passengers {

class PassengerInfoPopUpController final {
 public:
  // Over when the popup is on the screen.
  Task<> Show(std::shared_ptr<PassengerConfig> config);
  void Hide();
  // False before the first showing as well, since _view is still empty then, so callers may ask at
  // any time.
  bool IsShown() const { return _view && _view->IsShown(); }
  BaseButton* UpgradeButton() const {
    return _view ? _view->upgradeButton.Get() : nullptr;
  }  // from the first showing on
  // The cards that he has towards the next level, also on the page.
  void ShowCards(CardsBar& bar, PassengerType kind) const;

 private:
  // Needs _config to be set. Kind and StateAt go through here, so they share that precondition.
  PassengerConfigData& Data() const { return *_config->ConfigData; }
  PassengerType Kind() const { return Data().passengerType; }
  // Takes the level as an argument, so that states of levels other than the current one can be
  // asked for too.
  PassengerUpgradeState StateAt(int levelIndex) const {
    return _balance->GetUpgradeState(Kind(), levelIndex);
  }

  void Release();
  void Refresh();
  void RefreshHeader(int levelIndex);
  void RefreshAbilityCards();
  void RefreshUpgradeButton();
  void ShowAbility(PassengerAbilityUnlockItemView& card, int rarityIndex, bool isUnlocked) const;

  void Upgrade();
  bool LacksOnlyCoins() const;
  int64_t NextPrice() const;  // in coins
  void TellWhatIsMissing();
  void ShowGains(int fromLevelIndex, int toLevelIndex) const;
  Task<> ShowUnlockedCards();
  Task<> FlyIn(int rarityIndex);

  // Taken when the controller is constructed, so the container that is current at that moment is
  // the one it keeps.
  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerCollectionService> _collection;
  Inject<IPassengerUpgradeBalanceService> _balance;
  Inject<IPassengerUpgradeStatViewFactory> _statViewFactory;
  Inject<NewCardUnlockedPopUpController> _newCardController;
  Inject<GameRewardsShowAnimHandler> _showAnimHandler;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<IToolbarService> _toolbarService;
  Inject<IIconService> _iconService;
  Inject<ICurrencyWallet> _wallet;
  Inject<ICurrencyRefillService> _refillService;
  Inject<ILocalizationService> _localizationService;

  Ref<PassengerInfoPopUp> _view;
  std::shared_ptr<PassengerConfig> _config;
  OrderedMap<int, Ref<PassengerAbilityUnlockItemView>> _abilityCards;  // by rarity
  std::vector<int> _arrivingRarities;  // unlocked, but their cards haven't flown in yet
  bool _areStatsFilled = false;
  Connections _subscriptions;  // while it is open
  Task<> _unlocking;
};

}  // namespace Game::inline Passengers
