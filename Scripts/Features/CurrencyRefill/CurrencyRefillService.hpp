#pragma once

#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"

namespace Game::inline CurrencyRefill {

class CurrencyRefillService final : public ICurrencyRefillService {
 public:
  CurrencyRefillService();

  bool CanRefill(const CurrencyRefillRequest& request) override { return FindHandler(request); }
  bool TryRefill(const CurrencyRefillRequest& request) override;
  bool TryRefillShortage(CurrencyType type, int64_t price) override;

 private:
  ICurrencyRefillHandler* FindHandler(const CurrencyRefillRequest& request) const;

  std::vector<ICurrencyRefillHandler*> _orderedHandlers = Container::Current()->All<ICurrencyRefillHandler>();
  Inject<ICurrencyWallet> _currencyWallet;
};

}  // namespace Game::inline CurrencyRefill
