/*
 * Runs the reactor's collection and economy: levels, cards, slots, weighted draws, summons and the
 * attention dot. A summon starts in the craft service, which checks and takes the payment, asks
 * the roll service for one booster at a time and hands the counted cards to the collection.
 * Collection, roll and craft share one ReactorData in the common progress. Helpers change it
 * without saving, and the public method around them saves once and then raises OnChanged, which
 * the notification service passes on.
 */
#include "Features/Reactor/ReactorServices.hpp"

#include <algorithm>

#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Infrastructure/CycledLevels.hpp"
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Features/Reactor/ReactorAbTest.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Reactor {

// ---- the table

ReactorLevelData ReactorBalanceService::GetLevelData(int level) const {
  auto add = [](ReactorLevelData& sum, const ReactorLevelData& step, int times) {
    // Multiplied in 64 bits and clamped, since many repeats of a row can leave the int range. A
    // sum of 20 and 5 repeats of a row with 10 cards make 70.
    sum.cards = int(std::clamp<int64_t>(sum.cards + int64_t(step.cards) * times, INT32_MIN, INT32_MAX));
    for (auto& [type, percent] : step.damagePercents) sum.damagePercents[type] += percent * float(times);
  };
  return CycledLevelRow(Table().levels, Table().cycleRows, level, add).value_or(ReactorLevelData());
}

// A type missing from the table weighs 0, which keeps it out of the craft service's pool.
int ReactorBalanceService::GetDropWeight(BoosterType type) const {
  const int* weight = Table().dropWeights.Find(type);
  return weight ? *weight : 0;
}

// ---- the collection

void ReactorCollectionService::Initialize() {
  _onMilestone =
      _towerLevelingService->OnMilestoneReached.Connect([this](const TowerMilestoneReward& reward) {
        if (reward.IsBooster()) Sync();
      });
}

// Needs at least two unlocked boosters, the same bound from which Equipped uses the stored slots.
bool ReactorCollectionService::IsReactorUnlocked() const {
  return ReactorAbTest::IsReactorEnabled(*_abTestService) && Unlocked().size() > 1;
}

// Gives each unlocked booster a record, without which cards and marks for it are ignored. Default
// boosters start as already seen. A repeated call finds nothing to add and saves nothing.
void ReactorCollectionService::Sync() {
  std::vector<BoosterType> unlocked = Unlocked(),
                           defaults = _configs->Get<BoosterBalanceConfig>().GetDefaultBoosters();
  bool changed = false;
  for (BoosterType type : unlocked) {
    if (Find(type)) continue;
    Data().Abilities[type].IsNew = !Contains(defaults, type);
    changed = true;
  }
  if (!Data().EquippedInitialized && !unlocked.empty()) {
    // Called for its side effect of filling the slots. It waits for the first unlocked booster, or
    // the slots would be fixed as empty.
    Slots();
    changed = true;
  }
  if (changed) SaveAndNotify();
}

void ReactorCollectionService::Reset() {
  Data() = {};
  SaveAndNotify();
}

void ReactorCollectionService::SaveAndNotify() {
  _commonProgress->SaveData();
  OnChanged();
}

bool ReactorCollectionService::HasNew() const {
  return std::ranges::any_of(Unlocked(), [this](BoosterType type) { return IsNew(type); });
}

// Tells whether the mark was set, so that callers save only after a real change.
bool ReactorCollectionService::ClearNew(BoosterType type) {
  return Find(type) && std::exchange(Find(type)->IsNew, false);
}

void ReactorCollectionService::MarkAsSeen(BoosterType type) {
  if (ClearNew(type)) SaveAndNotify();
}

void ReactorCollectionService::MarkAllAsSeen() {
  bool changed = false;
  // The |= calls ClearNew for each type. A short-circuiting || would stop clearing after the first
  // hit.
  for (BoosterType type : Unlocked()) changed |= ClearNew(type);
  if (changed) SaveAndNotify();
}

// ---- its levels

void ReactorCollectionService::AddCards(const ReactorCards& cards) {
  bool changed = false;
  for (auto& [type, count] : cards) {
    if (count <= 0 || !Find(type)) continue;
    Find(type)->Cards += count;
    changed = true;
  }
  if (changed) SaveAndNotify();
}

bool ReactorCollectionService::CanUpgrade(BoosterType type) const {
  int needed = GetCardsToUpgrade(type);
  // A cost of 0 or less means no upgrade. Without this check the loop in UpgradeAll would never
  // end on such a level.
  return needed > 0 && GetCards(type) >= needed;
}

bool ReactorCollectionService::HasAnyUpgrade() const {
  return std::ranges::any_of(Unlocked(), [this](BoosterType type) { return CanUpgrade(type); });
}

bool ReactorCollectionService::UpgradeOnce(BoosterType type) {
  if (!CanUpgrade(type)) return false;
  // Paid before the level rises, because the cost is looked up by the current level. With 13 cards
  // and a cost of 10, 3 cards stay.
  Find(type)->Cards -= GetCardsToUpgrade(type);
  ++Find(type)->Level;
  return true;
}

bool ReactorCollectionService::TryUpgrade(BoosterType type) {
  if (!UpgradeOnce(type)) return false;
  SaveAndNotify();
  return true;
}

// Lifts each booster as far as its cards reach: 25 cards against costs of 10 and then 12 give two
// levels and leave 3 cards. The booster is still listed once, and there is one save for them all.
std::vector<BoosterType> ReactorCollectionService::UpgradeAll() {
  std::vector<BoosterType> risen;
  for (BoosterType type : Unlocked())
    while (UpgradeOnce(type))
      if (!Contains(risen, type)) risen.push_back(type);
  if (!risen.empty()) SaveAndNotify();
  return risen;
}

// ---- its slots

// The stored ones, made whole first. Whoever changes them saves.
std::vector<BoosterType>& ReactorCollectionService::Slots() {
  ReactorData& data = Data();
  if (!std::exchange(data.EquippedInitialized, true)) {
    data.Equipped = Unlocked();
    // Only the first unlocked booster starts out equipped, or none if the list is empty. The
    // resize below adds the free slots.
    data.Equipped.resize(1, BoosterType::none);
  }
  data.Equipped.resize(ReactorData::SlotCount, BoosterType::none);
  return data.Equipped;
}

std::vector<BoosterType> ReactorCollectionService::Equipped() {
  std::vector<BoosterType> unlocked = Unlocked();
  // With one booster or none the stored slots are left alone, and the answer is that booster
  // followed by free slots.
  if (unlocked.size() > 1) return Slots();
  unlocked.resize(ReactorData::SlotCount, BoosterType::none);
  return unlocked;
}

bool ReactorCollectionService::IsEquipped(BoosterType type) {
  return type != BoosterType::none && Contains(Equipped(), type);
}

bool ReactorCollectionService::HasFreeSlot() { return Contains(Equipped(), BoosterType::none); }

bool ReactorCollectionService::CanEquipAny() {
  // A free slot is not enough: some unlocked booster must still be outside the slots.
  return IsReactorUnlocked() && HasFreeSlot() &&
         !std::ranges::all_of(Unlocked(), [this](BoosterType type) { return IsEquipped(type); });
}

std::optional<int> ReactorCollectionService::TryEquipToFreeSlot(BoosterType type) {
  if (!IsEquippable(type) || IsEquipped(type) || !HasFreeSlot()) return std::nullopt;
  // The search can't miss. IsEquippable implies two unlocked boosters, so HasFreeSlot has just
  // looked at these same slots.
  int index = int(std::ranges::find(Slots(), BoosterType::none) - Slots().begin());
  Swap(type, index);
  return index;
}

void ReactorCollectionService::Swap(BoosterType type, int slotIndex) {
  // The cast turns a negative index into a huge one, so a single comparison rejects both ends.
  if (size_t(slotIndex) >= ReactorData::SlotCount || !IsEquippable(type)) return;
  std::vector<BoosterType>& slots = Slots();
  BoosterType replaced = slots[size_t(slotIndex)];
  if (replaced == type) return;
  // If the booster already sits in another slot, that slot receives the replaced one, so the two
  // trade places and no booster appears twice. This has to come before the write below, which it
  // would otherwise undo.
  std::ranges::replace(slots, type, replaced);
  slots[size_t(slotIndex)] = type;
  SaveAndNotify();
}

void ReactorCollectionService::Unequip(BoosterType type) {
  if (!IsReactorUnlocked() || !IsEquipped(type)) return;
  std::ranges::replace(Slots(), type, BoosterType::none);
  SaveAndNotify();
}

// ---- summons

BoosterType ReactorDropRollService::Roll(const std::vector<BoosterType>& pool) {
  if (pool.empty()) return BoosterType::none;
  OrderedMap<BoosterType, int>& history = _commonProgress->Model().ReactorData.CraftCounts;
  auto drawn = [&](BoosterType type) { return history.contains(type) ? float(history.at(type)) : 0; };
  float allWeights = 0, allDrawn = 0;
  for (BoosterType type : pool) allWeights += float(_balance->GetDropWeight(type)), allDrawn += drawn(type);

  // Stands when the weights add up to nothing, or when float rounding lets the walk below run past
  // the last one.
  BoosterType pick = World::Current().Dice().Pick(pool);  // unless the weights say otherwise
  std::vector<float> weights;
  float sum = 0;
  // Weights are turned into percent before the history corrects them: 30 and 10 become 75 and 25.
  if (allWeights > 0)
    for (BoosterType type : pool)
      sum += weights.emplace_back(
          GameplayTools::BalanceWeightByHistory(100 * float(_balance->GetDropWeight(type)) / allWeights,
                                                drawn(type), allDrawn, _balance->GetProbabilityK()));
  if (sum > 0) {
    float left = GetRandom(0.0f, sum);
    // Takes each weight off until the rest drops below zero. For weights 50, 30 and 20 a roll of
    // 60 leaves 10 and then -20, so the second is hit. The strict comparison keeps a weight of 0
    // from being hit by a roll of 0.
    auto hit = std::ranges::find_if(weights, [&](float weight) { return (left -= weight) < 0; });
    if (hit != weights.end()) pick = pool[size_t(hit - weights.begin())];
  }
  // Counted at once, so the next roll of the same summon already sees it. The caller's save stores
  // it.
  ++history[pick];
  return pick;
}

// A clock that was set back gives no summons, but the day after it counts as new.
int ReactorCraftService::FreeSummonsLeft() {
  ReactorData& data = _commonProgress->Model().ReactorData;
  if (int64_t today = _calendar->UtcToday();
      data.FreeSummonsUsed > 0 && today != data.FreeSummonDayUtcTicks) {
    // Two summons used on day 10 and a clock set to day 8 give a stored day of 8 with both still
    // used. On day 9 the count drops to 0.
    if (data.FreeSummonDayUtcTicks > today)
      data.FreeSummonDayUtcTicks = today;
    else
      data.FreeSummonsUsed = 0;
    _commonProgress->SaveData();
  }
  // The inner max ignores a negative stored count. The outer one covers a daily limit below what
  // was used, such as 3 against 5.
  return std::max(0, FreeSummonsPerDay() - std::max(0, data.FreeSummonsUsed));
}

std::vector<BoosterType> ReactorCraftService::Pool() const {
  std::vector<BoosterType> pool = _collection->Unlocked();
  std::erase_if(pool, [this](BoosterType type) { return _balance->GetDropWeight(type) <= 0; });
  return pool;
}

bool ReactorCraftService::CanCraft(const ReactorSummonOption& option) const {
  return (TakesGems(option) ? _gems->HasEnoughCurrency(option.gemsPrice) : TokensCover(option)) &&
         HasCardsFor(option);
}

ReactorCards ReactorCraftService::Craft(const ReactorSummonOption& option) {
  if (!CanCraft(option)) return {};
  // CanCraft made the same choice of currency, so the balance it checked is the one spent here.
  if (TakesGems(option))
    _gems->Spend(option.gemsPrice);
  else
    _tokens->Spend(option.price);
  return Draw(option.count);
}

ReactorCards ReactorCraftService::CraftFree() {
  if (!CanCraftFree()) return {};
  ReactorData& data = _commonProgress->Model().ReactorData;
  // Written before Draw, whose cards are saved through the collection together with this count.
  // CanCraftFree has already moved the count on to today.
  data.FreeSummonDayUtcTicks = _calendar->UtcToday();
  data.FreeSummonsUsed = std::max(0, data.FreeSummonsUsed) + 1;
  return Draw(_balance->SummonX1().count);
}

ReactorCards ReactorCraftService::Draw(int count) {
  _collection->Sync();  // or the cards of a booster that was unlocked meanwhile would be dropped
  std::vector<BoosterType> pool = Pool();
  ReactorCards cards;
  for (int i = 0; i < count; ++i) ++cards[_dropRoll->Roll(pool)];
  _collection->AddCards(cards);
  return cards;
}

// ---- the dot

void ReactorNotificationService::Initialize() {
  for (Event<>* change :
       {&_collection->OnChanged, &_tokens->OnAmountUpdated, &_towerLevelingService->OnTowerLevelingUpgraded})
    _changes += change->Connect([this] { OnChanged(); });
}

// Gems don't light the dot: a summon counts here only if tokens cover it.
bool ReactorNotificationService::HasAttention() {
  return _collection->IsReactorUnlocked() &&
         (_collection->HasAnyUpgrade() || _craftService->CanCraftForTokens(_balance->SummonX1()) ||
          _collection->CanEquipAny() || _collection->HasNew());
}

}  // namespace Game::inline Reactor
