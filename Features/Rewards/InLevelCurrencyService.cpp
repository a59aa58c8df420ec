/*
 * Credits currency found on the road and sends its picture flying. The public Add methods only
 * work out the start, the target and, for mob coins, a raised amount; they all end in Fly, which
 * credits the wallet, notes the gain in the run's rewards and then starts the flight. One table
 * decides which kinds are accepted and how they look and sound.
 */
#include "Features/Rewards/InLevelCurrencyService.hpp"

#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Rewards {
namespace {

struct RoadCurrency {
  CurrencyType type;
  CoinType coin;
  Vec2 start;  // from the train, unless the caller names a place
  UISoundType sound = UISoundType::CollectGoldSpawn;
};

constexpr Vec2 BeforeTheTrain{3, 2}, AboveTheTrain{0, 2};
// Fly refuses a kind without a row here. Rows that name no sound use the gold one.
constexpr RoadCurrency RoadCurrencies[] = {
    {CurrencyType::SoftCurrency, CoinType::soft, BeforeTheTrain},
    {CurrencyType::Gem, CoinType::hard, BeforeTheTrain, UISoundType::CollectGems},
    {CurrencyType::Gears, CoinType::gear, AboveTheTrain},
    {CurrencyType::Blueprints, CoinType::blueprints, BeforeTheTrain},
    {CurrencyType::PassengerTokens, CoinType::passengerToken, BeforeTheTrain},
    {CurrencyType::ReactorTokens, CoinType::reactorToken, AboveTheTrain},
};

const RoadCurrency* Find(CurrencyType type) {
  auto found = std::ranges::find(RoadCurrencies, type, &RoadCurrency::type);
  return found != std::end(RoadCurrencies) ? found : nullptr;
}

}  // namespace

bool InLevelCurrencyService::IsFoundOnRoad(CurrencyType type) { return Find(type) != nullptr; }

void InLevelCurrencyService::AddCoinsForMobDrop(Vec3 position, int64_t amount) {
  float buffs = _buffs ? _buffs->SumOf(AllTowerBuffType::softCoinsProfit) : 0;
  // The percentages are summed before they multiply: a stat of 20 and buffs of 30 turn 10 coins
  // into 15.
  double profit = 1 + double(CoinsProfitPercent.Value() + buffs) / 100;
  AddForEnemyDrop(CurrencyType::SoftCurrency, position, std::llrint(double(amount) * profit));
}

void InLevelCurrencyService::AddForEnemyDrop(CurrencyType type, Vec3 position, int64_t amount) {
  Fly(type, amount, {.SpawnPos = position, .FlightType = FlightType::single});
}

void InLevelCurrencyService::AddCurrency(CurrencyType type, int64_t amount) {
  // Without a train the start is counted from the world's origin. With the train at 10, 0 gems
  // start at 13, 2.
  Vec2 train = _towerHolder->Tower ? _towerHolder->Tower->Object().Position().XY() : Vec2{};
  const RoadCurrency* kind = Find(type);
  AddToCounter(type, amount, train + (kind ? kind->start : Vec2{}), PositionType::world);
}

void InLevelCurrencyService::AddCurrency(CurrencyType type, int64_t amount, Vec3 position,
                                         SceneObject& target, PositionType positionType) {
  Fly(type, amount, {.SpawnPos = position, .PositionType = positionType, .Target = target});
}

void InLevelCurrencyService::AddToCounter(CurrencyType type, int64_t amount, Vec3 position,
                                          PositionType positionType) {
  Fly(type, amount, {.SpawnPos = position, .PositionType = positionType});
}

void InLevelCurrencyService::Fly(CurrencyType type, int64_t amount, CoinFlight flight) {
  const RoadCurrency* kind = Find(type);
  if (!kind) throw std::invalid_argument(EnumName(type) + " isn't found on the road");
  if (amount < 1) return;
  BaseCurrencyService& currency = *_wallet->TryGet(type);
  // Credited and noted before the flight starts, so the player's gain doesn't depend on its
  // arrival.
  currency.AddWithoutVisual(amount, true);
  _runRewards->Add(type, amount);

  // The flight may outlive the level, but neither the wallet nor the sounds.
  flight.FirstArrivalCallback = [&currency, amount] { currency.VisualAdd(amount); };
  flight.ArrivalCallback = [&audio = *_audio](int arrived, int) {
    // Sounds at the first arrival only, however many pieces the flight has.
    if (arrived == 1) audio.PlaySound(UISoundType::CollectGoldDiveIntoChest);
  };
  flight.CoinType = kind->coin;
  // A flight with its own target doesn't go through the counter's service. When that service
  // answers false, only the spawn sound is left out; the amount is already credited.
  if (flight.Target)
    _coinFlightHandler->SpawnCoin(std::move(flight));
  else if (!_flights->FlyToCounter(type, std::move(flight)))
    return;
  _audio->PlaySound(kind->sound);
}

}  // namespace Game::inline Rewards
