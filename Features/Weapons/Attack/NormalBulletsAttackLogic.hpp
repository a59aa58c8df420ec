#pragma once
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Attack/BulletsMechanism.hpp"
#include "Scripts/GeneralServices/Audio/WeaponMachineGunAudioController.hpp"

namespace Game::inline Weapons {

// The cycle of guns that fire pooled bullets: a row of shots, a pause, and again, whether anybody is there or
// not.
class NormalBulletsAttackLogic : public BaseAttackLogic {
 public:
  void Initialize(Weapon& weapon) override;
  void StartAttackFlow() override;
  void EndAttackFlow() override;

  void SetBulletsType(BulletType type) { _bulletsMechanismComponent->SetBullets(type); }
  // So many more bullets in each shot.
  virtual void SetMultipleShooting(int count);
  // By one that is made from the gun's ShootingMechanismData and these arguments.
  template <class Mechanism, class... Args>
  void ReplaceShootingMechanism(Args... args) {
    _bulletsMechanismComponent->ReplaceMechanism(
        std::make_shared<Mechanism>(_bulletsMechanismComponent->ShootingMechanismData(), std::move(args)...));
  }
  IShootingMechanism& ShootingMechanism() const { return _bulletsMechanismComponent->ShootingMechanism(); }

  Event<> BuffShotReached;  // once a cycle, after the shots

 protected:
  void Created() override { _bulletsMechanismComponent = &Object().Add<BulletsMechanismComponent>(); }
  void Disabled() override { StopMachineGunSound(); }

  virtual float StartDelay() const { return 0.3f; }  // seconds
  virtual bool CanReload() const { return true; }

 private:
  Task<> AttackCycle();
  Task<> BuffShot();
  void StartShooting();
  void StopShooting();
  void OnBulletFired();
  void StopMachineGunSound();

  Weapon* _weapon = nullptr;
  BulletsMechanismComponent* _bulletsMechanismComponent = nullptr;
  Inject<IAudioService> _audioService;
  Inject<WeaponMachineGunAudioController> _machineGunAudioController;
  bool _isMachineGunSoundActive = false;
};

}  // namespace Game::inline Weapons
