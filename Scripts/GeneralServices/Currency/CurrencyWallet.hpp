/*
 * Finds the service of a currency by a linear search through the BaseCurrencyService bindings,
 * which are collected once, when the wallet is built.
 */
#pragma once
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"

namespace Game::inline Currency {

class CurrencyWallet final : public ICurrencyWallet {
 public:
  BaseCurrencyService* TryGet(CurrencyType type) const override {
    for (BaseCurrencyService* service : _services)
      if (service->CurrencyType() == type) return service;
    return nullptr;
  }

 private:
  const std::vector<BaseCurrencyService*> _services = Container::Current()->All<BaseCurrencyService>();
};

}  // namespace Game::inline Currency
