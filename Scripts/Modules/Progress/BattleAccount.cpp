/*
 * Keeps a battle that starts over from paying twice. Open copies what the saved stage has already
 * paid into _before; the questions about what is owed use up that copy, while the notes add to the
 * saved record. Loot waits in _onRoad between Drop and PickUp, and Close moves the rest to the
 * saved LootOnRoad, which Initialize pays out.
 */
#include "Scripts/Modules/Progress/BattleAccount.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Progress {
namespace {

// Uses up what was paid and returns the rest: with 30 paid, an amount of 50 gives 20 and leaves 0,
// so the next amount is owed in full.
template <class T>
T TakeFrom(T& paid, T amount) {
  const T taken = std::min(paid, amount);
  paid -= taken;
  return amount - taken;
}

}  // namespace

void BattleAccount::Initialize() {
  BattleModel& battle = _battle->Model();
  if (battle.LootOnRoad.empty()) return;
  for (auto& [type, amount] : battle.LootOnRoad)
    _wallet->SetAmount(type, SaturatingSum(_wallet->GetAmount(type), amount));
  battle.LootOnRoad.clear();
  _battle->SaveData();
}

void BattleAccount::Open(int stage) {
  // Stage() still names the former battle here. Close has to come before the new number is
  // written, because it resets the whole record.
  if (stage != Stage()) Close();
  Paid().Stage = stage;
  _before = Paid();
  _inBar = 0;
}

void BattleAccount::Close() {
  for (auto& [type, amount] : _onRoad)
    if (amount > 0) _battle->Model().LootOnRoad[type] += amount;
  _onRoad.clear();
  Paid() = {};
}

// ---- what is owed

int64_t BattleAccount::Owed(CurrencyType type, int64_t amount) {
  int64_t* paid = _before.Currencies.Find(type);
  return paid ? TakeFrom(*paid, amount) : amount;
}

float BattleAccount::OwedExperience(float amount) { return TakeFrom(_before.Experience, amount); }

bool BattleAccount::IsChestOwed() { return TakeFrom(_before.Chests, 1) > 0; }

bool BattleAccount::IsHeartOwed() { return TakeFrom(_before.Hearts, 1) > 0; }

bool BattleAccount::IsPrizeOwed(int row) {
  int* paid = _before.Prizes.Find(row);
  return !paid || TakeFrom(*paid, 1) > 0;
}

// ---- what the player gets

void BattleAccount::Note(CurrencyType type, int64_t amount) {
  Paid().Currencies[type] += amount;
  _battle->SaveData();
}

void BattleAccount::NoteChest() {
  ++Paid().Chests;
  _battle->SaveData();
}

void BattleAccount::NoteHeart() {
  ++Paid().Hearts;
  _battle->SaveData();
}

void BattleAccount::NotePrize(int row) {
  ++Paid().Prizes[row];
  _battle->SaveData();
}

void BattleAccount::PickUp(CurrencyType type, int64_t amount, int stage) {
  if (stage == Stage()) {
    _onRoad[type] -= amount;
    return Note(type, amount);
  }
  // The loot's battle is over, so it is taken off the saved leftovers; otherwise Initialize would
  // pay it again.
  OrderedMap<CurrencyType, int64_t>& left = _battle->Model().LootOnRoad;
  if (int64_t* lying = left.Find(type); lying && (*lying -= amount) <= 0) left.erase(type);
  _battle->SaveData();
}

void BattleAccount::FillBar(float experience, int stage) {
  if (stage == Stage()) _inBar += experience;
}

void BattleAccount::NoteLevel() { Paid().Experience += std::exchange(_inBar, 0); }

}  // namespace Game::inline Progress
