/*
 * Brings a running game to its heaviest battle. StartFullestBattle begins a route with a stage of
 * its own, starts the run from the lobby, builds up the train and returns only when the scene
 * holds as many raiders as it may. FireThreeBoosters takes its activator from the running game, so
 * it belongs after that start.
 */
#pragma once
#include "Features/Battle/EnemyStageController.hpp"
#include "Features/BoosterButton/IBoosterActivator.hpp"
#include "Features/Enemies/IEnemyRuntimeRegistry.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tests/Play/BossSteps.hpp"
#include "Tests/Play/Crew.hpp"

namespace Game {

// As much as a battle can hold: a hundred raiders of all kinds, who last, against five wagons, five guns with
// all their chips and four passengers. The player stands in the lobby.
inline void StartFullestBattle(Player& player) {
  using enum EnemyBalanceType;
  // Ten groups of ten make the hundred; MiniMobAxe and MiniMobKnife stand in the list twice.
  EnemySpawnConfig raiders;
  for (EnemyBalanceType type : {MiniMobAxe, ShooterBow, MiniMobKnife, ShooterSpear, MediumMob, ShooterGun,
                                EliteBull, FlyingShooter, MiniMobAxe, MiniMobKnife})
    raiders.EnemiesGroups.push_back({.EnemyType = type, .Count = 10});
  BeginRouteWith(player, std::make_shared<EnemyStageData>(BarricadeType::None, raiders));
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the battle", [] { return RunningStage<EnemyStageController>(); });

  // The train has to outlast the wait at the end, or its fall would end the battle before the
  // scene is full.
  TrainBody().SetFullHealth(1e9f);
  for (int wagon : {4, 7, 9, 12})
    InGame<TowerBuilderService>()->CreateNewBlock(
        *InGame<ITowerHolder>()->Tower, *InGame<IBlockConfigService>()->GetBlockConfigByID(wagon), false);
  for (BlockWeaponType gun :
       {BlockWeaponType::MachineGun, BlockWeaponType::FlameThrower, BlockWeaponType::Rocket,
        BlockWeaponType::Electrogun, BlockWeaponType::PlasmaGun})
    MountWithChips(gun);
  for (PassengerType guest :
       {PassengerType::thor, PassengerType::ninja, PassengerType::wizard, PassengerType::dronePilot})
    InGame<IPassengerService>()->CreateNewPassenger(InGame<IPassengerHolder>()->GetByType(guest));

  const auto& present = player.Services().Get<IEnemyRuntimeRegistry>().AliveEnemies();
  // Raiders arrive over many frames, so the index outlives each look at the list and every
  // newcomer gets its health once. This relies on the list only growing: if a raider left it, the
  // others would move up past the index.
  size_t strengthened = 0;
  player.WaitFor("all raiders", [&] {
    for (; strengthened < present.size(); ++strengthened) present[strengthened]->SetFullHealth(1e7f);
    return present.size() == BaseEnemyStageController::MAX_ENEMIES_ON_SCENE;
  });
}

// Each works for some seconds.
inline void FireThreeBoosters() {
  for (BoosterType booster : {BoosterType::drones, BoosterType::crystals, BoosterType::plasmaRain})
    InGame<IBoosterActivator>()->Activate(booster);
}

}  // namespace Game
