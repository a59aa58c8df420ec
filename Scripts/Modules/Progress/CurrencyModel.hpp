#pragma once
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

// The player's wallet.
struct CurrencyModel {
  static constexpr auto Type = ProgressType::Currency;

  int64_t CoinsLevel = 0;  // soft currency
  int64_t Gems = 0;
  int64_t Gears = 0;
  int64_t Blueprints = 0;
  int64_t Oiler = 0;
  int64_t GrabMachineTokens = 0;
  int64_t PassengerTokens = 0;
  int64_t ReactorTokens = 0;
  int64_t Tickets = 0;
};
BOOST_DESCRIBE_STRUCT(CurrencyModel, (),
                      (CoinsLevel, Gems, Gears, Blueprints, Oiler, GrabMachineTokens, PassengerTokens,
                       ReactorTokens, Tickets))

extern template class ProgressBase<CurrencyModel>;

// A kind that isn't kept in the wallet, such as energy, logs an error and counts as 0.
class ICurrencyProgress : public ProgressBase<CurrencyModel> {
 public:
  int64_t GetAmount(CurrencyType type) const;
  void SetAmount(CurrencyType type, int64_t value);  // and saves
  void ResetAmount(CurrencyType type) { SetAmount(type, 0); }
};

}  // namespace Game::inline Progress
