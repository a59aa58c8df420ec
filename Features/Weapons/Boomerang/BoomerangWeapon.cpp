/*
 * Throws volleys of boomerangs and shows on the gun which ones are away. The shooting mechanism
 * waits out its cooldown, then spawns the volley one by one and listens to each boomerang. A
 * return brings back a drawn one, and a completion lowers the count that holds up the next volley
 * and the reload. The attack logic creates this mechanism, and replaces it when volleys grow.
 */
#include "Features/Weapons/Boomerang/BoomerangWeapon.hpp"

#include "Features/Weapons/Boomerang/BoomerangBullet.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {

// ---- the view

void BoomerangWeaponViewComponent::Created() {
  const SceneObject& wings = *rotationRoot->FindChild("wings");
  // Numbers start at 1 and the first gap ends the search: with wings 1, 2 and 4, two are found.
  while (SceneObject* wing = wings.FindChild("wing-" + std::to_string(_weaponBoomerangObjects.size() + 1)))
    _weaponBoomerangObjects.push_back(wing);
}

void BoomerangWeaponViewComponent::PlayShotAnimation(int pendingShots) {
  // With 3 drawn and 5 pending, the first two shots hide nothing and the last three hide one each.
  if (int(_weaponBoomerangObjects.size()) < pendingShots) return;
  for (const Ref<SceneObject>& wing : _weaponBoomerangObjects)
    if (wing->IsActive()) return wing->SetActive(false);
}

void BoomerangWeaponViewComponent::OnBoomerangReturned() {
  weaponAnimator->Anim->Trigger("return");
  // Goes from the back, so the foremost stay empty longest, as they also leave first.
  for (auto wing = _weaponBoomerangObjects.rbegin(); wing != _weaponBoomerangObjects.rend(); ++wing)
    if (!(*wing)->IsActive()) return (*wing)->SetActive(true);
}

void BoomerangWeaponViewComponent::ShowAllBoomerangs() {
  for (const Ref<SceneObject>& wing : _weaponBoomerangObjects) wing->SetActive(true);
}

// ---- volleys

BoomerangBulletsShootingMechanism::BoomerangBulletsShootingMechanism(ShootingMechanismData data, int count)
    : _data(std::move(data)),
      _count(count),
      _weaponView(dynamic_cast<BoomerangWeaponViewComponent&>(*_data.Weapon->View)) {}

void BoomerangBulletsShootingMechanism::StartAttackFlow() {
  _attackEnded = false;
  // Counts as a cooldown already served, so the first volley needn't wait for it.
  _timePassed = _data.ShootCooldown;
}

void BoomerangBulletsShootingMechanism::Update(float seconds) {
  if (_pendingShots > 0) {
    // The count includes the boomerang thrown last. A volley of 2 throws at once with 2 pending,
    // again after 0.3 seconds with 1, and is over 0.3 seconds later. It is finished even if the
    // attack ends meanwhile.
    if ((_sinceSpawn += seconds) >= SpawnDelay && --_pendingShots > 0) SpawnBoomerang();
    return;
  }
  // Time is added last in this chain, so it stands still while a boomerang is out.
  if (_attackEnded || HasFlyingBoomerangs() || _count < 1 || (_timePassed += seconds) < _data.ShootCooldown)
    return;
  _timePassed = 0;
  _pendingShots = _count;
  _isNextReflected = GetRandom();
  _activeBoomerangs.Clear();
  SpawnBoomerang();
}

// It is listened to before its Init, which may put it back into its pool.
void BoomerangBulletsShootingMechanism::SpawnBoomerang() {
  _sinceSpawn = 0;
  BaseBullet& bullet = _data.BulletInstantiateFunc();
  if (auto* boomerang = dynamic_cast<BoomerangBullet*>(&bullet)) {
    boomerang->SetTrajectoryReflection(std::exchange(_isNextReflected, !_isNextReflected));
    ++_flyingBoomerangs;
    _activeBoomerangs += boomerang->BoomerangReturned.Connect([this] {
      if (_weaponView && _weaponView->IsActive()) _weaponView->OnBoomerangReturned();
    });
    _activeBoomerangs += boomerang->Completed.Connect([this](BoomerangBullet&) { --_flyingBoomerangs; });
  }
  // The wing is hidden before the launch, because a launch that fails at once already reports the
  // return that shows it again.
  _weaponView->PlayShotAnimation(_pendingShots);
  // Earlier ones fly faster: in a volley of 2 the scales are 1.05 and 1.025.
  _data.Launch(bullet, {.speedScale = 1 + SpeedScaleIndexFactor * float(_pendingShots)});
  _data.TellFired();
}

// ---- the gun

void BoomerangAttackLogic::Initialize(Weapon& weapon) {
  NormalBulletsAttackLogic::Initialize(weapon);
  _view = &dynamic_cast<BoomerangWeaponViewComponent&>(*weapon.View);
  SetBulletsType(BulletType::BoomerangBullet);
  ReplaceShootingMechanism<BoomerangBulletsShootingMechanism>(BASE_BULLET_COUNTS);
}

// Those that fly now aren't counted any more, so they won't report back.
void BoomerangAttackLogic::SetMultipleShooting(int count) {
  // The count is added to the present one: 2 and 1 more make 3.
  ReplaceShootingMechanism<BoomerangBulletsShootingMechanism>(ShootingMechanism().BulletsCountToShoot() +
                                                              count);
  // The returns of the old volley are no longer heard, so its hidden wings would stay hidden.
  _view->ShowAllBoomerangs();
}

bool BoomerangAttackLogic::HasFlyingBoomerangs() const {
  auto* volleys = dynamic_cast<BoomerangBulletsShootingMechanism*>(&ShootingMechanism());
  return volleys && volleys->HasFlyingBoomerangs();
}

void BoomerangBlockWeapon::SwitchAttackLogic(AttackLogicType type) {
  BlockWeapon::SwitchAttackLogic(type);
  View->SetAttack(type != AttackLogicType::Deactivated);
}

// One volley in each cycle.
float BoomerangBlockWeapon::EstimateDps() const {
  // Power 10 with 2 boomerangs makes 4 hits, so an attack time of 1.5 and a reload of 0.5 seconds
  // give 20. A negative reload counts as 0.
  const float cycle = Stats.AttackTime.Value() + std::max(Stats.ReloadTime.Value(), 0.0f);
  return cycle > 0 ? Stats.AttackPower.Value() * float(HitsOfShot()) / cycle : 0;
}

}  // namespace Game::inline Weapons
