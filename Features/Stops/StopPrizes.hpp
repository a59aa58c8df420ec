#pragma once
#include <map>
#include <set>

#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Stops {

// Fits the prizes of the games to the train, so that what is shown is what is paid.
class StopPrizes final {
 public:
  // Decides all that the cards leave open. A random passenger becomes `passenger`, and stays open without
  // one.
  void Fix(RewardData& reward, PassengerType passenger);
  // Whether there is room and use for all of a prize that was fixed.
  bool CanGrant(const RewardData& reward) const;
  // Fixes a prize that is won already, and leaves out what would give nothing.
  RewardData Settle(RewardData reward);

  // The first gun of a train without one, else the next grade of a mounted gun.
  std::shared_ptr<BlockWeaponCardData> CreateBlockWeapon() const;

 private:
  // What is left of the train's places, and of what the player lacks, when he gets one thing after another.
  class Room {
   public:
    explicit Room(const StopPrizes& prizes);
    // How many of the card still fit. A gun's card shows the grade that it leads to, or mounts the gun with.
    int Take(CardData& card);
    bool TakeSkin(const std::string& id);

   private:
    bool TakeOne(CardData& card);
    bool TakeWeapon(BlockWeaponCardData& card);

    const StopPrizes& _prizes;
    int _blocks, _seats, _mounts;
    std::map<BlockWeaponType, int> _grades;  // of the guns that were taken
    const CardData* _mounting = nullptr;     // the card that brought the last new gun
    std::set<BoosterType> _boosters;
    std::set<std::string> _newSkins;
  };

  Inject<ICardsService> _cardsService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IInGamePassengerSelector> _passengerSelector;
  Inject<ITowerPersistentDataService> _train;
  Inject<IBlockWeaponService> _weapons;
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IRunBoostersService> _runBoosters;
  Inject<IHeroSkinService> _skins;
};

}  // namespace Game::inline Stops
