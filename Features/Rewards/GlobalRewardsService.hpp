/*
 * Turns a reward bundle into calls to the wallet, energy, experience, health, weapon, card,
 * passenger and skin services. ApplyReward is the one way in: it runs Check over the whole bundle,
 * then the giving methods entry by entry. The class keeps no state of its own beyond the injected
 * services.
 */
#pragma once
#include "Features/Cards/ICardsService.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/Global/UI/CurrencyFlight/CoinFlightHandler.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"

namespace Game::inline Rewards {

class GlobalRewardsService final : public IGlobalRewardsService {
 public:
  void ApplyReward(const RewardData& reward, const RewardFlightData& flight) override;

 private:
  // Has to come before the first grant, because nothing that was given is taken back.
  void Check(const RewardData& reward) const;
  bool CanGive(CurrencyType type) const;
  // Picks the method by currency type; a count below 1 gives nothing.
  void Give(const CurrencyReward& reward, const RewardFlightData& flight);
  void GiveMoney(const CurrencyReward& reward, const RewardFlightData& flight);
  void GiveEnergy(int amount, const RewardFlightData& flight);
  void GiveExperience(int amount, const RewardFlightData& flight);
  void GiveWeaponParts(const CurrencyReward& reward);
  void GiveCard(const CardPtr& card);
  void GivePassengerCards(const PassengerCardReward& reward);
  void GiveSkin(const std::string& id);

  Inject<ICurrencyWallet> _currencyWallet;
  // Writes the run's rewards itself, so GiveMoney doesn't add to them.
  Inject<InLevelCurrencyService> _inLevelCurrencies;
  Inject<LevelRunRewardsService> _levelRunRewards;
  Inject<IEnergyService> _energyService;
  Inject<TowerHealthService> _towerHealthService;
  Inject<IHeroSkinService> _heroSkinService;
  Inject<IPlayerWeaponService> _playerWeaponService;
  Inject<IPlayerWeaponGiveOutService> _playerWeaponGiveOutService;
  Inject<IExpViewController> _expViewController;
  Inject<ICurrencyFlightService> _currencyFlightService;
  Inject<CoinFlightHandler> _coinFlightHandler;
  // Gives the start of an energy or experience flight when the caller names no position.
  Inject<ICameraService> _cameraService;
  Inject<ICardsService> _cardsService;
  Inject<IPassengerCollectionService> _passengerCollection;
  Inject<IInGamePassengerSelector> _passengerSelector;
};

}  // namespace Game::inline Rewards
