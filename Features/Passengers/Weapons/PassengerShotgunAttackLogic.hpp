#pragma once
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Bullets/IBulletsService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"

namespace Game::inline Passengers {

// The cycle of every gun in a hand: a magazine, shot by shot, and the reload.
class PassengerShotgunAttackLogic final : public BaseAttackLogic {
 public:
  void Initialize(Weapon& weapon) override { _weapon = static_cast<PassengerWeapon*>(&weapon); }
  void StartAttackFlow() override;
  void EndAttackFlow() override;
  void RestartAttackCycle();

  bool InAttackFlow() const { return _inAttackFlow; }
  // Until the next magazine.
  void ChangeBullet(bool isBooster);

 private:
  Task<> MagazineCycle();
  int GetMagazineSize() const;
  void Shoot();
  void SpawnBullet();

  PassengerWeapon* _weapon = nullptr;
  BulletType _bulletType = BulletType::PlayerBullet;
  bool _inAttackFlow = false;
  Inject<IBulletsService> _bulletsService;
  Inject<IAudioService> _audioService;
};

}  // namespace Game::inline Passengers
