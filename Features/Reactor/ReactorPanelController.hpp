/*
 * Holds the state of the reactor's page: its view, the cards by booster, the pending swap and the
 * running summon. The view is fetched by the first Show and kept after closing, so until then the
 * page counts as hidden and its button getters give null. Others open and close it with Show and
 * Hide and follow it through its events, while refreshing stays private.
 */
#pragma once

#include <functional>
#include <optional>

#include "Engine/Graphics/Pictures.hpp"
#include "Features/Reactor/IReactorCraftService.hpp"
#include "Features/Reactor/ReactorPopups.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"

namespace Game::inline Reactor {

// The reactor's page with its three popups. Cards and buttons outlive every refresh, so lessons may point at
// them.
class ReactorPanelController final {
 public:
  struct Card {
    BoosterType Type;
    Ref<BaseButton> Button;
  };

  // OnShown comes after the page is filled, OnHidden after it is tidied up. CraftResultClosed
  // follows each summon that gave cards, even if the page was closed meanwhile.
  Event<> OnShown, OnHidden, CraftResultClosed;

  void Show();
  void Hide();

  bool IsShown() const { return _view && _view->IsShown(); }
  bool IsSwapMode() const { return _pendingSwap != BoosterType::none; }
  bool IsInfoPopUpShown() const { return _cardPopUp.IsShown(); }
  bool IsLevelUpShown() const { return _levelUp.IsShown(); }
  bool IsCraftResultShown() const { return _craftResult.IsShown(); }

  // ---- for lessons. There is no button before its window was first shown.
  BaseButton* SummonX1Button() const { return _view ? _view->summons.x1.button.Get() : nullptr; }
  BaseButton* EnhanceAllButton() const { return _view ? _view->enhanceAllButton.Get() : nullptr; }
  BaseButton* UpgradeButton() const { return _cardPopUp.UpgradeButton(); }
  BaseButton* EquipButton() const { return _cardPopUp.EquipButton(); }
  BaseButton* CraftClaimButton() const { return _craftResult.ClaimButton(); }
  // Does nothing before the first Show, and closing the page turns scrolling on again.
  void SetCardsScrollEnabled(bool enabled);
  std::optional<Card> TryGetFirstEquippableCard() const;
  std::optional<Card> TryGetFirstUpgradeableCard() const;

 private:
  void SetUp();
  void OnClosed();
  std::optional<Card> FindCard(const std::function<bool(BoosterType)>& fits) const;

  void Refresh();
  void RefreshSlots();
  void RefreshCards();
  void RefreshCard(BoosterType type, const ReactorAbilityCardView& card, bool isOwned);
  void RefreshSummons();

  void OnCardClicked(BoosterType type);
  void OnSlotClicked(size_t index);
  void Equip(BoosterType type);
  void SetSwapMode(BoosterType pending);  // `none` leaves it
  void Summon(const ReactorSummonOption& option);
  void SummonFree();
  // Takes the function by value, so that the task owns it after the caller has returned.
  Task<> ShowSummon(std::function<ReactorCards()> craft);
  void EnhanceAll();
  void ShowShortage();

  Inject<IViewService> _viewService;
  Inject<IReactorCollectionService> _collection;
  Inject<IReactorCraftService> _craftService;
  Inject<IReactorBalanceService> _balance;
  Inject<IConfigService> _configs;
  Inject<IIconService> _iconService;
  Inject<IInfoTooltipService> _infoTooltipService;
  Inject<ReactorTokensCurrencyService> _tokens;
  Inject<GemCurrencyService> _gems;
  Inject<ICurrencyRefillService> _currencyRefillService;
  Inject<ILocalizationService> _localizationService;

  // The popups live as long as the controller, not the view, so SetUp has to renew their
  // connections along with the view's.
  ReactorAbilityCardPopupController _cardPopUp;
  ReactorCraftResultController _craftResult;
  ReactorLevelUpController _levelUp;
  Ref<ReactorPageView> _view;
  PictureGroup _machinePictures;  // while the page is open
  // Grows as boosters turn up and is emptied only by SetUp. The order on the page is set by
  // RefreshCards, not by this map.
  OrderedMap<BoosterType, ReactorAbilityCardView> _cards;
  BoosterType _pendingSwap = BoosterType::none;  // waits for a slot
  bool _isCrafting = false;                      // until the result is closed
  // The first lasts from one SetUp to the next, the second from Show to OnClosed.
  Connections _wiring, _whileShown;
};

}  // namespace Game::inline Reactor
