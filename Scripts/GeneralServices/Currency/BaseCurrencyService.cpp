/*
 * Changes one currency's saved amount and tells listeners of it: Add, Spend and Reset all end in
 * SetAmount, which stores before it raises OnAmountUpdated.
 */
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Currency {

void BaseCurrencyService::SetAmount(int64_t value) {
  _progress->SetAmount(_type, value);
  OnAmountUpdated();
}

void BaseCurrencyService::Add(int64_t amount) {
  AddWithoutVisual(amount, false);
  OnAfterAdd(amount);
}

void BaseCurrencyService::Spend(int64_t amount) {
  if (!HasEnoughCurrency(amount)) return;
  SetAmount(Amount() - amount);
  OnAfterSpend(amount);
}

void BaseCurrencyService::AddWithoutVisual(int64_t amount, bool deferVisual) {
  // Queued before SetAmount, because that raises OnAmountUpdated: a counter that subtracts the
  // pending part would otherwise show the full sum for a moment.
  if (deferVisual) QueueVisualAdd(amount);
  SetAmount(SaturatingSum(Amount(), amount));
}

void BaseCurrencyService::VisualAdd(int64_t amount) {
  if (amount < 1) return;
  // Stops at 0: when 5 arrive and 3 are pending, 0 are left.
  _pendingVisualAmount = std::max<int64_t>(0, _pendingVisualAmount - amount);
  OnVisualAmountAdded(amount);
}

}  // namespace Game::inline Currency
