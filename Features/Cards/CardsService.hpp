/*
 * Declares the service between the choice panel and the systems that cards act on. Drawing is left
 * to the give-out service and guns to the choice resolver, while blocks, passengers, buffs,
 * boosters and currency go to their own services. This class holds no state of its own beyond the
 * injected services.
 */
#pragma once
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Cards/BlockWeaponChoiceResolver.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutService.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Cards/Random/RandomCards.hpp"
#include "Features/Cards/TakeAllService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/RunBoosters/IRunBoostersService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Cards {

class CardsService final : public ICardsService {
 public:
  void Initialize() override { _giveOut->Initialize(); }
  void Reset() override;
  // Passing CardType::none asks for an adaptive draw; another type asks for cards of that type.
  CardList GetCards(const CardList& lastCards, CardChoicePoint point, CardType onlyType,
                    int onlyRarity) override;
  bool CanOffer(const CardData& card) const override { return _giveOut->CanOffer(card); }
  void ResetShownCards() override { _chips->ResetShown(); }
  // Changes the card in place, so it must run before the card is shown or applied.
  bool Prepare(CardData& card) override;
  void ApplyCard(const CardPtr& card) override;
  void SaveState() override { _giveOut->SaveState(); }

  // Two or three wagons with a place for a gun.
  void CreateStartBlocks();

 private:
  // One round of a prepared card; ApplyCard repeats it for countable cards. Throws
  // std::out_of_range for a type it doesn't handle.
  void Apply(const CardData& card);
  void AddBlock(int id);
  void AddPassengers(PassengerType type, int count);
  void ApplyBuff(const BuffCardData& card);

  Inject<CardsGiveOutService> _giveOut;
  Inject<TakeAllService> _takeAll;
  // These two builders fill random cards in Prepare.
  Inject<RandomBlockBuilder> _randomBlocks;
  Inject<RandomEvoluteWeaponBuilder> _randomWeapons;
  Inject<BlockWeaponChoiceResolver> _weapons;
  Inject<IBlockConfigService> _blocks;
  Inject<TowerBuilderService> _builder;
  Inject<ITowerHolder> _towerHolder;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerService> _passengers;
  Inject<IInGamePassengerSelector> _passengerSelector;
  Inject<IPassengerBuffService> _passengerBuffs;
  Inject<IGlobalRewardsService> _rewards;
  Inject<IBuffService> _buffs;
  Inject<IRunBoostersService> _runBoosters;
  Inject<IAllTowerBuffGiveOutService> _towerBuffs;
  Inject<IBlockWeaponCardGiveOutService> _chips;
};

}  // namespace Game::inline Cards
