/*
 * Declares the refill service, which keeps a sorted list of handlers and the memory of the last
 * purchase.
 */
#pragma once

#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline CurrencyRefill {

class CurrencyRefillService final : public ICurrencyRefillService {
 public:
  CurrencyRefillService();

  // The same search as in TryRefill, so the two agree as long as the handlers' answers don't
  // change in between.
  bool CanRefill(const CurrencyRefillRequest& request) override { return FindHandler(request); }
  bool TryRefill(const CurrencyRefillRequest& request) override;
  bool TryRefillShortage(CurrencyType type, int64_t price) override;
  void AnswerShortage(CurrencyType type, int64_t price, const std::function<void()>& tell) override;

 private:
  ICurrencyRefillHandler* FindHandler(const CurrencyRefillRequest& request) const;

  // Collected once, before the constructor's body sorts it. A handler bound later isn't asked.
  std::vector<ICurrencyRefillHandler*> _orderedHandlers = Container::Current()->All<ICurrencyRefillHandler>();
  Inject<ICurrencyWallet> _currencyWallet;
  Connections _purchases;
  Ref<const BaseButton> _buyer;  // the button of the last purchase
  double _boughtAt = 0;          // real time
};

}  // namespace Game::inline CurrencyRefill
