/*
 * Builds the card offers of a run and keeps the counts that steer them. GetAdaptiveCardsList
 * settles an offer in stages: new guns or not, then a template of rarities, then for each place a
 * booster or a strategy with one of its cards. The draws of gun offer, template and strategy each
 * have a statistic of what was shown, raised after the draw. OnApply counts what was taken, which
 * shifts later strategy weights, and saves the state. Initialize or Reset has to come before the
 * first offer, since they fill the pools that turn card types into certain cards.
 */
#include "Features/Cards/GiveOut/CardsGiveOutService.hpp"

#include "Features/Cards/GiveOut/CardsGiveOutLog.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Cards {
namespace {

// No offered strategy falls below this part of its weight, however often it was shown.
constexpr float MinOfferedStrategyWeightFactor = 0.1f;

}  // namespace

// ---- the run

void CardsGiveOutService::Initialize() {
  // The pools have to exist before Restore, because RestoreUsed only fills those that are there. A
  // saved state is taken up only past the first stage; at stage index 0 it is left alone.
  _pools->Initialize();
  const BattleModel& battle = _battleProgress->Model();
  if (battle.SavedCurrentStageIndex > 0 && battle.CardsRunState) Restore(*battle.CardsRunState);
}

// Forgets the run in memory and in the save. If CardsRunState stayed, a later Initialize could
// bring the old counts back.
void CardsGiveOutService::Reset() {
  _rerolls->Reset();
  _rarityStatsByPoint.clear();
  for (auto* stats : {&_weaponShowStats, &_strategyShowStats, &_strategyPickStats}) stats->Clear();
  _pools->Initialize();
  _runBoosters->Reset();
  _firstWeaponOfferGiven = _firstWeaponOfferPending = false;
  _battleProgress->Model().CardsRunState.reset();
  _battleProgress->SaveData();
}

void CardsGiveOutService::OnApply(const CardData& applied) {
  // New guns, wagons and boosters resolve to None, so taking them favours no strategy.
  if (int strategy = ResolveStrategy(applied); strategy != CardStrategy::None)
    _strategyPickStats.PlusCountForIndex(strategy);
  // Reads the flag and clears it in one go, so the first offer counts as given only once a card is
  // taken. If an offer closes without a card the flag stays up, and the next adaptive offer is
  // guns again if the train can take them.
  if (std::exchange(_firstWeaponOfferPending, false)) _firstWeaponOfferGiven = true;
  SaveState();
}

void CardsGiveOutService::SaveState() {
  _battleProgress->Model().CardsRunState = Capture();
  _battleProgress->SaveData();
}

CardsRunState CardsGiveOutService::Capture() const {
  CardsRunState state;
  // Only a reroll saves it before a card is taken, and that offer comes back by itself.
  state.firstWeaponOfferGiven = _firstWeaponOfferGiven || _firstWeaponOfferPending;
  state.rerollsUsed = _rerolls->Used();
  for (auto& [point, stats] : _rarityStatsByPoint) state.rarityStatsByPoint[point] = stats.CopyCounts();
  state.weaponShowStats = _weaponShowStats.CopyCounts();
  state.strategyShowStats = _strategyShowStats.CopyCounts();
  state.strategyPickStats = _strategyPickStats.CopyCounts();
  state.rerollUsedByType = _pools->CaptureUsed();
  state.pickedPassengerBuffs = _passengerBuffs->CapturePicked();
  state.runBoosters = _runBoosters->Capture();
  // The chips write their part into the state themselves, and Restore hands the state back to
  // them.
  _chips->CaptureInto(state);
  return state;
}

void CardsGiveOutService::Restore(const CardsRunState& state) {
  // Capture folds a pending offer into the given flag, so nothing is pending after a load.
  _firstWeaponOfferPending = false;
  _firstWeaponOfferGiven = state.firstWeaponOfferGiven;
  _rerolls->Restore(state.rerollsUsed);
  // Points that the save doesn't name must not keep older counts, so the map is emptied before it
  // is filled.
  _rarityStatsByPoint.clear();
  for (auto& [point, counts] : state.rarityStatsByPoint) _rarityStatsByPoint[point].RestoreCounts(counts);
  _weaponShowStats.RestoreCounts(state.weaponShowStats);
  _strategyShowStats.RestoreCounts(state.strategyShowStats);
  _strategyPickStats.RestoreCounts(state.strategyPickStats);
  _pools->RestoreUsed(state.rerollUsedByType);
  _runBoosters->Restore(state.runBoosters);
  _chips->RestoreFrom(state);
}

