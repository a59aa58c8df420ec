#pragma once
#include <gmock/gmock.h>

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Levels/TowerFactory.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"

namespace Game {

// An empty train on the road, and the ways to man and arm it.
struct OnRoadTest : testing::Test, TrainOnRoad {
  HealthComponent& Health() { return Train().TowerHealthable->HealthComponent(); }

  void BoardHero() { Get<IPlayerOnTowerService>().CreateNew(); }
  MainPlayerOnTower* Hero() { return Get<IPlayerOnTowerService>().CurrentMainPlayerOnTower.Get(); }
  PassengerWeapon& HeroGun() { return dynamic_cast<PassengerWeapon&>(*Hero()->weapon); }

  BlockWeapon* Mount(BlockWeaponType type) {
    return Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(type);
  }

  // Somebody with a power of 20, whom the catalogue lacks. Gives what he holds.
  template <class Data = ShooterPassengerConfigData>
  Weapon* BoardShooter(PlayerWeaponType gun = PlayerWeaponType::Revolver) {
    static constexpr PassengerViewConfig look{PassengerType::shooter, "shooter", "crew-hero", ""};
    auto data = std::make_shared<Data>();
    data->passengerType = PassengerType::shooter;
    data->PlayerWeaponType = gun;
    data->Construct({20}, "", 0, "");
    auto entry = std::make_shared<PassengerConfig>(PassengerConfig{"common/shooter", &look, data});
    return dynamic_cast<ShooterPassengerView&>(*Get<IPassengerService>().CreateNewPassenger(entry))
        .weapon.Get();
  }

  // The saved train takes the place of the present one, within one frame.
  void RebuildTrain() {
    Get<ITowerViewService>().DestroyTowerView();
    SetTrain(Get<TowerFactory>().CreateTower(*Get<ILevelContext>().CurrentLevel));
    Get<TowerBuilderService>().RestoreTower(Train());
  }
};

}  // namespace Game
