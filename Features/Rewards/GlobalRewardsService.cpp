/*
 * Splits a reward bundle into currencies, cards, passenger cards and skins and hands each to the
 * service that keeps it. The currencies are checked before the first grant, so a refused one
 * throws while nothing has changed yet. The flight data decide how a gain is shown: money and
 * energy are credited at once and their flight is only a picture, while experience that flies is
 * added when the flight ends. Weapon parts and skins are noted in the run's rewards here; road
 * currency sent through the in-level service is noted there.
 */
#include "Features/Rewards/GlobalRewardsService.hpp"

#include "Features/Passengers/PassengerConfigData.hpp"

namespace Game::inline Rewards {

void GlobalRewardsService::ApplyReward(const RewardData& reward, const RewardFlightData& flight) {
  Check(reward);
  for (const CurrencyReward& currency : reward.CurrencyRewards) Give(currency, flight);
  for (const CardPtr& card : reward.CardsRewards) GiveCard(card);
  for (const PassengerCardReward& cards : reward.PassengerCardRewards) GivePassengerCards(cards);
  for (const std::string& id : reward.SkinIds) GiveSkin(id);
}

// Looks at currencies alone; a card that fails later is logged by GiveCard and doesn't refuse the
// bundle. A currency that can't be given refuses it even with a count of 0, which Give would skip.
void GlobalRewardsService::Check(const RewardData& reward) const {
  auto refuse = [](const std::string& what) { throw std::invalid_argument("a reward can't be " + what); };
  for (const CurrencyReward& currency : reward.CurrencyRewards)
    if (!CanGive(currency.CurrencyType)) refuse(EnumName(currency.CurrencyType));
}

// The four named kinds have their own branch in Give and need no wallet entry. For the rest, this
// test is what lets GiveMoney dereference TryGet.
bool GlobalRewardsService::CanGive(CurrencyType type) const {
  switch (type) {
    case CurrencyType::Energy:
    case CurrencyType::HP:
    case CurrencyType::XP:
    case CurrencyType::PlayerWeaponPart:
      return true;
    default:
      return _currencyWallet->TryGet(type) != nullptr;
  }
}

void GlobalRewardsService::Give(const CurrencyReward& reward, const RewardFlightData& flight) {
  if (reward.Count < 1) return;
  switch (reward.CurrencyType) {
    case CurrencyType::Energy:
      return GiveEnergy(reward.Count, flight);
    case CurrencyType::XP:
      return GiveExperience(reward.Count, flight);
    case CurrencyType::HP:
      return _towerHealthService->HealWithPercent(float(reward.Count), true);
    case CurrencyType::PlayerWeaponPart:
      return GiveWeaponParts(reward);
    default:
      return GiveMoney(reward, flight);
  }
}

void GlobalRewardsService::GiveMoney(const CurrencyReward& reward, const RewardFlightData& flight) {
  CurrencyType type = reward.CurrencyType;
  BaseCurrencyService& currency = *_currencyWallet->TryGet(type);
  // The order matters: the in-level service throws for a kind that isn't found on the road, so
  // those must be sent to the wallet before the flying branches. Coins with a position count as a
  // mob drop and are raised by the profit percentage; without one they arrive as they are.
  if (flight.RewardFlightType == RewardFlightType::DeferredFly)
    currency.AddWithoutVisual(reward.Count, true);
  else if (flight.RewardFlightType == RewardFlightType::None || !InLevelCurrencyService::IsFoundOnRoad(type))
    currency.Add(reward.Count);
  else if (!flight.Position)
    _inLevelCurrencies->AddCurrency(type, reward.Count);
  else if (type == CurrencyType::SoftCurrency)
    _inLevelCurrencies->AddCoinsForMobDrop(*flight.Position, reward.Count);
  else
    _inLevelCurrencies->AddForEnemyDrop(type, *flight.Position, reward.Count);
}

void GlobalRewardsService::GiveEnergy(int amount, const RewardFlightData& flight) {
  bool flies = flight.RewardFlightType != RewardFlightType::None;
  _energyService->AddWithoutVisual(amount, true, flies);
  // The energy is credited by now. A deferred flight leaves the counter untouched here.
  if (!flies || flight.RewardFlightType == RewardFlightType::DeferredFly) return;
  _currencyFlightService->FlyToCounter(
      CurrencyType::Energy,
      {.SpawnPos = flight.Position.value_or(_cameraService->CurrentPos()),
       .FlightType = FlightType::multSmallRange,
       .FirstArrivalCallback = [&energy = *_energyService, amount] { energy.VisualAdd(amount); }});
}

void GlobalRewardsService::GiveExperience(int amount, const RewardFlightData& flight) {
  // Holds the controller and the amount, not this or the parameters, since it may run after the
  // method has returned.
  auto add = [experience = &*_expViewController, amount] { experience->AddProgressForKill(float(amount)); };
  if (flight.RewardFlightType == RewardFlightType::None ||
      flight.RewardFlightType == RewardFlightType::DeferredFly)
    return add();
  _coinFlightHandler->SpawnCoin({.SpawnPos = flight.Position.value_or(_cameraService->CurrentPos()),
                                 .Target = _expViewController->GetFlightTarget(),
                                 .CoinType = CoinType::exp,
                                 .FlightType = FlightType::multSmallRange,
                                 .FinCallback = add});
}

void GlobalRewardsService::GiveWeaponParts(const CurrencyReward& reward) {
  // Read once, so all parts of one reward are for the same weapon.
  PlayerWeaponType weapon = _playerWeaponService->CurrentWeaponType();
  for (int i = 0; i < reward.Count; ++i) {
    // A negative rarity means that none is asked for.
    auto id = reward.Rarity < 0 ? _playerWeaponGiveOutService->GiveRandomWeaponPart(weapon)
                                : _playerWeaponGiveOutService->GiveRandomWeaponPart(weapon, reward.Rarity);
    if (id) _levelRunRewards->AddWeaponPart(*id);
  }
}

// One that fails takes nothing from the others.
void GlobalRewardsService::GiveCard(const CardPtr& card) {
  try {
    _cardsService->ApplyCard(card);
  } catch (const std::exception& error) {
    Log::Rewards::Error("A card gives nothing: {0}", error.what());
  }
}

void GlobalRewardsService::GivePassengerCards(const PassengerCardReward& reward) {
  if (reward.PassengerType != PassengerType::Random)
    return _passengerCollection->AddCards(reward.PassengerType, reward.Count);
  // One roll serves the whole count: a random reward of 5 adds five cards of one passenger.
  if (auto drawn = _passengerSelector->RollRandomPassenger())
    _passengerCollection->AddCards(drawn->ConfigData->passengerType, reward.Count);
  else
    Log::Rewards::Warn("Passenger collection card x{0}: no random passenger available, skipped",
                       reward.Count);
}

void GlobalRewardsService::GiveSkin(const std::string& id) {
  // A skin that is already owned isn't noted either, so this method lists only new ones for the
  // run.
  if (id.empty() || _heroSkinService->IsOwned(id)) return;
  _heroSkinService->Unlock(id);
  _levelRunRewards->AddSkin(id);
}

}  // namespace Game::inline Rewards
