/*
 * Binds the services that don't depend on a game scene being there. General groups come first:
 * views, world, progress, general services and backend; the features follow, and the main state
 * machine closes the list. Many features appear here with Install and again in GameSceneInstaller
 * with InstallGameScene, so the method in which a service is bound decides whether it ends with
 * the scene.
 */
#include "Features/Global/Entry/ProjectInstaller.hpp"

#include "Features/BoosterButton/BoostersInstaller.hpp"
#include "Features/Buffs/BuffsInstaller.hpp"
#include "Features/Cards/CardsInstaller.hpp"
#include "Features/Enemies/EnemiesInstaller.hpp"
#include "Features/Experience/ExperienceInstaller.hpp"
#include "Features/Gym/GymService.hpp"
#include "Features/InfoTooltip/InfoTooltipService.hpp"
#include "Features/Infrastructure/Attacks/AttackPoolService.hpp"
#include "Features/Infrastructure/IconService.hpp"
#include "Features/Infrastructure/MaterialsConfig.hpp"
#include "Features/LevelHud/LevelHudInstaller.hpp"
#include "Features/Levels/LevelsInstaller.hpp"
#include "Features/Pages/PagesInstaller.hpp"
#include "Features/Passengers/PassengersInstaller.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "Features/PlayerWeapon/PlayerWeaponInstaller.hpp"
#include "Features/Rewards/RewardsInstaller.hpp"
#include "Features/Shop/ShopInstaller.hpp"
#include "Features/Stops/Revive/ReviveInstaller.hpp"
#include "Features/Stops/Stage/StagesInstaller.hpp"
#include "Features/Tutorial/TutorialInstaller.hpp"
#include "Features/Weapons/WeaponsInstaller.hpp"
#include "MirvexExtensions/MirvexInstaller.hpp"
#include "Scripts/Features/Panels/PanelsInstaller.hpp"
#include "Scripts/GeneralServices/Ads/AdRewardListener.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"
#include "Scripts/Modules/Backend/BackendInstaller.hpp"
#include "Scripts/Modules/Debug/InGameDebugService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Scripts/Modules/ViewSystem/ViewSystemInstaller.hpp"

namespace Game::inline Global {

// Eager services are made, and the initialise hooks are called, in this order.
void ProjectInstaller::Install(Container& container) {
  ViewSystemInstaller::Install(container);
  WorldServicesInstaller::Install(container);
  ProgressInstaller::Install(container);
  GeneralServicesInstaller::Install(container);
  BackendInstaller::Install(container);
  MirvexInstaller::Install(container);
  // Bound for its initialise hook, which thus runs after those of the installers above and before
  // those of the features below.
  container.Bind<AdRewardListener, IInitializable>();
  container.Bind<IconService, IIconService>();
  container.Bind<MaterialsConfig>();
  // Code that asks for AttackConfig gets the shipped one; another set of values would be swapped
  // in here.
  container.Bind<ShippedAttackConfig, AttackConfig>();
  container.Bind<AttackPoolService, IAttackPoolService>();
  TowerInstaller::Install(container);
  PassengersInstaller::Install(container);
  PlayerWeaponInstaller::Install(container);
  LevelsInstaller::Install(container);
  WeaponsInstaller::Install(container);
  // Buffs come before cards here but after them in GameSceneInstaller, so neither list can be
  // reordered by copying the other.
  BuffsInstaller::Install(container);
  BoostersInstaller::Install(container);
  RewardsInstaller::Install(container);
  CardsInstaller::Install(container);
  EnemiesInstaller::Install(container);
  StagesInstaller::Install(container);
  // These services outlast a game scene, so they reach its objects through InGame and check for
  // null, and ExpViewController has Initialize and Unsubscribe to mark where a run begins and
  // ends.
  ExperienceInstaller::Install(container);
  LevelHudInstaller::Install(container);

  container.Bind<InfoTooltipService, IInfoTooltipService>();
  PagesInstaller::Install(container);

  PanelsInstaller::Install(container);
  ReviveInstaller::Install(container);

  ShopInstaller::Install(container);
  TutorialInstaller::Install(container);
  GymInstaller::Install(container);
  DebugInstaller::Install(container);
  // A plain Bind, unlike the eager one of GameStateMachine, so this line alone doesn't make the
  // machine.
  container.Bind<MainStateMachine>();
}

}  // namespace Game::inline Global
