/*
 * Registers the migration service and the migrations it runs. MigrationService asks the container
 * for all that is bound as IMigration, so a migration without a line here is never applied.
 */
#include "Scripts/GeneralServices/Migrations/MigrationInstaller.hpp"

#include "Scripts/GeneralServices/Migrations/MigrationService.hpp"
#include "Scripts/GeneralServices/Migrations/NewsStandRewardMigration.hpp"
#include "Scripts/GeneralServices/Migrations/NoAdsTicketsMigration.hpp"
#include "Scripts/GeneralServices/Migrations/PlasmaRainMigration.hpp"
#include "Scripts/GeneralServices/Migrations/ReactorMigration.hpp"
#include "Scripts/GeneralServices/Migrations/SlotMachineRewardMigration.hpp"
#include "Scripts/GeneralServices/Migrations/TowerLevelingMigration.hpp"

namespace Game::inline Migrations {

// Those of one version run in this order.
void MigrationInstaller::Install(Container& container) {
  container.Bind<MigrationService, IMigrationService>();
  // Across versions the order of these lines doesn't matter, as MigrationService sorts by
  // Version(). Its sort is stable, so only migrations of equal version depend on their place here.
  container.Bind<ReactorMigration, IMigration>();
  container.Bind<NoAdsTicketsMigration, IMigration>();
  container.Bind<PlasmaRainMigration, IMigration>();
  container.Bind<NewsStandRewardMigration, IMigration>();
  container.Bind<SlotMachineRewardMigration, IMigration>();
  container.Bind<TowerLevelingMigration, IMigration>();
}

}  // namespace Game::inline Migrations
