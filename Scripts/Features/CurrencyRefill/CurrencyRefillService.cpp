#include "Scripts/Features/CurrencyRefill/CurrencyRefillService.hpp"

namespace Game::inline CurrencyRefill {

CurrencyRefillService::CurrencyRefillService() {
  std::ranges::stable_sort(_orderedHandlers, {}, &ICurrencyRefillHandler::Priority);
}

bool CurrencyRefillService::TryRefill(const CurrencyRefillRequest& request) {
  ICurrencyRefillHandler* handler = FindHandler(request);
  if (handler) handler->Handle(request);
  return handler;
}

bool CurrencyRefillService::TryRefillShortage(CurrencyType type, int64_t price) {
  const BaseCurrencyService* currency = _currencyWallet->TryGet(type);
  if (!currency || currency->HasEnoughCurrency(price)) return false;
  return TryRefill(CurrencyRefillRequest::Shortage(type, price - currency->Amount()));
}

ICurrencyRefillHandler* CurrencyRefillService::FindHandler(const CurrencyRefillRequest& request) const {
  for (ICurrencyRefillHandler* handler : _orderedHandlers)
    if (handler->CanHandle(request)) return handler;
  if (request.IsShortage()) return nullptr;
  for (ICurrencyRefillHandler* handler : _orderedHandlers)
    if (handler->Supports(request.CurrencyType)) return handler;
  return nullptr;
}

}  // namespace Game::inline CurrencyRefill