// ---- offers

CardList CardsGiveOutService::GetAdaptiveCardsList(CardChoicePoint point, int selectedRarityIndex) {
  // The flag stays up through rerolls until OnApply, so a rerolled first offer has guns too. It
  // goes up even when no gun can be offered, and then the first card taken still uses up the first
  // offer.
  if (!_firstWeaponOfferGiven) _firstWeaponOfferPending = true;
  const std::vector<BlockWeaponType> newKinds = _weapons->UnselectedWeaponTypes();
  // A new gun needs both a free slot and a kind that the train lacks. Without either, the draw for
  // a gun offer is skipped and nothing is counted for it.
  const bool canOfferWeapons = _train->HasWeaponSlots() && !newKinds.empty();
  if (canOfferWeapons && _firstWeaponOfferPending) return BuildNewWeaponsOffer(newKinds, point);

  const bool isTutorialBoosterOffer = _boosterRoller->IsTutorialOfferDue();
  // The order of the conditions matters: ShouldShowWeaponOffer draws and counts, so it must run
  // only when its answer is used. A due tutorial booster goes before this draw, but not before the
  // pending first offer above.
  if (canOfferWeapons && !isTutorialBoosterOffer && ShouldShowWeaponOffer())
    return BuildNewWeaponsOffer(newKinds, point);

  return BuildCardsForRarities(PickRarityTemplate(point, selectedRarityIndex), isTutorialBoosterOffer);
}

// An empty list asks for a fresh offer, a filled one for replacements of its cards. Both get their
// items in the single Reroll at the end.
CardList CardsGiveOutService::GetCertainCards(CardType type, CardList list, CardChoicePoint point) {
  if (type == CardType::Block) {
    // In the level with show number 1 the wagons are asked for with a passenger slot, later with
    // no slot required.
    bool isFirstLevel = _battleProgress->Model().LevelShowNumber == 1;
    _pools->SetupForBlocks(isFirstLevel ? BlockSlotType::Passenger : BlockSlotType::None);
  }
  if (list.empty()) {
    // The index -1 leaves the item open until the pool fills it in.
    for (int i = 0; i < CardsCount(point); ++i) list.push_back(CardDataFactory::CreateCard(type, -1, -1));
    // The last place goes to a premium wagon if the catalogue has one: of three places, two are
    // plain and one is premium.
    if (type == CardType::Block && point == CardChoicePoint::blocks &&
        !_catalogue->GetAllPremiumBlocks().empty())
      list.back() = CardDataFactory::CreateCard(CardType::PremiumBlock, -1, -1);
  } else {
    Shuffle(list);
  }
  // The one that costs an ad stands last.
  std::ranges::stable_partition(
      list, [](const CardPtr& card) { return card->cardType() != CardType::PremiumBlock; });
  return _pools->Reroll(list);
}

// Checks a card against the train as it is now. A card drawn earlier may no longer fit, for
// example after another gun took the last slot. Types without a case, such as wagons, pass.
bool CardsGiveOutService::CanOffer(const CardData& card) const {
  const int item = card.inTypeIndex, rarity = card.rarityIndex;
  const auto gun = BlockWeaponType(item);
  switch (card.cardType()) {
    case CardType::BlockWeapon:
      // A mounted gun can come while it is below the top level, a new one while there is a free
      // slot.
      return _train->HasWeapon(gun)
                 ? _evolutions->GetWeaponEvoLevelIndex(gun) < IBlockWeaponEvoService::MaxEvoLevelIndex
                 : _train->HasWeaponSlots();
    case CardType::BlockWeaponBuff:
      return Contains(_chips->GetCandidates(gun, rarity),
                      static_cast<const BlockWeaponBuffCardData&>(card).buffIndex);
    case CardType::AllTowerBuff:
      return Contains(_buffs->GetAvailableBuffsByRarity(rarity), item);
    case CardType::PassengerBuff:
      return Contains(_passengerBuffs->GetAvailableBuffablePassengers(rarity), item);
    case CardType::PassengerAbilityBuff:
      return Contains(_passengerBuffs->GetAvailableAbilityPassengers(rarity), item);
    case CardType::Booster:
      return _boosterRoller->CanOffer(BoosterType(item));
    default:
      return true;
  }
}

