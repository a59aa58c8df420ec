#pragma once
#include "Scripts/GeneralServices/Currency/IAmountUpdatable.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"

namespace Game::inline Currency {

// One currency of the wallet. Each change is saved at once.
class BaseCurrencyService : public IAmountUpdatable {
 public:
  enum CurrencyType CurrencyType() const { return _type; }
  int64_t Amount() const override { return _progress->GetAmount(_type); }
  int64_t PendingVisualAmount() const override { return _pendingVisualAmount; }
  bool HasEnoughCurrency(int64_t amount) const { return Amount() >= amount; }

  void SetAmount(int64_t value);
  void Add(int64_t amount);
  // Nothing happens when there isn't enough.
  void Spend(int64_t amount);
  void Reset() { SetAmount(0); }

  // Adds without OnAfterAdd. What is deferred belongs to the player, but counters show it only after
  // VisualAdd.
  void AddWithoutVisual(int64_t amount, bool deferVisual);
  void QueueVisualAdd(int64_t amount) { _pendingVisualAmount += std::max<int64_t>(amount, 0); }
  void VisualAdd(int64_t amount);
  void VisualUpdateInvoke() { OnAmountUpdated(); }

  Event<int64_t> OnAfterSpend, OnAfterAdd;  // by how much

 protected:
  explicit BaseCurrencyService(enum CurrencyType type) : _type(type) {}

 private:
  const enum CurrencyType _type;
  int64_t _pendingVisualAmount = 0;
  Inject<ICurrencyProgress> _progress;
};

template <CurrencyType Type>
class CurrencyService final : public BaseCurrencyService {
 public:
  CurrencyService() : BaseCurrencyService(Type) {}
};
using SoftCurrencyService = CurrencyService<CurrencyType::SoftCurrency>;
using GemCurrencyService = CurrencyService<CurrencyType::Gem>;
using BlueprintsCurrencyService = CurrencyService<CurrencyType::Blueprints>;
using GearsCurrencyService = CurrencyService<CurrencyType::Gears>;
using OilerCurrencyService = CurrencyService<CurrencyType::Oiler>;
using GrabMachineTokensCurrencyService = CurrencyService<CurrencyType::GrabMachineTokens>;
using PassengerTokensCurrencyService = CurrencyService<CurrencyType::PassengerTokens>;
using ReactorTokensCurrencyService = CurrencyService<CurrencyType::ReactorTokens>;
using TicketsCurrencyService = CurrencyService<CurrencyType::Tickets>;

}  // namespace Game::inline Currency
