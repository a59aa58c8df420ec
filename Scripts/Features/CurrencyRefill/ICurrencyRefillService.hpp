#pragma once

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline CurrencyRefill {

struct CurrencyRefillRequest {
  enum CurrencyType CurrencyType = CurrencyType::None;
  int64_t MissingAmount = 0;  // 0 when the player only wants more

  bool IsShortage() const { return MissingAmount > 0; }
  static CurrencyRefillRequest FromCounter(enum CurrencyType type) { return {type, 0}; }
  static CurrencyRefillRequest Shortage(enum CurrencyType type, int64_t missing) { return {type, missing}; }
};

// Handlers are asked in this order.
enum class CurrencyRefillPriority { Purchase = 0, Ads = 1, Conversion = 2 };

// One way to get more of some currencies. Bind it in the program's container.
class ICurrencyRefillHandler {
 public:
  virtual ~ICurrencyRefillHandler() = default;

  virtual CurrencyRefillPriority Priority() const = 0;
  virtual bool Supports(CurrencyType type) const = 0;                // at all
  virtual bool CanHandle(const CurrencyRefillRequest& request) = 0;  // now
  // Opens the offer, which then runs by itself.
  virtual void Handle(const CurrencyRefillRequest& request) = 0;
};

// Shows the player where to get more of a currency:
//
//   _refill->AnswerShortage(CurrencyType::Gears, price, [this] { ShowNotEnoughResources(); });
//
// A shortage only reaches a handler that can serve it now. A tap on a counter reaches any that supports it.
class ICurrencyRefillService {
 public:
  virtual ~ICurrencyRefillService() = default;

  virtual bool CanRefill(const CurrencyRefillRequest& request) = 0;
  virtual bool TryRefill(const CurrencyRefillRequest& request) = 0;
  // False as well when the wallet can pay the price, or doesn't hold this currency.
  virtual bool TryRefillShortage(CurrencyType type, int64_t price) = 0;
  // The whole answer of a button whose price can't be paid: an offer, or `tell` when there is none. A button
  // that has bought something within the last half second does nothing: the press was meant for that.
  virtual void AnswerShortage(CurrencyType type, int64_t price, const std::function<void()>& tell) = 0;
};

}  // namespace Game::inline CurrencyRefill
