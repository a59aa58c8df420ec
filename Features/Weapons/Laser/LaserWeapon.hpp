#pragma once
#include "Features/Infrastructure/FrameTimers.hpp"
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Laser/LaserRays.hpp"
#include "Scripts/GeneralServices/Audio/WeaponLaserAudioController.hpp"

namespace Game::inline Weapons {

// Once the barrel points at a target, rays burn for AttackTime; then the reload. However many rays there
// are, a tick is one hit: their number multiplies the power.
class NormalLaserAttackLogic final : public BaseAttackLogic {
 public:
  void Initialize(Weapon& weapon) override;
  void StartAttackFlow() override;
  void EndAttackFlow() override;

  void AddRay();
  void SetRayView(LaserRayType type);  // as many as before
  const std::vector<Ref<LaserRayViewComponent>>& AllRays() const { return _laserRayViewComponents; }
  bool InAttack() const { return _inAttack; }  // the rays are shown

 protected:
  void EveryFrame() override;
  void Disabled() override { StopDamageAndSound(); }

 private:
  Task<> AttackCycle();
  Healthable* LivingTarget() const;
  bool IsAngleSuitable(const Healthable& target) const;
  void StartFiring();
  void StopFiring();
  void StopDamageAndSound();
  void AimBeam();
  void ShowBeam(bool shown);
  void ApplyDamage();

  Weapon* _laserWeapon = nullptr;
  LaserRayType _currentRayType = LaserRayType::Default;
  std::vector<Ref<LaserRayViewComponent>> _laserRayViewComponents;
  std::shared_ptr<CallPerSecond> _attack;  // while it fires, and is heard
  bool _inAttack = false;
  Inject<WeaponLaserAudioController> _laserAudioController;
};

class LaserWeapon final : public BlockWeaponWith<NormalLaserAttackLogic> {
 public:
  using BlockWeaponWith::BlockWeaponWith;

 private:
  bool TurnsFast() const override { return true; }
};

}  // namespace Game::inline Weapons
