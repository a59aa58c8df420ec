/*
 * Moves a thrown attack through its flight and deals its damage. Init resets what the last throw
 * left, then ThrowBooster starts the movement and waits for the lifetime to run out. Meanwhile
 * PhysicsStep looks for victims in the attack area, and a stopping target or the road ends the
 * flight with a blow. _isFly is shared by both paths: once EndFlight clears it, further physics
 * steps do nothing.
 */
#include "Features/Infrastructure/Attacks/AttackObject.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Features/Infrastructure/Attacks/Blow.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Infrastructure {

void AttackObject::Init(float attackPower, Vec2 weaponTransformRight, AttackType,
                        const BlockWeaponData& weaponData) {
  _weaponData = weaponData;
  _weaponVector = weaponTransformRight;
  _damageData = std::make_shared<DamageData>(attackPower, DamageType::AOE);
  alreadyDamaged.clear();
  _rigidbody2D->SetSimulated(true);
  // StartMove only adds an impulse, so speed left from an earlier throw would add to the new one.
  _rigidbody2D->SetVelocity({});
  if (auto* group = Object().FindBelow<SortingGroup>(Search::WithInactive))
    group->SetOrder(OrderInLayerConstants::LongDamageEffects);
}

Task<> AttackObject::ThrowBooster() {
  // EndFlight cancels the token at the end of each throw, so the next wait needs a fresh one.
  _cancellationTokenSource.Renew();
  _isFly = true;
  StartMove();
  co_await Seconds(_timeToDestroy).With(_cancellationTokenSource.Token());
  ForceDestroyObject(*this);
}

void AttackObject::ForceDestroyObject(BaseAttackObject& attack) {
  EndFlight();
  // The callback is moved out before it runs. It may lead to Released, which clears OnWantDestroy,
  // and that must not destroy the function being executed.
  if (auto handBack = std::exchange(OnWantDestroy, nullptr)) handBack(attack);
}

void AttackObject::Released() {
  EndFlight();
  OnWantDestroy = nullptr;
}

bool AttackObject::EndFlight() {
  bool wasFlying = std::exchange(_isFly, false);
  _cancellationTokenSource.Cancel();
  return wasFlying;
}

void AttackObject::PhysicsStep() {
  if (_isFly) OnPhysicsStep();
}

void AttackObject::StartMove() { _rigidbody2D->AddImpulse(_weaponVector * vectorPower); }

void AttackObject::OnPhysicsStep() {
  bool isStopped = false;
  ForEachVictim(FindInArea(), Victims(), [&](Healthable& target) {
    if (isStopped || !_isFly) return;  // a kill may end the level
    // Asked before the hit, because the damage may kill the target. A target that was hit earlier
    // makes HitOnce false and so doesn't stop the flight.
    bool stops = StopsAt(target);
    isStopped = HitOnce(target) && stops;
  });
  // If a hit has already ended the flight, for example through Released, neither the blow nor the
  // destruction follows.
  if (!_isFly || !(isStopped || TouchesRoad(*attackArea))) return;
  EndFlight();
  SpawnBoosterHitBlow();
  Object().Destroy();
}

void AttackObject::SpawnBoosterHitBlow() {
  if (!_onBoosterHitBlow) return;
  auto& blow = Instantiate<Blow>(*_onBoosterHitBlow, {.Parent = Object().Parent()});
  blow.Object().SetPosition(Object().Position());
  // Comes after the placing, since Init strikes at once where the blow stands. The blow knows
  // nothing of alreadyDamaged, so it can strike a target that the body has hit.
  blow.Init(std::make_shared<DamageData>(_damageData->Damage, DamageType::AOE));
}

bool AttackObject::StopsAt(const Healthable& target) const {
  int layer = target.DamageColliderComponent().DamageableTransform().Layer();
  if (_weaponData.isEnemy) return GameLayers({"PlayerTower"}).Has(layer);
  return target.IsBossOrTower() || GameLayers({"EnemyTower"}).Has(layer);
}

bool AttackObject::TouchesRoad(const Collider& collider) {
  return collider.WorldBounds().min.y <= MiddleRoadHeight;
}

const std::vector<Collider*>& AttackObject::FindInArea() {
  ContactFilterSource side(_weaponData.isEnemy ? WeaponLayersType::playerOnly : WeaponLayersType::onlyEnemy);
  World::Current().Physics().Overlap(*attackArea, side.Layers, contactResults);
  return contactResults;
}

bool AttackObject::HitOnce(Healthable& target) {
  if (std::ranges::find(alreadyDamaged, &target, &Ref<Healthable>::Get) != alreadyDamaged.end()) return false;
  // Noted before the damage, so that a hit that leads back here finds the target already listed.
  alreadyDamaged.push_back(target);
  AddDamageLogicTo(target);
  Hit(target, _damageData);
  return true;
}

void AttackObject::Hit(Healthable& target, const DamagePtr& hit) {
  target.TakeDamage(hit);
  if (_effectComponent) _effectComponent->Attack(target);
}

}  // namespace Game::inline Infrastructure
