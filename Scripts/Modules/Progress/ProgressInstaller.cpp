/*
 * Tells the container which save services and records exist and under which types they can be
 * asked for. The records are bound as IPersistent besides their own type, because LocalSaveService
 * gathers them with All<IPersistent> when it is constructed. Other code, such as
 * GeneralProgressService, injects a record by its own type instead.
 */
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"

#include "Scripts/Modules/Progress/BattleAccount.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"
#include "Scripts/Modules/Progress/GeneralProgressService.hpp"
#include "Scripts/Modules/Progress/LocalSaveService.hpp"
#include "Scripts/Modules/Progress/PassengerUpgradeModel.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"
#include "Scripts/Modules/Progress/TutorialModel.hpp"

namespace Game::inline Progress {

void ProgressInstaller::Install(Container& container) {
  container.Bind<LocalSaveService, ILocalSaveService>();
  // Bound under its own class, which is how LocalSaveService injects it.
  container.Bind<ProgressTransactionService>();
  container.Bind<GeneralProgressService, IGeneralProgressService>();
  container.Bind<BattleAccount, IInitializable>();

  // A new record needs a line here, or LocalSaveService has no entry for it and Find throws for
  // its type. Its ProgressBase must also be instantiated in Models.cpp, where Write and Read are
  // defined.
  container.Bind<IBattleProgress, IPersistent>();
  container.Bind<IPlayerStuffProgress, IPersistent>();
  container.Bind<ICurrencyProgress, IPersistent>();
  container.Bind<IBuffsProgress, IPersistent>();
  container.Bind<IBlocksProgress, IPersistent>();
  container.Bind<ITutorialProgress, IPersistent>();
  container.Bind<ICommonProgress, IPersistent>();
  container.Bind<ITowerProgress, IPersistent>();
  container.Bind<IPassengerUpgradeProgress, IPersistent>();
  container.Bind<IShopProgress, IPersistent>();
}

}  // namespace Game::inline Progress
