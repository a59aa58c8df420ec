#pragma once
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Stops {

// Fits the prizes of the games to the train, so that what is shown is what is paid.
class StopPrizes final {
 public:
  // Decides all that the cards leave open. A random passenger becomes `passenger`, and stays open without
  // one.
  void Fix(RewardData& reward, PassengerType passenger);
  // Whether the train has room and use for a card that was fixed.
  bool CanGrant(const CardData& card) const;
  // Both, for a prize that is won already: it goes without the cards that would give nothing.
  RewardData Settle(RewardData reward);

  // The first gun of a train without one, else the next grade of a mounted gun.
  std::shared_ptr<BlockWeaponCardData> CreateBlockWeapon() const;

 private:
  bool CanGrantWeapon(BlockWeaponType type) const;

  Inject<ICardsService> _cardsService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IInGamePassengerSelector> _passengerSelector;
  Inject<ITowerPersistentDataService> _train;
  Inject<IBlockWeaponService> _weapons;
  Inject<IBlockWeaponEvoService> _evolutions;
};

}  // namespace Game::inline Stops
