#pragma once
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Attack/BulletsMechanism.hpp"
#include "Scripts/GeneralServices/Audio/WeaponMachineGunAudioController.hpp"

namespace Game::inline Weapons {

// The cycle of guns that fire pooled bullets: a row of shots, a pause, and again, whether anybody is there or
// not.
class NormalBulletsAttackLogic final : public BaseAttackLogic {
 public:
  void Initialize(Weapon& weapon) override;
  void StartAttackFlow() override;
  void EndAttackFlow() override;

  void SetBulletsType(BulletType type) { _mechanism->BulletType = type; }
  // So many more bullets side by side.
  void SetMultipleShooting(int count) { _mechanism->BulletsCountToShoot += count; }

  Event<> BuffShotReached;  // once a cycle, after the shots

 protected:
  void Created() override { _mechanism = &Object().Add<BulletsMechanism>(); }
  void Disabled() override { StopMachineGunSound(); }

 private:
  Task<> AttackCycle();
  Task<> BuffShot();
  void StartShooting();
  void StopShooting();
  void PlayShotSound();
  void StopMachineGunSound();

  Weapon* _weapon = nullptr;
  BulletsMechanism* _mechanism = nullptr;
  Inject<IAudioService> _audioService;
  InjectIfBound<WeaponMachineGunAudioController> _machineGunAudioController;
  bool _isMachineGunSoundActive = false;
};

}  // namespace Game::inline Weapons