// Draws yes or no by the configured percent: 30 gives weights of 30 and 70 before the correction
// for history. Both outcomes are counted, since the correction takes an option's count along with
// the total.
bool CardsGiveOutService::ShouldShowWeaponOffer() {
  const auto& balance = _configs->Get<CardsRarityBalanceConfig>();
  float show = balance.weaponShowWeight;
  size_t picked = DrawBalanced({{0, "weapon", show, show}, {1, "no weapon", 100 - show, 100 - show}},
                               _weaponShowStats, balance.cardTypesWeightCoef, GiveOutLog::WeaponOffer);
  _weaponShowStats.PlusCountForIndex(int(picked));
  return picked == 0;
}

// Gives a rarity for each place of the offer. A selected rarity of 0 or more skips the draw:
// rarity 2 with three places gives 2, 2, 2, and no statistic changes.
std::vector<int> CardsGiveOutService::PickRarityTemplate(CardChoicePoint point, int selectedRarityIndex) {
  const auto count = size_t(CardsCount(point));
  if (selectedRarityIndex >= 0) {
    GiveOutLog::RarityIsGiven(selectedRarityIndex, count);
    return std::vector(count, selectedRarityIndex);
  }
  const CardsGiveOutBalanceData& balance = GetBalanceData(point);
  // Without templates each place gets rarity 0.
  if (balance.cardsTemplates.empty()) return std::vector(count, 0);
  std::vector<DrawOption> options;
  for (const CardsTemplatesWeights& row : balance.cardsTemplates) {
    // A template has its weights by experience level, so the chances can shift as the player
    // levels up.
    float weight = SafeGet(row.weight, _experience->LevelIndex());
    options.push_back({int(options.size()), {}, weight, weight});
  }
  // The history belongs to the point: chest and abandonedPlace share one table but are counted
  // apart.
  CardsGiveOutStatistic& stats = _rarityStatsByPoint[int(point)];
  size_t picked = DrawBalanced(options, stats, balance.coef, GiveOutLog::RarityTemplate);
  stats.PlusCountForIndex(int(picked));
  // The number of places comes from the template here and not from CardsCount, and a negative
  // entry leaves its place empty.
  return balance.cardsTemplates[picked].rarities;
}

// Other points throw, yet they can still get an adaptive offer with a selected rarity, because
// PickRarityTemplate then returns before it asks for a table.
const CardsGiveOutBalanceData& CardsGiveOutService::GetBalanceData(CardChoicePoint point) const {
  const auto& balance = _configs->Get<CardsRarityBalanceConfig>();
  switch (point) {
    case CardChoicePoint::chest:
    case CardChoicePoint::abandonedPlace:
      return balance.chestCards;
    case CardChoicePoint::expLevelUp:
      return balance.expCards;
    case CardChoicePoint::tickets:
      return balance.ticketsCards;
    default:
      throw std::out_of_range("point: " + std::string(EnumName(point)) + " has no cards of its own");
  }
}

// One card for each kind that the train lacks, and buffs where there are too few of them.
CardList CardsGiveOutService::BuildNewWeaponsOffer(const std::vector<BlockWeaponType>& kinds,
                                                   CardChoicePoint point) {
  size_t count = size_t(CardsCount(point));
  GiveOutLog::OnlyNewWeapons(count, _firstWeaponOfferPending);
  std::vector<int> items;
  for (BlockWeaponType kind : kinds) items.push_back(int(kind));
  // Has to come before Reroll, which would otherwise draw from the candidates that the last caller
  // left in the pool.
  _pools->SetCandidates(CardType::BlockWeapon, items);
  CardList cards;
  // With three places and two missing kinds this makes two guns, and the loop below adds one buff
  // of rarity 0.
  while (cards.size() < std::min(count, kinds.size()))
    cards.push_back(CardDataFactory::CreateCard(CardType::BlockWeapon, -1, 0));
  cards = _pools->Reroll(cards);
  // `shown` lives through the whole loop so that the added buffs differ from each other. When none
  // is left, the offer stays shorter.
  for (Shown shown; cards.size() < count;) {
    CardPtr buff = BuildFallbackTowerBuff(0, shown);
    if (!buff) break;
    cards.push_back(buff);
  }
  return cards;
}

