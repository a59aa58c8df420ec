/*
 * Runs one thrown boomerang from its launch until it is back in the pool. Init starts the flight
 * tween, whose callbacks report the heading, empty the list of victims at the turn and release the
 * boomerang at the end. Meanwhile physics steps deal the hits and late frames turn the picture.
 * Ending the flight kills the tween, and the release then tells the listeners.
 */
#include "Features/Weapons/Boomerang/BoomerangBullet.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"
#include "Features/Buffs/Chips/Boomerang/BoomerangChips.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float BoomerangSpinSpeed = 900, BoomerangTurnSpeed = 120;  // degrees a second
constexpr float BoomerangRotationOffset = -35;

}  // namespace

void BoomerangBullet::Init(class Weapon* weapon, Vec2, DamagePtr damageData, float speedScale) {
  // A failed launch is released too, so that whoever counts this boomerang still hears of its end.
  if (!weapon || !damageData || !attackArea) {
    Console::Error("[BoomerangBullet] Weapon, damage data or attack area is missing.");
    return Release();
  }
  if (!weapon->View->attackSourcePoint) {
    Console::Error("[BoomerangBullet] Fire point is not set.");
    return Release();
  }
  BeginFlight(weapon, std::move(damageData));
  _alreadyDamaged.clear();
  // Gives 810 to 990 degrees a second, backwards for a reflected throw.
  _spinSpeed = BoomerangSpinSpeed * World::Current().LooksDice().Number(0.9f, 1.1f) * (_isReflected ? -1 : 1);
  _spinAngle = _trajectoryAngle = 0;
  _targetAngle.reset();
  if (burningBuffParticle && weapon->Buffs->GetBuff<BoomerangBurnBuff>()) burningBuffParticle->Play();
  _moveTween = flightController.Start({.boomerang = Object(),
                                       .firePoint = weapon->View->attackSourcePoint,
                                       .tower = weapon->TowerTransform,
                                       .isReflected = _isReflected,
                                       .speedScale = speedScale,
                                       .onMoved = [this](Vec2 direction) { SetDirection(direction); },
                                       .onReturnStarted = [this] { _alreadyDamaged.clear(); },
                                       .onFinished = [this] { OnFlightFinished(); }});
}

// ---- hits

void BoomerangBullet::PhysicsStep() {
  // A spent boomerang may wait for its pool, and must not hit anyone then.
  if (!IsFlying()) return;
  ContactFilterSource filter(_damageData->WeaponLayersType);
  World::Current().Physics().Overlap(*attackArea, filter.Layers, _contacts);
  ForEachVictim(_contacts, {.tag = filter.Tag}, [this](Healthable& enemy) {
    // The area overlaps an enemy for many steps, which would otherwise each deal damage.
    if (Contains(_alreadyDamaged, enemy)) return;
    _alreadyDamaged.push_back(enemy);
    OnBulletDealDamageInRigidbody(enemy);
  });
}

// Without its gun it is harmless.
void BoomerangBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  if (!Weapon) return;
  // All hits of a throw share this damage object, so the mark of an earlier hit must not carry
  // over.
  _damageData->IsFatalDamage = false;
  PassHitTo(enemy, _damageData, Position());
  PlayHitEnemyEffect(Position());
}

// ---- the end

void BoomerangBullet::OnFlightFinished() {
  _audioService->PlaySound(WeaponSoundType::BoomerangComeback, 0, false, MixerType::Weapons);
  Release();
}

void BoomerangBullet::OnFlightEnded() {
  _moveTween.Kill();
  if (burningBuffParticle) burningBuffParticle->StopEmitting();
}

void BoomerangBullet::OnRelease() {
  BaseBullet::OnRelease();
  _isReflected = false;
  // The event is emptied before it is called, so the next throw from the pool starts without old
  // listeners.
  std::exchange(BoomerangReturned, {})();
  NotifyCompleted();
}

// ---- the spin

void BoomerangBullet::SetDirection(Vec2 direction) {
  if (direction.LengthSquared() < 1e-6f) return;
  // The content turns inside its object, so the object's angle is taken off: heading 90 with the
  // object at 30 gives 90 - 30 - 35 = 25.
  float angle = DegreesOf(direction) - Object().Angle() + BoomerangRotationOffset;
  // The first heading of a throw applies at once; later ones are only aimed at, and LateFrame
  // turns towards them.
  if (!std::exchange(_targetAngle, angle)) _trajectoryAngle = angle;
}

void BoomerangBullet::LateFrame() {
  if (!IsFlying()) return;
  const float seconds = World::Current().Clock().FrameSeconds(), most = BoomerangTurnSpeed * seconds;
  // At 60 frames a second this turns by at most 2 degrees a frame.
  _trajectoryAngle += std::clamp(DeltaAngle(_trajectoryAngle, _targetAngle.value_or(0)), -most, most);
  _spinAngle = std::fmod(_spinAngle + _spinSpeed * seconds, 360.0f);
  content->SetLocalAngle(_trajectoryAngle + _spinAngle);
}

}  // namespace Game::inline Weapons
