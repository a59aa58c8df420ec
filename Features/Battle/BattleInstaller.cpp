#include "Features/Battle/BattleInstaller.hpp"

#include "Features/Aim/TapAimService.hpp"
#include "Features/Battle/SortingOrdersObserver.hpp"
#include "Features/BoosterButton/EnergyGenerationService.hpp"
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Infrastructure/DamageNumbers/EnemiesDamageNumbersService.hpp"

namespace Game::inline Battle {

void BattleInstaller::InstallGameScene(Container& container) {
  container.Bind<TapAimService>();
  container.Bind<EnemyLootDropper>();
  container.Bind<EnergyGenerationService>();
  container.Bind<EnemiesDamageNumbersService>();
  container.Bind<SortingOrdersObserver, IInitializable>();
}

}  // namespace Game::inline Battle
