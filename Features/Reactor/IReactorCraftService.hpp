#pragma once

#include "Features/Reactor/IReactorCollectionService.hpp"
#include "Features/Reactor/ReactorBalanceConfig.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline Reactor {

// Summons. Payment, cards and the history of the draw are saved before a summon returns.
class IReactorCraftService {
 public:
  virtual ~IReactorCraftService() = default;

  virtual int FreeSummonsPerDay() const = 0;
  virtual int FreeSummonsLeft() = 0;  // of this UTC day
  virtual bool CanCraftFree() = 0;

  // Tokens, or gems where the tokens aren't enough and the option has a price in gems.
  virtual CurrencyType GetPaymentCurrency(const ReactorSummonOption& option) const = 0;
  virtual int64_t GetPrice(const ReactorSummonOption& option) const = 0;
  virtual bool CanCraft(const ReactorSummonOption& option) const = 0;
  virtual bool CanCraftForTokens(const ReactorSummonOption& option) const = 0;

  // What can't be summoned costs nothing and gives no cards.
  virtual ReactorCards Craft(const ReactorSummonOption& option) = 0;
  virtual ReactorCards CraftFree() = 0;
};

// Draws by the table's weights. A booster that came less often than its share becomes likelier.
class IReactorDropRollService {
 public:
  virtual ~IReactorDropRollService() = default;

  // Counts the draw, but saves nothing. An empty pool gives `none`.
  virtual BoosterType Roll(const std::vector<BoosterType>& pool) = 0;
};

}  // namespace Game::inline Reactor
