#pragma once
#include "Features/CurrencyFlight/CoinFlight.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline Rewards {

// Currency that is found on the road: the player has it at once, the counter shows it when it has flown there.
class InLevelCurrencyService final {
 public:
  // In percent. Raises the coins of killed enemies and broken barricades, and no others.
  Stat CoinsProfitPercent{0, -100};

  void AddCoinsForMobDrop(Vec3 position, int64_t amount);
  void AddForEnemyDrop(CurrencyType type, Vec3 position, int64_t amount);
  // From near the train.
  void AddCurrency(CurrencyType type, int64_t amount);
  void AddToCounter(CurrencyType type, int64_t amount, Vec3 position, PositionType positionType);

  // Whether this currency can be found on the road.
  static bool IsFound(CurrencyType type);

 private:
  void Fly(CurrencyType type, int64_t amount, Vec3 position, PositionType positionType, FlightType flight);
};

}  // namespace Game::inline Rewards
