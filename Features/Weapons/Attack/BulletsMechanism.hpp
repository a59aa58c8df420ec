#pragma once
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Weapons {

// What all mechanisms of one gun work with.
struct ShootingMechanismData {
  std::function<BaseBullet&()> BulletInstantiateFunc;
  Ref<SceneObject> BulletPoint;           // the muzzle: bullets leave along its x axis
  float ShootCooldown = 0;                // seconds
  Ref<class Weapon> Weapon;               // none for foes' guns
  std::function<DamagePtr()> DamageData;  // a fresh hit for each bullet
  std::function<void()> OnBulletFired;    // may be missing

  // How one bullet differs from a plain shot.
  struct Shot {
    Vec2 offset;     // from the muzzle, in the world
    float turn = 0;  // degrees
    float speedScale = 1;
    DamagePtr hit;  // none: a fresh one
  };
  void Launch(BaseBullet& bullet, const Shot& shot) const;
  void Launch() const { Launch(BulletInstantiateFunc(), {}); }
  void TellFired() const {
    if (OnBulletFired) OnBulletFired();
  }
};

// Decides when bullets leave a gun, how many, from where and whither.
class IShootingMechanism {
 public:
  virtual ~IShootingMechanism() = default;

  virtual void Update(float seconds) = 0;
  virtual void StartAttackFlow() = 0;
  virtual void EndAttackFlow() {}
  virtual bool HasPendingShots() const { return false; }  // decided, but not gone yet
  virtual int BulletsCountToShoot() const { return 1; }
};

// One bullet at once, then one after each cooldown.
class BulletShootingMechanism : public IShootingMechanism {
 public:
  explicit BulletShootingMechanism(ShootingMechanismData data) : _data(std::move(data)) {}

  void Update(float seconds) override;
  void StartAttackFlow() override;

 protected:
  virtual void Shoot();

  const ShootingMechanismData _data;
  float _timePassed = 0;
};

// A row of parallel bullets across the muzzle. The first leaves with the next update.
class MultipleBulletsShootingMechanism final : public BulletShootingMechanism {
 public:
  MultipleBulletsShootingMechanism(ShootingMechanismData data, int count)
      : BulletShootingMechanism(std::move(data)), _count(count) {}

  void StartAttackFlow() override { _timePassed = _data.ShootCooldown; }
  int BulletsCountToShoot() const override { return _count; }

 private:
  void Shoot() override;

  const int _count;
};

// A spray of single bullets, at a pace of its own.
class BulletsRangeShootingMechanism final : public IShootingMechanism {
 public:
  static constexpr float MinShootCooldown = 0.05f, MaxShootCooldown = 0.15f;  // seconds

  explicit BulletsRangeShootingMechanism(ShootingMechanismData data) : _data(std::move(data)) {}

  void Update(float seconds) override;
  void StartAttackFlow() override { _timePassed = _shootCooldown; }

 private:
  const ShootingMechanismData _data;
  float _shootCooldown = MinShootCooldown, _timePassed = 0;
};

// Moves a gun's mechanism on in each physics step. It is enabled only while the gun attacks.
class BulletsMechanismComponent final : public Component {
 public:
  static constexpr float DefaultShootCooldown = 0.1667f;  // seconds

  // Begins disabled, with a BulletShootingMechanism.
  void Init(Weapon* weapon, SceneObject& bulletPoint, std::function<DamagePtr()> damageData,
            std::function<void()> onBulletFired = {});
  void SetBullets(BulletType type) { _bulletType = type; }
  // Enabled from now on exactly while this holds.
  void Follow(const NotifiedProperty<bool>& isAttack);

  const struct ShootingMechanismData& ShootingMechanismData() const { return _data; }
  IShootingMechanism& ShootingMechanism() const { return *_mechanism; }
  // A gun that attacks goes on with the new one after its cooldown; its flow isn't started.
  void ReplaceMechanism(std::shared_ptr<IShootingMechanism> mechanism) { _mechanism = std::move(mechanism); }

  void StartAttack();
  void StopAttack();  // pending shots still leave
  bool HasPendingShots() const { return _mechanism && _mechanism->HasPendingShots(); }

  // Read once, when the gun is built.
  static float GetShootCooldown(const Weapon* weapon);

 protected:
  void Enabled() override;
  void PhysicsStep() override;

 private:
  struct ShootingMechanismData _data;
  std::shared_ptr<IShootingMechanism> _mechanism;
  BulletType _bulletType = BulletType::DefaultMachinegunBullet;
  bool _attackEnded = false;
  Connection _following;
  Inject<IBulletsService> _bulletsService;
};

}  // namespace Game::inline Weapons
