#pragma once
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Weapons {

// Decides when bullets leave a gun, and how many side by side. It is moved on by each physics step in which
// the gun attacks.
class BulletsMechanism final : public Component {
 public:
  struct Setup {
    Ref<class Weapon> Weapon;               // none for foes' guns
    Ref<SceneObject> BulletPoint;           // the muzzle
    std::function<DamagePtr()> DamageData;  // a fresh hit for each bullet
    std::function<void()> OnBulletFired;    // once a volley
  };
  void Init(Setup setup);

  BulletType BulletType = BulletType::DefaultMachinegunBullet;
  // Bullets of one volley, in a row across the muzzle.
  int BulletsCountToShoot = 1;

  void StartAttack();
  void StopAttack() { SetEnabled(false); }

  // Read once, when the gun is built.
  static float GetShootCooldown(const class Weapon* weapon);

 protected:
  void PhysicsStep() override;

 private:
  void Fire();

  Setup _setup;
  float _cooldown = 0, _timePassed = 0;
  Inject<IBulletsService> _bulletsService;
};

}  // namespace Game::inline Weapons
