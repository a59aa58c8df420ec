#pragma once
#include "Features/AbTest/IAbTestService.hpp"
#include "Features/Cards/EnemyDrops/EnemyDrop.hpp"
#include "Features/Cards/EnemyDrops/IEnemyDropService.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/BattleAccount.hpp"

namespace Game::inline Cards {

// Gives a new raider what he carries.
class EnemyDropFactory final {
 public:
  // Something that can't be given is logged, and he carries nothing.
  void TryCreateDrop(BaseEnemy& carrier, const EnemyAimRuntimeData& data);

 private:
  struct Content {
    RewardData reward;
    int row = -1;  // of the table, when it is to be accounted
    std::string_view icon;
  };
  std::optional<Content> BuildReward(int index) const;
  std::string_view IconOf(const RewardData& cell) const;  // of one cell of the row

  const std::shared_ptr<EnemyDrop::Signs> _signs = std::make_shared<EnemyDrop::Signs>();
  Inject<IConfigService> _configs;
  Inject<IIconService> _icons;
  Inject<IEnemyDropService> _drops;
  Inject<IAbTestService> _abTestService;
  Inject<BattleAccount> _battleAccount;
};

}  // namespace Game::inline Cards
