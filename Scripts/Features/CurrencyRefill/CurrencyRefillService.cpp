/*
 * Leads a wish for more of a currency to the first handler that fits, in order of priority. A
 * button's shortage passes from AnswerShortage through TryRefillShortage and TryRefill to
 * FindHandler. Each spend notes the clicked button and the time, which AnswerShortage reads to
 * ignore a repeated press.
 */
#include "Scripts/Features/CurrencyRefill/CurrencyRefillService.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline CurrencyRefill {
namespace {

constexpr double AfterPurchase = 0.5;  // real seconds in which a double click ends

double RealTime() { return World::Current().Clock().UnscaledTime(); }

}  // namespace

CurrencyRefillService::CurrencyRefillService() {
  // Stable, so handlers of equal priority keep the container's order.
  std::ranges::stable_sort(_orderedHandlers, {}, &ICurrencyRefillHandler::Priority);
  for (BaseCurrencyService* currency : Container::Current()->All<BaseCurrencyService>())
    _purchases += currency->OnAfterSpend.Connect([this](int64_t) {
      _buyer = BaseButton::Clicked();
      _boughtAt = RealTime();
    });
}

bool CurrencyRefillService::TryRefill(const CurrencyRefillRequest& request) {
  ICurrencyRefillHandler* handler = FindHandler(request);
  if (handler) handler->Handle(request);
  return handler;
}

bool CurrencyRefillService::TryRefillShortage(CurrencyType type, int64_t price) {
  const BaseCurrencyService* currency = _currencyWallet->TryGet(type);
  if (!currency || currency->HasEnoughCurrency(price)) return false;
  // With a price of 100 and 70 in the wallet, the request asks for the missing 30.
  return TryRefill(CurrencyRefillRequest::Shortage(type, price - currency->Amount()));
}

void CurrencyRefillService::AnswerShortage(CurrencyType type, int64_t price,
                                           const std::function<void()>& tell) {
  // After a purchase at 10.0 the same button is ignored at 10.3 and answered at 10.5. A spend
  // without a clicked button silences nothing.
  if (_buyer && _buyer == BaseButton::Clicked() && RealTime() < _boughtAt + AfterPurchase) return;
  if (!TryRefillShortage(type, price)) tell();
}

ICurrencyRefillHandler* CurrencyRefillService::FindHandler(const CurrencyRefillRequest& request) const {
  for (ICurrencyRefillHandler* handler : _orderedHandlers)
    if (handler->CanHandle(request)) return handler;
  if (request.IsShortage()) return nullptr;
  // Only a counter tap gets here: a handler that can't serve now may still take it if it supports
  // the currency.
  for (ICurrencyRefillHandler* handler : _orderedHandlers)
    if (handler->Supports(request.CurrencyType)) return handler;
  return nullptr;
}

}  // namespace Game::inline CurrencyRefill
