#pragma once
#include <set>

#include "Features/Cards/CardChoicePoint.hpp"
#include "Features/Cards/CardsRarityBalanceConfig.hpp"
#include "Features/Cards/GiveOut/CardsGiveOutStatistic.hpp"
#include "Features/Cards/GiveOut/CardsRerollHandler.hpp"
#include "Features/Cards/GiveOut/CardsRerollService.hpp"
#include "Features/Experience/IExpService.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Features/RunBoosters/BoosterCardRoller.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline Cards {

// Decides which cards an offer has. What was shown and taken in this run weighs on every draw, so that a run
// sees a varied mix; the first offer is always guns.
class CardsGiveOutService final {
 public:
  void Initialize();
  void Reset();

  // An offer made for this train. Each card has the selected rarity, if there is one.
  CardList GetAdaptiveCardsList(CardChoicePoint point, int selectedRarityIndex);
  // Cards of one type, others than those in the list.
  CardList GetCertainCards(CardType type, CardList list, CardChoicePoint point);
  bool CanOffer(const CardData& card) const;

  void OnApply(const CardData& applied);
  void SaveState();

 private:
  // Cards of one type that a rarity has to offer.
  struct Entry {
    CardType type;
    std::vector<int> items;
    int count;
  };
  using Strategies = OrderedMap<int, std::vector<Entry>>;
  using Shown = std::set<std::pair<CardType, int>>;  // in one offer

  bool ShouldShowWeaponOffer();
  std::vector<int> PickRarityTemplate(CardChoicePoint point, int selectedRarityIndex);
  const CardsGiveOutBalanceData& GetBalanceData(CardChoicePoint point) const;

  CardList BuildNewWeaponsOffer(const std::vector<BlockWeaponType>& kinds, CardChoicePoint point);
  CardList BuildCardsForRarities(const std::vector<int>& rarities, bool isTutorialBoosterOffer);
  CardPtr BuildCard(int rarity, Shown& shown);
  CardPtr BuildFallbackTowerBuff(int rarity, Shown& shown);
  CardPtr Draw(CardType type, int rarity, std::vector<int> items, Shown& shown);

  Strategies BuildStrategyOptions(int rarity, const Shown& shown) const;
  std::vector<int> UpgradableWeapons(int rarity) const;
  int PickStrategy(const Strategies& options) const;
  int ResolveStrategy(const CardData& card) const;

  CardsRunState Capture() const;
  void Restore(const CardsRunState& state);

  Inject<IConfigService> _configs;
  Inject<IExpService> _experience;
  Inject<IBattleProgress> _battleProgress;
  Inject<ITowerPersistentDataService> _train;
  Inject<IBlockConfigService> _catalogue;
  Inject<IBlockWeaponService> _weapons;
  Inject<CardsRerollService> _rerolls;
  Inject<CardsRerollHandler> _pools;
  Inject<IRunBoostersService> _runBoosters;
  Inject<BoosterCardRoller> _boosterRoller;
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IAllTowerBuffGiveOutService> _buffs;
  Inject<IBlockWeaponCardGiveOutService> _chips;
  Inject<IPassengerBuffService> _passengerBuffs;

  OrderedMap<int, CardsGiveOutStatistic> _rarityStatsByPoint;  // by CardChoicePoint
  CardsGiveOutStatistic _weaponShowStats, _strategyShowStats, _strategyPickStats;
  bool _firstWeaponOfferGiven = false;
  bool _firstWeaponOfferPending = false;  // shown, but no card was taken yet
};

}  // namespace Game::inline Cards
