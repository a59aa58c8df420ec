#pragma once
#include "Features/EnemyLoot/EnemyLootView.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/LevelRunRewardsService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline EnemyLoot {

// Scatters the loot of the dead on the road. The train collects it by running over it, and what is left at
// the end of the level comes by itself.
class EnemyLootDropper final {
 public:
  // Below the target, from its place. Weapon parts belong to the player at once; their pieces only show it.
  void Drop(SceneObject& target, CurrencyType type, int amount);
  void CollectRemainingLoot();

 private:
  void DropWeaponParts(SceneObject& target, int amount);
  void Grant(CurrencyType type, int amount, int stage, const RewardFlightData& flight);
  void Scatter(EnemyLootView& piece, Vec2 from) const;

  InGame<ILevelContext> _levelContext;
  InGame<IGlobalRewardsService> _globalRewardsService;
  Inject<BattleAccount> _battleAccount;
  Inject<IPlayerWeaponGiveOutService> _playerWeaponGiveOutService;
  Inject<IPlayerWeaponService> _playerWeaponService;
  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  InGame<LevelRunRewardsService> _levelRunRewardsService;
  Inject<IIconService> _iconService;
  Inject<IAudioService> _audioService;
  std::vector<Ref<EnemyLootView>> _uncollectedLoot;
};

}  // namespace Game::inline EnemyLoot
