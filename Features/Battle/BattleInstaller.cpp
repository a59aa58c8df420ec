/*
 * Registers in the game scene's container the services that battles share. Where a second type is
 * given, the service is also offered under that interface, which is how stages ask for the boss
 * factory.
 */
#include "Features/Battle/BattleInstaller.hpp"

#include "Features/Aim/TapAimService.hpp"
#include "Features/Battle/SortingOrdersObserver.hpp"
#include "Features/BoosterButton/EnergyGenerationService.hpp"
#include "Features/Bosses/BossFactory.hpp"
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"

namespace Game::inline Battle {

void BattleInstaller::InstallGameScene(Container& container) {
  container.Bind<TapAimService>();
  container.Bind<EnemyLootDropper>();
  container.Bind<EnemyTowerFactory, IEnemyTowerFactory>();
  container.Bind<BossConfigService, IBossConfigService>();
  container.Bind<BossBalanceService, IBossBalanceService>();
  container.Bind<BossFactory, IBossFactory>();
  container.Bind<EnergyGenerationService>();
  container.Bind<EnemiesDamageNumbersService>();
  // Stages inject this one by its own class; the second type lets it be found as an
  // IInitializable.
  container.Bind<SortingOrdersObserver, IInitializable>();
}

}  // namespace Game::inline Battle
