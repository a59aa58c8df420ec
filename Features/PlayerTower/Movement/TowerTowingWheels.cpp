/*
 * Looks each frame whether something tagged Enemy overlaps the train's wall while the train is
 * slow, and if so spins the wheels and lets them smoke. The result lies in IsTowingWheels, which
 * TowerMover reads to leave the animator's speed alone meanwhile.
 */
#include "Features/PlayerTower/Movement/TowerTowingWheels.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float CrushingSpeed = 2;  // units a second
constexpr float SpinningSpeed = 20;

}  // namespace

// Reads the mover's speed, which during a planned drive comes from the profile and not from the
// body.
bool TowerTowingWheels::CanCrushEnemy() const {
  return _towerHolder->Tower->Mover->GetCurrentVelocityX() < CrushingSpeed;
}

bool TowerTowingWheels::IsHeldByEnemy() {
  World::Current().Physics().Overlap(*_towerHolder->Tower->wallCollider, LayerMask::Everything(),
                                     _contactResults);
  return std::ranges::any_of(_contactResults,
                             [](const Collider* other) { return other->Object().Tag == "Enemy"; });
}

Task<> TowerTowingWheels::CheckEnemyHitInTower(CancelToken token) {
  Ref<EffectPlayer> smoke = _effectsService->GetEffect(EffectName::TowerTowing);
  if (smoke) {
    smoke->Object().SetParent(_smokeTarget.Get());
    smoke->Object().SetLocalPosition({});
  }
  bool goesOn = true;
  while (goesOn) {
    bool isTowing = IsHeldByEnemy() && CanCrushEnemy();
    if (isTowing) _viewComponent->SetAnimatorSpeed(SpinningSpeed);
    // Only a change starts or stops the smoke, not every frame.
    if (isTowing != IsTowingWheels && smoke) isTowing ? smoke->PlayWithoutRelease() : smoke->StopEmit();
    IsTowingWheels = isTowing;
    // Cancelling makes this false instead of leaving the method here, so the flag and the smoke
    // are still cleared up below.
    goesOn = co_await NextFrame().With(token).Completed();
  }
  IsTowingWheels = false;
  if (smoke) smoke->Release();
}

}  // namespace Game::inline PlayerTower
