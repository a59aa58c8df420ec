/*
 * Keeps the passengers a player owns in the saved progress, each with a level, cards and a new
 * mark, and sells level ups for cards and soft currency. A change of ownership, level or cards is
 * saved first and then announced through OnCollectionChanged; clearing a new mark is saved without
 * an event. Two smaller services work around this store: one unlocks a special passenger when it
 * is first created in a run, the other answers changes by writing upgrade states into the
 * passenger holder. Levels are indexes that start at 0, and a passenger that isn't owned reads as
 * level 0 with no cards.
 */
#include "Features/Passengers/Collection/PassengerCollection.hpp"

#include "Features/Passengers/PassengerConfigData.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game::inline Passengers {
namespace {

constexpr int HighestSavedLevel = 100'000;  // the prices of a damaged save's level must not overflow

}  // namespace

// ---- PassengerCollectionService

int PassengerCollectionService::GetLevel(PassengerType type) const {
  // The bounds are applied on reading, since SetLevel stores what it is given: a saved -3 reads as
  // 0 and 2,000,000 as 100,000.
  return IsUnlocked(type) ? std::clamp(Find(type)->Level, 0, HighestSavedLevel) : 0;
}

int PassengerCollectionService::GetCards(PassengerType type) const {
  return IsUnlocked(type) ? std::max(Find(type)->Cards, 0) : 0;
}

std::vector<PassengerType> PassengerCollectionService::GetUnlockedTypes() const {
  std::vector<PassengerType> types;
  for (auto& [type, entry] : _progress->Model().Passengers) types.push_back(type);
  return types;
}

void PassengerCollectionService::Unlock(PassengerType type) {
  // Without this return the assignment below would replace the level and cards of an owned
  // passenger.
  if (IsUnlocked(type)) return;
  _progress->Model().Passengers[type] = {.IsNew = true};
  SaveAndNotify();
}

void PassengerCollectionService::AddCards(PassengerType type, int count) {
  if (!IsUnlocked(type)) return;
  // GetCards counts a negative saved number as 0, so -5 plus 3 cards gives 3 and not -2.
  Find(type)->Cards = GetCards(type) + count;
  SaveAndNotify();
}

void PassengerCollectionService::SetLevel(PassengerType type, int level) {
  // Find returns null for a passenger that isn't owned, so the entry has to exist before the level
  // is written. In that case listeners are told twice, the first time before the new level is set.
  Unlock(type);
  Find(type)->Level = level;
  SaveAndNotify();
}

void PassengerCollectionService::ResetCollection() {
  _progress->Model().Passengers.clear();
  SaveAndNotify();
}

void PassengerCollectionService::MarkPassengerAsSeen(PassengerType type) {
  if (IsUnlocked(type) && std::exchange(Find(type)->IsNew, false)) _progress->SaveData();
}

void PassengerCollectionService::MarkNewPassengersAsSeen() {
  bool hadNew = false;
  // The right side of |= always runs, so marks after the first one are cleared too; || would stop
  // there.
  for (auto& [type, entry] : _progress->Model().Passengers) hadNew |= std::exchange(entry.IsNew, false);
  if (hadNew) _progress->SaveData();
}

bool PassengerCollectionService::HasEnoughCards(PassengerType type) const {
  return GetCards(type) >= _balance->GetCardsToUpgrade(type, GetLevel(type));
}

bool PassengerCollectionService::HasEnoughCurrency(PassengerType type) const {
  return Coins().HasEnoughCurrency(_balance->GetCoinsToUpgrade(type, GetLevel(type)));
}

int PassengerCollectionService::GetRequiredTowerLevel(PassengerType type) const {
  return _balance->GetTowerLevelToUpgrade(type, GetLevel(type));
}

// A level that changes nothing may lead to better ones, so it is compared with the last of all.
bool PassengerCollectionService::IsMaxLevel(PassengerType type, int levelIndex) const {
  // A kind that the holder doesn't list as special counts as being at its highest level, which
  // makes CanUpgrade and PlanMaxUpgrade refuse it.
  const auto passenger = _passengerHolder->GetSpecial(type);
  return !passenger ||
         !passenger->ConfigData->GainsBetween(_balance->GetUpgradeState(type, levelIndex),
                                              _balance->GetUpgradeState(type, HighestSavedLevel));
}

