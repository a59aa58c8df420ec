#pragma once
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"

namespace Game::inline Progress {

// The account of the stage's battle. One that was interrupted begins anew with all its raiders, so whoever
// pays for a fallen one asks first how much of it is still owed, and notes what the player gets:
//
//   int64_t coins = _account->Owed(CurrencyType::SoftCurrency, gold);
//   if (coins > 0) GiveCoins(coins), _account->Note(CurrencyType::SoftCurrency, coins);
class BattleAccount final : public IInitializable {
 public:
  // After a start of the program: gives the player the loot that his train had won and not picked up.
  void Initialize() override;
  // A stage begins. Only one that is continued remembers what it has paid.
  void Open(int stage);
  // It is over, or the run is. What lies on the road is still the player's.
  void Close();
  // Whose battle it is. What reaches the player later is noted with the stage that has dropped it.
  int Stage() const { return _battle->Model().BattlePayments.Stage; }

  // ---- what is still owed of a payment. Each is asked for once
  int64_t Owed(CurrencyType type, int64_t amount);
  float OwedExperience(float amount);
  bool IsChestOwed();
  bool IsHeartOwed();  // what a raider's gift of health does beyond healing
  bool IsPrizeOwed(int row);

  // ---- what the player gets, saved in the frame of the grant
  void Note(CurrencyType type, int64_t amount);
  void NoteChest();
  void NoteHeart();
  void NotePrize(int row);

  // Loot lies on the road before it is granted.
  void Drop(CurrencyType type, int64_t amount) { _onRoad[type] += amount; }
  void PickUp(CurrencyType type, int64_t amount, int stage);

  // Experience has reached its bar, which isn't saved. It counts with the level that it leads to, and who
  // notes that level saves both.
  void FillBar(float experience, int stage);
  void NoteLevel();

 private:
  BattlePayments& Paid() { return _battle->Model().BattlePayments; }

  BattlePayments _before;  // the interruption, and not yet asked for again
  OrderedMap<CurrencyType, int64_t> _onRoad;
  float _inBar = 0;
  Inject<IBattleProgress> _battle;
  Inject<ICurrencyProgress> _wallet;
};

}  // namespace Game::inline Progress