CardList CardsGiveOutService::BuildCardsForRarities(const std::vector<int>& rarities,
                                                    bool isTutorialBoosterOffer) {
  CardList cards;
  // Shared by all places, so that a later card avoids what an earlier one has taken.
  Shown shown;
  std::set<BoosterType> shownBoosters;
  for (size_t i = 0; i < rarities.size(); ++i) {
    if (rarities[i] < 0) continue;  // an empty place
    std::optional<BoosterType> booster;
    // A due tutorial booster is rolled only for the middle place, index 1 of three, and the others
    // don't roll at all. Otherwise each place rolls, and one without a booster gets a card of its
    // rarity.
    if (!isTutorialBoosterOffer || i == rarities.size() / 2)
      booster = _boosterRoller->TryRoll(shownBoosters, isTutorialBoosterOffer);
    CardPtr card = booster ? CardDataFactory::CreateCard(CardType::Booster, int(*booster),
                                                         BoosterCardRoller::CardRarityIndex)
                           : BuildCard(rarities[i], shown);
    // BuildCard gives null when even the fallback has nothing, so the offer can have fewer cards
    // than the template has places.
    if (card) cards.push_back(card);
  }
  return cards;
}

// Draws in two steps: first the strategy, then one of its entries by the number of cards in it.
// With 2 guns to upgrade and 6 chips, a Weapon card is a gun in 2 of 8 cases.
CardPtr CardsGiveOutService::BuildCard(int rarity, Shown& shown) {
  Strategies options = BuildStrategyOptions(rarity, shown);
  if (options.empty()) {
    GiveOutLog::NoStrategy(rarity);
    return BuildFallbackTowerBuff(rarity, shown);
  }
  int strategy = PickStrategy(options);
  const std::vector<Entry>& entries = options.at(strategy);
  std::vector<float> weights;
  for (const Entry& entry : entries) weights.push_back(float(entry.count));
  const Entry& entry = entries[size_t(GameplayTools::GetRandomWeightedIndex(weights))];
  CardPtr card = Draw(entry.type, rarity, entry.items, shown);
  // The fallback branch above returns early and counts its own show, so no card is counted twice.
  _strategyShowStats.PlusCountForIndex(strategy);
  return card;
}

// Sets the candidates anew for each draw, because the pool may still hold those of another rarity.
// Only type and rarity are fixed beforehand; Reroll finds the item.
CardPtr CardsGiveOutService::Draw(CardType type, int rarity, std::vector<int> items, Shown& shown) {
  _pools->SetCandidates(type, std::move(items));
  CardPtr card = _pools->Reroll(CardDataFactory::CreateCard(type, -1, rarity));
  // A gun may have several chips: who gives them out knows which it has shown.
  if (auto* chip = dynamic_cast<BlockWeaponBuffCardData*>(card.get()))
    chip->buffInstance = _chips->GetChipBuff(*chip);
  else
    shown.emplace(type, card->inTypeIndex);
  return card;
}

// A buff of this rarity, or of the nearest one below that still has any.
CardPtr CardsGiveOutService::BuildFallbackTowerBuff(int rarity, Shown& shown) {
  // From rarity 2 the search goes on to 1 and 0. The card has the rarity at which a buff was
  // found, not the one asked for.
  for (; rarity >= 0; --rarity) {
    std::vector<int> kinds = _buffs->GetAvailableBuffsByRarity(rarity);
    std::erase_if(kinds, [&](int kind) { return shown.contains({CardType::AllTowerBuff, kind}); });
    if (kinds.empty()) continue;
    CardPtr card = Draw(CardType::AllTowerBuff, rarity, kinds, shown);
    // No strategy was drawn here, but the show still counts for the one that the buff belongs to.
    _strategyShowStats.PlusCountForIndex(_buffs->GetStrategyId(card->inTypeIndex));
    return card;
  }
  return nullptr;
}

// ---- strategies