bool PassengerCollectionService::CanUpgrade(PassengerType type) const {
  return IsUnlocked(type) && !IsMaxLevel(type) && HasEnoughTowerLevel(type) && HasEnoughCards(type) &&
         HasEnoughCurrency(type);
}

bool PassengerCollectionService::TryUpgrade(PassengerType type) {
  if (!CanUpgrade(type)) return false;
  const int level = GetLevel(type);
  Buy(type, {1, _balance->GetCardsToUpgrade(type, level), _balance->GetCoinsToUpgrade(type, level)});
  return true;
}

int PassengerCollectionService::TryUpgradeMax(PassengerType type) {
  const Purchase purchase = PlanMaxUpgrade(type);
  if (purchase.levels > 0) Buy(type, purchase);
  return purchase.levels;
}

// The shown price and the purchase share this walk, so they can't differ.
PassengerCollectionService::Purchase PassengerCollectionService::PlanMaxUpgrade(PassengerType type) const {
  Purchase sum;
  if (!IsUnlocked(type)) return sum;
  // With 10 cards and 500 coins, and steps that cost 4 and 200, 6 and 250, then 8 and 300, the
  // walk takes two levels for 10 cards and 450 coins. The third step fails because no cards are
  // left.
  for (int level = GetLevel(type); !IsMaxLevel(type, level); ++level) {
    const int cards = _balance->GetCardsToUpgrade(type, level);
    const int64_t coins = _balance->GetCoinsToUpgrade(type, level);
    // A level without any price ends the walk, so it can't run on through unpriced levels.
    const bool isFree = cards < 1 && coins < 1;
    if (isFree || TowerLevel() < _balance->GetTowerLevelToUpgrade(type, level) ||
        GetCards(type) - sum.cards < cards || Coins().Amount() - sum.coins < coins)
      break;
    sum = {sum.levels + 1, sum.cards + cards, sum.coins + coins};
  }
  return sum;
}

// The wallet's listeners see the new level already.
void PassengerCollectionService::Buy(PassengerType type, const Purchase& purchase) {
  *Find(type) = {GetLevel(type) + purchase.levels, GetCards(type) - purchase.cards, IsNew(type)};
  _progress->SaveData();
  Coins().Spend(purchase.coins);
  // Comes last, so listeners of the collection see the new level and the coins after payment.
  OnCollectionChanged();
}

void PassengerCollectionService::SaveAndNotify() {
  _progress->SaveData();
  OnCollectionChanged();
}

// ---- PassengerDiscoveryService

void PassengerDiscoveryService::Initialize() {
  _boarding = _passengerService->OnNewPassengerCreated.Connect(this, &PassengerDiscoveryService::TryDiscover);
}

bool PassengerDiscoveryService::TryDiscover(const PassengerConfig& config) {
  // A sandbox level discovers nothing. Where there is no level context at all, discovery goes on.
  if (InGame<ILevelContext> level; level && level->IsSandbox) return false;
  const PassengerType type = config.ConfigData->passengerType;
  if (!_passengerHolder->GetSpecial(type) || _collection->IsUnlocked(type)) return false;
  // Unlock raises OnCollectionChanged, so its listeners have run before the discovery is
  // announced.
  _collection->Unlock(type);
  OnPassengerDiscovered(config);
  return true;
}

// ---- PassengerLevelSyncService

void PassengerLevelSyncService::Initialize() {
  _changes += _collection->OnCollectionChanged.Connect(this, &PassengerLevelSyncService::SyncAll);
  _changes += _passengerHolder->OnPassengersReset.Connect(this, &PassengerLevelSyncService::SyncAll);
  // The events above tell only of later changes, so the saved levels need this first pass.
  SyncAll();
}

void PassengerLevelSyncService::SyncAll() {
  // Passengers that aren't owned are written as well, with the state of level 0.
  for (const auto& special : _passengerHolder->GetAllSpecials()) {
    const PassengerType type = special->ConfigData->passengerType;
    _passengerHolder->UpdatePassengerUpgrade(type,
                                             _balance->GetUpgradeState(type, _collection->GetLevel(type)));
  }
}

}  // namespace Game::inline Passengers
