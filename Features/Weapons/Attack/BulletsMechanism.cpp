#include "Features/Weapons/Attack/BulletsMechanism.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/World/World.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float DefaultShootCooldown = 0.1667f;  // seconds
constexpr float RowDistance = 0.2f;              // units between the bullets of a volley

}  // namespace

void BulletsMechanism::Init(Setup setup) {
  _setup = std::move(setup);
  _cooldown = GetShootCooldown(_setup.Weapon.Get());
  SetEnabled(false);
}

float BulletsMechanism::GetShootCooldown(const class Weapon* weapon) {
  if (!weapon) return DefaultShootCooldown;
  if (float rate = weapon->Stats.AttacksPerSecond.Value(); rate > 0) return 1 / rate;
  Console::Error("Attacks_per_sec is not set for {}, fallback to {}s cooldown",
                 EnumName(weapon->AttackType()), DefaultShootCooldown);
  return DefaultShootCooldown;
}

// The first volley leaves at once.
void BulletsMechanism::StartAttack() {
  SetEnabled(true);
  _timePassed = 0;
  Fire();
}

void BulletsMechanism::PhysicsStep() {
  _timePassed += World::Current().Clock().StepSeconds();
  if (_timePassed < _cooldown) return;
  _timePassed = 0;
  Fire();
}

void BulletsMechanism::Fire() {
  if (_setup.OnBulletFired) _setup.OnBulletFired();
  for (int i = 0; i < BulletsCountToShoot && _setup.BulletPoint; ++i) {
    SceneObject& muzzle = *_setup.BulletPoint;
    float angle = muzzle.Angle() * DegreesToRadians;
    Vec2 along{std::cos(angle), std::sin(angle)}, across{-along.y, along.x};
    float offset = (float(i) - float(BulletsCountToShoot - 1) / 2) * RowDistance;
    RigidbodyBullet& bullet = _bulletsService->Get(BulletType);
    bullet.Object().SetPosition(muzzle.Position().XY() + across * offset);
    bullet.Object().SetAngle(muzzle.Angle());
    bullet.Init(_setup.Weapon.Get(), along, _setup.DamageData(), 1);
  }
}

}  // namespace Game::inline Weapons
