/*
 * Joins the exchange pop-up to the refill of currencies. The handler finds the pair for the
 * currency that is short and passes the missing amount on; the controller shows the pair and asks
 * the conversion service to carry it out. The controller has one view, one pair and one step at a
 * time.
 */
#pragma once

#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Shop/ShopRewardPresenter.hpp"
#include "Scripts/Features/Conversion/ConversionPopUp.hpp"
#include "Scripts/Features/Conversion/IConversionService.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"

namespace Game::inline Conversion {

class ConversionPopUpController final {
 public:
  // Opens on the least amount that covers the request and can be paid. Over when the pop-up closes.
  Task<> Show(const ConversionPairService& pair, int64_t requestedAmount);

 private:
  void ConnectControls(Connections& connections);
  void ApplyPair();
  void SetStepIndex(int index);
  void ShowPrice();
  void Convert();
  int64_t Amount() const { return _pair->GetAmount(_stepIndex); }
  // Looked up without a check: the service makes pairs just for currencies that the wallet has.
  BaseCurrencyService& Source() const { return *_wallet->TryGet(_pair->SourceCurrency); }

  Ref<ConversionPopUp> _view;
  // Borrowed from the conversion service, which must keep it while the pop-up is open. Null until
  // the first Show.
  const ConversionPairService* _pair = nullptr;
  // From 0 to _maxStepIndex, which follows the balance; SetStepIndex keeps both in step.
  int _stepIndex = 0, _maxStepIndex = 0;
  Inject<IViewService> _views;
  Inject<IConversionService> _conversion;
  Inject<ICurrencyWallet> _wallet;
  Inject<ICurrencyRefillService> _refill;
  Inject<IIconService> _icons;
  InGame<GameRewardsFactory> _rewardsFactory;
  Inject<ILocalizationService> _texts;
  Inject<IInfoTooltipService> _tooltips;
  Inject<ShopRewardPresenter> _rewardPresenter;
};

class ConversionRefillHandler final : public ICurrencyRefillHandler {
 public:
  CurrencyRefillPriority Priority() const override { return CurrencyRefillPriority::Conversion; }
  bool Supports(CurrencyType type) const override { return _conversion->CanConvertTo(type); }
  // Doesn't look at the balance, so the pop-up also opens for a player who can't pay the minimum.
  bool CanHandle(const CurrencyRefillRequest& request) override { return Supports(request.CurrencyType); }
  void Handle(const CurrencyRefillRequest& request) override {
    // The pair is used without a check, so CanHandle must have agreed to this currency before.
    Run(_popUp->Show(*_conversion->TryGetPair(request.CurrencyType), request.MissingAmount), "The exchange");
  }

 private:
  Inject<IConversionService> _conversion;
  Inject<ConversionPopUpController> _popUp;
};

}  // namespace Game::inline Conversion
