#pragma once
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Weapons/Balance/WeaponParamConfig.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"
#include "Tests/Features/Weapons/Arming.hpp"

namespace Game {

// A train with one gun, and raiders who stand still and don't fall.
struct FiringRange : TrainOnRoad {
  explicit FiringRange(BlockWeaponType type) : type(type) {
    Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(type);
  }

  BlockWeapon& Gun() { return *Get<IBlockWeaponService>().GetBlockWeapon(type); }

  // What a table promises by the second leaves out that a volley's last shot and each hit's damage are whole.
  // Here all are, and no luck spoils a comparison.
  void MakeRegular() {
    for (WeaponData& row : EditTable<WeaponParamConfig>(game).Data) {
      WeaponUpgradeAttackConfig& attack = row.AttackConfig;
      attack.StartAttackPower = std::round(attack.StartAttackPower);
      attack.CritChance = 0;
      if (const float rate = attack.AttacksPerSecond; rate > 0 && type != BlockWeaponType::Boomerang)
        attack.AttackTime = (std::round(rate * attack.AttackTime) - 0.1f) / rate;
    }
    Get<IBlockWeaponService>().UpgradeWeapon(type);
  }

  // The gun rises to the top of a full train.
  void Raise() {
    for (int wagon : {4, 7, 9, 12}) AddWagon(wagon);
    world.Run(1);
  }

  MovableEnemy& Stand(EnemyBalanceType kind, float x, RoadType road = RoadType::Middle) {
    MovableEnemy& raider = AddRaider(kind, x, road);
    raider.SetFullHealth(1e5f);
    return raider;
  }

  static float Lost(const Healthable& raider) {
    return raider.HealthComponent().FullHealth() - raider.HealthComponent().Health();
  }

  // At the first raider.
  void Fire(float seconds, const std::function<void()>& eachFrame = {}) {
    auto& guns = Get<IWeaponsRuntimeController>();
    guns.StartAttackFlow();
    for (int frame = 0; frame < int(seconds * 60); ++frame) {
      guns.UpdateAvailableTargets(Targets(raiders.begin(), raiders.end()));
      Gun().TargetFollow->ForceTarget(raiders.front().Get());
      world.Frame();
      if (eachFrame) eachFrame();
    }
  }

  void Clear() {
    Get<IWeaponsRuntimeController>().EndAttackFlow();
    Get<IBulletsService>().ReleaseAll();
    for (const Ref<MovableEnemy>& raider : std::exchange(raiders, {})) raider->Object().Destroy();
    world.Frame();
  }

  // Components of this class that are in use, wherever they are.
  template <class T>
  std::vector<T*> Active() {
    std::vector<T*> all;
    for (auto& scene : world.Scenes().All())
      for (auto& root : scene->Roots())
        for (T* found : root->template FindAllBelow<T>()) all.push_back(found);
    return all;
  }

  const BlockWeaponType type;
};

}  // namespace Game
