/*
 * Fires a laser in a cycle: wait for a target in line, burn for AttackTime, pause for ReloadTime.
 * The cycle aims and shows the rays, while a timer made for each burst deals the damage from
 * EveryFrame. All rays share one target and one damage call; their number acts through a modifier
 * of the attack power. Initialize has to come first, for the weapon it stores is used throughout.
 */
#include "Features/Weapons/Laser/LaserWeapon.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float LaserAimTolerance = 2;  // degrees

}  // namespace

void NormalLaserAttackLogic::Initialize(Weapon& weapon) {
  _laserWeapon = &weapon;
  AddRay();
}

// ---- the rays

void NormalLaserAttackLogic::AddRay() {
  _laserRayViewComponents.push_back(Instantiate<LaserRayViewComponent>(
      LaserRaysConfigs::GetRay(_currentRayType), {.Parent = _laserWeapon->View->attackSourcePoint.Get()}));
  _laserWeapon->Buffs->RefreshBuffs();
  _laserWeapon->Stats.AttackPower.AddModifier<LaserRaysDamageMultiplier>(
      float(_laserRayViewComponents.size()));
  // Outside a burst the ray stays hidden until ShowBeam starts them all.
  if (!_inAttack) return;
  AimBeam();
  // AimBeam hides the beam if the target is gone, so the state is tested again. ShowBeam skips an
  // unchanged state, so a ray that joins a burst has to be started here.
  if (_inAttack) _laserRayViewComponents.back()->StartLaserVisual();
}

void NormalLaserAttackLogic::SetRayView(LaserRayType type) {
  _currentRayType = type;
  // The list is emptied first, so AddRay counts up again: three old rays give modifiers for 1, 2
  // and 3.
  for (const Ref<LaserRayViewComponent>& old : std::exchange(_laserRayViewComponents, {})) {
    old->Object().Destroy();
    AddRay();
  }
}

void NormalLaserAttackLogic::AimBeam() {
  Healthable* target = LivingTarget();
  const int count = int(_laserRayViewComponents.size());
  for (int i = 0; target && i < count; ++i)
    _laserRayViewComponents[size_t(i)]->UpdateTargetPosition(*target, i, count);
  ShowBeam(target != nullptr);
}

void NormalLaserAttackLogic::ShowBeam(bool shown) {
  // Acts only on a change, so AimBeam can call it each frame without restarting the rays.
  if (std::exchange(_inAttack, shown) == shown) return;
  for (const Ref<LaserRayViewComponent>& ray : _laserRayViewComponents)
    shown ? ray->StartLaserVisual() : ray->FinishLaserVisual();
}

// ---- the cycle

void NormalLaserAttackLogic::StartAttackFlow() {
  StopFiring();
  StartRoutine(AttackCycle(), "firing a laser");
}

void NormalLaserAttackLogic::EndAttackFlow() {
  // The cycle is stopped before the clean-up, so it can't begin another burst.
  StopRoutines();
  StopFiring();
}

Task<> NormalLaserAttackLogic::AttackCycle() {
  for (;;) {
    co_await Until([this] { return LivingTarget() && IsAngleSuitable(*LivingTarget()); });
    StartFiring();
    // AttackTime is read once for a burst. If the target dies, the time runs on with the beam
    // hidden, and a new target is hit without another wait for the angle.
    for (float left = _laserWeapon->Stats.AttackTime.Value(); left > 0;
         left -= World::Current().Clock().FrameSeconds()) {
      AimBeam();
      co_await NextFrame();
    }
    StopFiring();
    co_await Seconds(_laserWeapon->Stats.ReloadTime.Value());
  }
}

Healthable* NormalLaserAttackLogic::LivingTarget() const {
  // The follower may still hold an enemy that has died, so life is checked here for all callers.
  Healthable* target = _laserWeapon->TargetFollow->Target();
  return target && target->IsAlive() ? target : nullptr;
}

bool NormalLaserAttackLogic::IsAngleSuitable(const Healthable& target) const {
  const SceneObject& barrel = _laserWeapon->View->rotationRootPoint();
  Vec3 way = target.DamageColliderComponent().DamageableTransform().Position() - barrel.Position();
  return std::abs(DeltaAngle(barrel.Angle(), DegreesOf(way.XY()))) < LaserAimTolerance;
}

void NormalLaserAttackLogic::StartFiring() {
  _attack = std::make_shared<CallPerSecond>([this] { ApplyDamage(); },
                                            _laserWeapon->Stats.AttacksPerSecond.Value(), true);
  _laserAudioController->AddAttackingWeapon();
  _laserWeapon->View->SetAttack(true);
  _laserWeapon->View->EffectComponent->PlayStartAttackEffects();
}

void NormalLaserAttackLogic::StopFiring() {
  ShowBeam(false);
  StopDamageAndSound();
  _laserWeapon->View->SetAttack(false);
  _laserWeapon->View->EffectComponent->PlayStartIdleEffects();
}

void NormalLaserAttackLogic::StopDamageAndSound() {
  // The timer marks that the sound was counted in, so repeated stops take it off only once.
  if (std::exchange(_attack, nullptr)) _laserAudioController->RemoveAttackingWeapon();
}

void NormalLaserAttackLogic::EveryFrame() {
  // A hit may end the flow, and with it the timer.
  if (auto attack = _attack) attack->Update(World::Current().Clock().FrameSeconds());
}

// Buffs first, then damage.
void NormalLaserAttackLogic::ApplyDamage() {
  Healthable* target = LivingTarget();
  if (!target) return;
  _laserWeapon->ApplyBuffTo(*target);
  // The damage is worked out after the buffs, so it includes what they changed in the weapon's
  // stats.
  target->TakeDamage(GetDamageData(*_laserWeapon));
}

}  // namespace Game::inline Weapons
