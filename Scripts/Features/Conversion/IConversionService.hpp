#pragma once

#include "Scripts/Extensions/Decimal.hpp"
#include "Scripts/Features/Conversion/ConversionConfig.hpp"

namespace Game::inline Conversion {

// The amounts in which one currency is sold for another: a minimum, and whole steps beyond it.
class ConversionPairService {
 public:
  // Of a row whose minimum, step and price are above 0.
  explicit ConversionPairService(const ConversionPairConfig& row);

  CurrencyType TargetCurrency, SourceCurrency;
  int64_t Minimum, Step;

  int64_t GetAmount(int stepIndex) const { return Minimum + Step * stepIndex; }
  int64_t GetCost(int64_t amount) const;  // rounded down
  // The first step that gives at least so much.
  int GetStepIndexCovering(int64_t amount) const;
  // The last step that the balance pays and whose amount fits a reward. Nothing when it can't pay the
  // minimum.
  std::optional<int> TryGetMaxStepIndex(int64_t sourceBalance) const;

 private:
  int LastStepIndex() const;

  Decimal _price;
};

class IConversionService {
 public:
  virtual ~IConversionService() = default;

  bool CanConvertTo(CurrencyType target) { return TryGetPair(target); }
  virtual const ConversionPairService* TryGetPair(CurrencyType target) = 0;
  // Pays and grants in one frame. If the target can fly, its counter hides it until the caller reveals it.
  virtual bool TryConvert(const ConversionPairService& pair, int64_t amount) = 0;
};

}  // namespace Game::inline Conversion
