#pragma once
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"

namespace Game::inline Currency {

class ICurrencyWallet {
 public:
  virtual ~ICurrencyWallet() = default;

  // Nothing for what isn't kept in the wallet, such as energy.
  virtual BaseCurrencyService* TryGet(CurrencyType type) const = 0;
};

}  // namespace Game::inline Currency
