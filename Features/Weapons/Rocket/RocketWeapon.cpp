/*
 * Fires volleys of rockets and lets small ones spring from their explosions. The attack routine
 * waits for a target, launches the volley one rocket at a time, then reloads while the view slides
 * the waiting rockets back. Each rocket takes its aim and damage data at the launch, and its
 * completion callback plays the explosion and hands it to the hit strategy, if there is one.
 * Callbacks hold the gun and its logic weakly, because rockets can outlast both.
 */
#include "Features/Weapons/Rocket/RocketWeapon.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float RocketStartDelay = 0.4f;                      // seconds
constexpr float BlindShotDistance = 5;                        // units ahead of the train
constexpr float RocketSlide = 0.28f, RocketSlideTime = 0.3f;  // units, seconds

}  // namespace

// ---- the view

void RocketWeaponViewComponent::PlayShotAnimation() {
  // A pending return is killed first, or it would show the rockets again in the middle of a
  // volley.
  _fakeRocketAnimation.Kill();
  _weaponFakeRocket->SetActive(false);
  Shoot();
}

void RocketWeaponViewComponent::ReturnRockets(float delay) {
  // Rockets already shown stay as they are. During the delay they are still hidden, so a second
  // call gets through and replaces the first; that is how EndAttackFlow brings them back at once.
  if (_weaponFakeRocket->IsActive()) return;
  _fakeRocketAnimation.Kill();
  _weaponFakeRocket->SetLocalPosition({-RocketSlide, 0});
  _fakeRocketAnimation = TweenMoveLocalX(*_weaponFakeRocket, 0, RocketSlideTime)
                             .Delay(delay)
                             .Ease(Ease::OutBack)
                             .OnStart([this] { _weaponFakeRocket->SetActive(true); });
}

// ---- the cycle

void NormalRocketAttackLogic::Initialize(Weapon& weapon) {
  // The casts are by reference, so a weapon or view of another kind throws here and not later in
  // the cycle.
  _rocketWeapon = &dynamic_cast<BlockWeapon&>(weapon);
  _viewComponent = &dynamic_cast<RocketWeaponViewComponent&>(*weapon.View);
}

void NormalRocketAttackLogic::EndAttackFlow() {
  StopRoutines();
  _viewComponent->SetAttack(false);
  _viewComponent->ReturnRockets();
}

Task<> NormalRocketAttackLogic::AttackCycle() {
  co_await Seconds(RocketStartDelay);
  for (;;) {
    co_await Until([this] { return _rocketWeapon->TargetFollow->Target() != nullptr; });
    // The count is fixed for the volley, but the target is read again for each rocket and may have
    // gone by then; such a rocket is fired blind.
    const int count = _rocketWeapon->HitsOfShot();
    for (int i = 0; i < count; ++i) {
      if (i > 0) co_await Seconds(RocketWeapon::SecondsBetweenRockets);
      _viewComponent->SetAttack(true);
      _viewComponent->PlayShotAnimation();
      SpawnRocket(_rocketWeapon->TargetFollow->Target());
    }
    const float reload = _rocketWeapon->Stats.ReloadTime.Value();
    // With a reload of 2 seconds the slide starts after 1 and ends at 1.3, before the next volley.
    _viewComponent->ReturnRockets(reload / 2);
    co_await Seconds(reload);
  }
}

void NormalRocketAttackLogic::SpawnRocket(Healthable* target) {
  _audioService->PlaySound(WeaponSoundType::RocketLaunch);
  auto& rocket = dynamic_cast<RocketBullet&>(_bulletsService->Get(BulletType::DefaultRocketBullet));
  const SceneObject& muzzle = *_viewComponent->attackSourcePoint;
  // Position and angle come before Init and StartStrategy, which read them as the start of the
  // sweep and of the path. The completion callback comes after Init, which would clear it.
  rocket.Object().SetPosition(muzzle.Position().XY());
  rocket.Object().SetAngle(muzzle.Angle());
  rocket.Init(_rocketWeapon, {}, GetDamageData(*_rocketWeapon), 1);
  // The point is worked out now and captured by value, so the rocket doesn't follow a moving
  // target.
  rocket.StartStrategy(RocketFlightStrategy::DefaultFlight,
                       [point = GetTargetPoint(target)] { return point; });
  // A rocket may outlive its launcher, and is still heard.
  rocket.SetOnCompleteCallback([logic = Ref(*this), audio = _audioService](RocketBullet& exploded) {
    audio->PlaySound(WeaponSoundType::RocketExplosion);
    if (logic && logic->_hitStrategy) logic->_hitStrategy->OnHit(*logic->_rocketWeapon, exploded);
  });
}

Vec2 NormalRocketAttackLogic::GetTargetPoint(const Healthable* target) const {
  if (target && target->IsAlive())
    return target->DamageColliderComponent().DamageableTransform().Position().XY();
  const SceneObject& tower = _rocketWeapon->TowerTransform ? *_rocketWeapon->TowerTransform : Object();
  return tower.Position().XY() + Vec2{BlindShotDistance, 0};
}

// ---- fragments

void RocketSpawnNewAfterHitStrategy::OnHit(Weapon& weapon, const RocketBullet& rocket) {
  using enum RocketFlightStrategy;
  // The order is left, right, up, and left again for any further ones.
  for (int i = 0; i < _rocketsCount; ++i) {
    auto& fragment = dynamic_cast<RocketFragmentBullet&>(_bulletsService->Get(BulletType::SmallRocketBullet));
    fragment.Object().SetPosition(rocket.Position());
    fragment.Object().SetAngle(90);
    fragment.Init(&weapon, {}, rocket.GetDamageData(), 1);
    // The fragment starts inside the enemy just struck and would explode at once without this. It
    // has to be set before the flight, whose end of ascent clears it.
    fragment.SetIgnoredEnemyDuringAscent(rocket.DirectHitEnemy.Get());
    fragment.StartStrategy(i == 1   ? AfterHitRight
                           : i == 2 ? AfterHitUp
                                    : AfterHitLeft,
                           [place = rocket.Position()] { return place; });
    // The percent is the chip's, not the gun's: it holds also when the gun is gone by then.
    const float damage = PlusPercent(rocket.GetDamageData()->Damage, _damagePercent);
    // The callback is stored in the fragment itself, so the reference to it holds. Damage is a
    // copy: 100 raised by 50 percent stays 150 whatever becomes of the rocket's data.
    fragment.SetOnEnemyHitCallback([&fragment, gun = Ref(weapon), damage](Healthable& enemy) {
      // Each enemy gets its own hit. Buffs go on before the damage here, unlike in a rocket's own
      // hit.
      auto hit = std::make_shared<BuffDamageData>(damage, BlockWeaponBuffType::spawnNewRocketsAfterHit,
                                                  DamageType::DirectHit);
      hit->DamagePosition = fragment.Position();
      if (gun) gun->ApplyBuffTo(enemy);
      enemy.TakeDamage(hit);
    });
  }
}

}  // namespace Game::inline Weapons
