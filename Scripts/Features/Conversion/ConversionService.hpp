/*
 * Declares the service that offers one pair for each target currency and exchanges through the
 * wallet and the rewards. Callers get a pair from TryGetPair and hand it back to TryConvert.
 */
#pragma once

#include <map>

#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/Features/Conversion/IConversionService.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Conversion {

class ConversionService final : public IConversionService {
 public:
  const ConversionPairService* TryGetPair(CurrencyType target) override;
  bool TryConvert(const ConversionPairService& pair, int64_t amount) override;

 private:
  bool IsUsable(const ConversionPairConfig& row) const;

  // Not changed once filled, so the pointers that TryGetPair gives out stay valid as long as the
  // service.
  std::optional<std::map<CurrencyType, ConversionPairService>> _pairs;  // by target, from the first use on
  Inject<IConfigService> _configs;
  Inject<ICurrencyWallet> _wallet;
  Inject<ICurrencyFlightService> _flights;
  InGame<IGlobalRewardsService> _rewards;
};

}  // namespace Game::inline Conversion
