/*
 * Registers the services of the train in two groups: one for what the player owns between runs,
 * one for the game scene. The scene's services build on the first group, as TowerBuilderService
 * asks for IBlockConfigService, so its container must be able to reach those bindings too.
 */
#include "Features/PlayerTower/TowerInstaller.hpp"

#include "Features/BlockSelection/BlockConfigService.hpp"
#include "Features/BlockSelection/BlockProbabilityHandler.hpp"
#include "Features/HeroSkins/HeroSkinService.hpp"
#include "Features/HeroSkins/SkinRewardResultController.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerTower/PlayerOnTowerService.hpp"
#include "Features/PlayerTower/Templates/BlocksViewFactory.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingService.hpp"
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"
#include "Features/PlayerTower/TowerPersistentDataService.hpp"
#include "Features/PlayerTower/TowerViewService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"

namespace Game::inline PlayerTower {

void TowerInstaller::Install(Container& container) {
  // Also bound as IInitializable, which none of the other services here are.
  container.Bind<BlockConfigService, IBlockConfigService, IInitializable>();
  container.Bind<HeroSkinService, IHeroSkinService>();
  container.Bind<SkinRewardResultController>();
  container.Bind<TowerLevelingService, ITowerLevelingService>();
  // Bound by its class, as it has no interface; it draws on the leveling and skin services bound
  // above.
  container.Bind<TowerGlobalStatsHolder>();
  container.Bind<TowerLevelingStatsApplier>();
}

void TowerInstaller::InstallGameScene(Container& container) {
  container.Bind<TowerPersistentDataService, ITowerPersistentDataService>();
  container.Bind<TowerViewService, ITowerViewService>();
  container.Bind<BlocksViewFactory, IBlocksViewFactory>();
  // TowerBuilderService asks for this class itself and not for an interface, so it is bound by its
  // own name.
  container.Bind<TowerHealthService>();
  container.Bind<TowerBuilderService>();
  container.Bind<PlayerOnTowerService, IPlayerOnTowerService>();

  // They remember what was drawn until the scene is loaded anew.
  container.Bind<BlockProbabilityService>();
  // Premium draws have services of their own, so their memory is apart from that of the ordinary
  // ones.
  container.Bind<PremiumBlockProbabilityService>();
  container.Bind<BlockSlotLayoutProbabilityService>();
  container.Bind<PremiumBlockSlotLayoutProbabilityService>();
  container.Bind<BlockProbabilityHandler>();
}

}  // namespace Game::inline PlayerTower
