#pragma once
#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline Weapons {

// The thrower, whose waiting boomerangs leave and come back one by one.
class BoomerangWeaponViewComponent final : public WeaponView {
 public:
  // A volley may have more boomerangs than are drawn: then only its last ones take a drawn one along.
  void PlayShotAnimation(int pendingShots);
  void OnBoomerangReturned();
  void ShowAllBoomerangs();

 protected:
  void Created() override;

 private:
  std::vector<Ref<SceneObject>> _weaponBoomerangObjects;  // the foremost first
};

// Volleys whose boomerangs curve to either side in turn. The cooldown runs only while none is out.
class BoomerangBulletsShootingMechanism final : public IShootingMechanism {
 public:
  static constexpr float SpawnDelay = 0.3f;  // seconds after each boomerang
  static constexpr float SpeedScaleIndexFactor = 0.025f;

  BoomerangBulletsShootingMechanism(ShootingMechanismData data, int count);

  void Update(float seconds) override;
  void StartAttackFlow() override;
  void EndAttackFlow() override { _attackEnded = true; }
  bool HasPendingShots() const override { return _pendingShots > 0; }
  int BulletsCountToShoot() const override { return _count; }
  bool HasFlyingBoomerangs() const { return _flyingBoomerangs > 0; }

 private:
  void SpawnBoomerang();

  const ShootingMechanismData _data;
  const int _count;
  Ref<BoomerangWeaponViewComponent> _weaponView;
  Connections _activeBoomerangs;
  float _timePassed = 0, _sinceSpawn = 0;
  int _pendingShots = 0, _flyingBoomerangs = 0;
  bool _attackEnded = false, _isNextReflected = false;
};

// It starts later than the other guns, and reloads only when its boomerangs are back.
class BoomerangAttackLogic final : public NormalBulletsAttackLogic {
 public:
  static constexpr int BASE_BULLET_COUNTS = 2;

  void Initialize(Weapon& weapon) override;
  void SetMultipleShooting(int count) override;
  bool HasFlyingBoomerangs() const;

 private:
  float StartDelay() const override { return 0.8f; }
  bool CanReload() const override { return !HasFlyingBoomerangs(); }

  BoomerangWeaponViewComponent* _view = nullptr;
};

class BoomerangBlockWeapon final : public BlockWeaponWith<BoomerangAttackLogic> {
 public:
  static constexpr int HitsOfEach = 2;  // one on either leg of its flight

  using BlockWeaponWith::BlockWeaponWith;
  void SwitchAttackLogic(AttackLogicType type) override;
  int HitsOfShot() const override {
    return HitsOfEach * GetNormalAttackLogic().ShootingMechanism().BulletsCountToShoot();
  }
  float EstimateDps() const override;
};

}  // namespace Game::inline Weapons
