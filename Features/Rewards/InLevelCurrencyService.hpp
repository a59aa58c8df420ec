#pragma once
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Kinds/IPickedBuffs.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Rewards {

// Currency that is found on the road: the player has it at once, the counter shows it when it has flown
// there.
class InLevelCurrencyService final {
 public:
  // In percent. Raises the coins of killed enemies and broken barricades, and no others.
  Stat CoinsProfitPercent{0, -100};

  void AddCoinsForMobDrop(Vec3 position, int64_t amount);
  void AddForEnemyDrop(CurrencyType type, Vec3 position, int64_t amount);
  // From near the train.
  void AddCurrency(CurrencyType type, int64_t amount);
  // To any object instead of the counter.
  void AddCurrency(CurrencyType type, int64_t amount, Vec3 position, SceneObject& target,
                   PositionType positionType);
  void AddToCounter(CurrencyType type, int64_t amount, Vec3 position, PositionType positionType);

  static bool IsFoundOnRoad(CurrencyType type);

 private:
  void Fly(CurrencyType type, int64_t amount, CoinFlight flight);

  Inject<ICurrencyWallet> _wallet;
  Inject<ICurrencyFlightService> _flights;
  Inject<CoinFlightHandler> _coinFlightHandler;
  Inject<LevelRunRewardsService> _runRewards;
  Inject<ITowerHolder> _towerHolder;
  Inject<IAudioService> _audio;
  InjectIfBound<IPickedBuffs> _buffs;
};

}  // namespace Game::inline Rewards
