/*
 * Declares the service that turns killed drops into explosions, chests and rewards. It holds two
 * pieces of state: a switch that decides whether kills give anything, and a count of the gifts
 * still under way, which IsGiving reports.
 */
#pragma once
#include "Features/Cards/AttackMult/IAttackMultService.hpp"
#include "Features/Cards/EnemyDrops/EnemyDrop.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropBlowService.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Experience/IEnemyDropCurrency.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Cards {

class EnemyDropService final : public IEnemyDropService {
 public:
  void OnDropKilled(EnemyDrop& drop) override;
  bool IsGiving() const override { return _onTheWay > 0; }
  void SetEnabled(bool state) override { _isEnabled = state; }
  void OnDropChosen(BaseEnemy& target) override;

 private:
  // Places and rewards are copies: carrier and sign may be gone after a wait.
  Task<> OpenChest(Ref<EnemyDrop> sign, int rarity, Vec3 place);
  // Row and isHealing are read from the sign before the task starts, so that nothing has to be
  // asked of it after the wait.
  Task<> GiveReward(Ref<EnemyDrop> sign, RewardData reward, int row, Vec3 place, bool isHealing);
  bool IsIncomeBlocked() const;

  // May be empty, so OnDropChosen tests it before it shows the banner.
  InjectIfBound<IAttackMultService> _attackMultService;
  InGame<ICardsRuntimeShowFlow> _cardsRuntimeShowFlow;
  Inject<EnemyDropBlowService> _blowService;
  Inject<IVibrationService> _vibrationService;
  InGame<IPlayerDeathPendingService> _playerDeathPendingService;
  InGame<IGlobalRewardsService> _globalRewardsService;
  Inject<BattleAccount> _battleAccount;
  Inject<IEnemyDropCurrency> _enemyDropCurrency;
  // Off at first: until SetEnabled(true), OnDropKilled returns without giving anything.
  bool _isEnabled = false;
  // Changed only through OnTheWay, which pairs each step up with one down. Several gifts can
  // overlap, so a flag wouldn't do.
  int _onTheWay = 0;
};

}  // namespace Game::inline Cards