CardsGiveOutService::Strategies CardsGiveOutService::BuildStrategyOptions(int rarity,
                                                                          const Shown& shown) const {
  Strategies options;
  // Leaves out empty groups, so a strategy with nothing to offer gets no key and PickStrategy
  // can't choose it.
  auto add = [&](int strategy, CardType type, std::vector<int> items, int count) {
    if (count > 0) options[strategy].push_back({type, std::move(items), count});
  };
  auto withoutShown = [&](CardType type, std::vector<int> items) {
    std::erase_if(items, [&](int item) { return shown.contains({type, item}); });
    return items;
  };

  std::vector<int> guns = withoutShown(CardType::BlockWeapon, UpgradableWeapons(rarity));
  add(CardStrategy::Weapon, CardType::BlockWeapon, guns, int(guns.size()));
  // These kinds aren't filtered by `shown`, since Draw doesn't record chips there. The weight
  // comes from AvailableChipsCount and not from the length of the list.
  add(CardStrategy::Weapon, CardType::BlockWeaponBuff, _chips->GetWeaponTypesWithChips(rarity),
      _chips->AvailableChipsCount(rarity));

  auto addPassengers = [&](CardType type, const std::vector<int>& available) {
    std::vector<int> kinds = withoutShown(type, available);
    add(CardStrategy::PassengerDmg, type, kinds, int(kinds.size()));
  };
  addPassengers(CardType::PassengerBuff, _passengerBuffs->GetAvailableBuffablePassengers(rarity));
  addPassengers(CardType::PassengerAbilityBuff, _passengerBuffs->GetAvailableAbilityPassengers(rarity));

  // Grouping first gives each strategy one entry that weighs as much as it has buffs left at this
  // rarity.
  OrderedMap<int, std::vector<int>> buffs;  // by strategy
  for (int kind : withoutShown(CardType::AllTowerBuff, _buffs->GetAvailableBuffsByRarity(rarity)))
    buffs[_buffs->GetStrategyId(kind)].push_back(kind);
  for (auto& [strategy, kinds] : buffs) add(strategy, CardType::AllTowerBuff, kinds, int(kinds.size()));
  return options;
}

// Mounted guns that this rarity makes one level stronger.
std::vector<int> CardsGiveOutService::UpgradableWeapons(int rarity) const {
  std::vector<int> guns;
  // The card's rarity is the level that the gun would reach: one at level index 1 is offered at
  // rarity 2. The bound keeps out upgrades past the top level, as CanOffer does.
  if (rarity <= IBlockWeaponEvoService::MaxEvoLevelIndex)
    for (BlockWeaponType type : _train->GetCurrentBlockWeaponTypes())
      if (_evolutions->GetWeaponEvoLevelIndex(type) + 1 == rarity) guns.push_back(int(type));
  return guns;
}

// What the player took most often is what he builds the train for.
int CardsGiveOutService::PickStrategy(const Strategies& options) const {
  const auto& balance = _configs->Get<CardsRarityBalanceConfig>();
  // Starts at 1 so that a strategy without picks doesn't pass for the favourite: in a fresh run
  // all counts are 0 and each option gets otherStrategyWeight. Only the offered strategies are
  // compared, and on a tie each leader gets currentStrategyWeight.
  int mostPicks = 1;
  for (auto& [id, entries] : options) mostPicks = std::max(mostPicks, _strategyPickStats.Count(id));
  std::vector<DrawOption> draw;
  float sum = 0;
  for (auto& [id, entries] : options) {
    int picks = _strategyPickStats.Count(id);
    float weight = picks == mostPicks ? balance.currentStrategyWeight : balance.otherStrategyWeight;
    draw.push_back({id, CardStrategy::Name(id), weight, 0, picks});
    sum += weight;
  }
  // Turns base weights into percent: 30, 10 and 10 become 60, 20 and 20. With a sum of 0 all get
  // equal shares, which also avoids a division by zero.
  for (DrawOption& option : draw)
    option.weight = sum > 0 ? option.baseWeight / sum * 100 : 100 / float(draw.size());
  // DrawBalanced gives a place in `draw` and not a strategy id, hence the lookup.
  return draw[DrawBalanced(draw, _strategyShowStats, balance.cardTypesWeightCoef, GiveOutLog::Strategy,
                           MinOfferedStrategyWeightFactor)]
      .id;
}

int CardsGiveOutService::ResolveStrategy(const CardData& card) const {
  switch (card.cardType()) {
    case CardType::BlockWeapon:
      // Rarity 0 means a new gun, which counts for no strategy; from 1 on the card is an upgrade.
      return card.rarityIndex > 0 ? CardStrategy::Weapon : CardStrategy::None;
    case CardType::BlockWeaponBuff:
      return CardStrategy::Weapon;
    case CardType::PassengerBuff:
    case CardType::PassengerAbilityBuff:
      return CardStrategy::PassengerDmg;
    case CardType::AllTowerBuff:
      return _buffs->GetStrategyId(card.inTypeIndex);
    default:
      return CardStrategy::None;
  }
}

}  // namespace Game::inline Cards
