/*
 * Lets enemies shoot at the train. Attack keeps the living train in AllEnemies, and CanShoot
 * consults that list before a shot leaves. For single shots, ShotEvent picks a block, LaunchFor
 * works out speed and direction, and SpawnBullet sends a pooled bullet off. For bursts, one
 * routine moves an aim point over the blocks in phases while another fires along the barrel, which
 * the arm keeps turned to that point. The pools must be filled before the first shot, since asking
 * for a bullet without one throws.
 */
#include "Features/Enemies/Attack/Shooters.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float ArcGravity = 9.81f, SlowestArc = 1, FastestArc = 15;
constexpr int AboveShooter = 200;  // in the drawing order

Vec2 BackwardAxis(const SceneObject& object) { return object.World().Direction({-1, 0}).Normalized(); }

}  // namespace

void PointArmAt(SceneObject& arm, const SceneObject& muzzle, Vec2 target) {
  Vec2 shoulder = arm.Position().XY(), way = target - shoulder, barrel = BackwardAxis(muzzle);
  // Closer than 0.1 units to the shoulder, the direction means too little to turn by.
  if (way.LengthSquared() < 0.01f) return;
  // The barrel's line passes the shoulder at this distance, however the arm is turned.
  float beside = Dot(muzzle.Position().XY() - shoulder, {-barrel.y, barrel.x});
  // The barrel runs beside the shoulder, so pointing it in the target's direction would miss by
  // that distance. At 0.5 beside and a target 5 away, asin(0.1) corrects by about 5.7 degrees. The
  // clamp keeps asin defined when the target is nearer than the barrel's line.
  float goal = std::atan2(way.y, way.x) - std::asin(std::clamp(beside / way.Length(), -1.0f, 1.0f));
  float turn = DeltaAngle(std::atan2(barrel.y, barrel.x) * RadiansToDegrees, goal * RadiansToDegrees);
  // Adds the missing turn to the present angle, so the angles of the arm's parents needn't be
  // known.
  arm.SetLocalAngle(arm.LocalAngle() + turn);
}

void ShootableEnemyAttacker::Init(float attackPower, AttackDescription& description) {
  EnemyAttacker::Init(attackPower, description);
  if (description.distanceAttackComponent) description.distanceAttackComponent->Init(*this);
}

void ShootableEnemyAttacker::Attack(const AttackList& targets) {
  // An empty list changes nothing: the train found earlier stays the target.
  if (targets.empty()) return;
  AllEnemies.clear();
  auto train = std::ranges::find_if(
      targets, [](auto& target) { return dynamic_cast<TowerHealthable*>(target.Get()); });
  // A dead train leaves AllEnemies empty, and that alone keeps CanShoot false.
  _inAttackNow = train != targets.end() && (*train)->IsAlive();
  if (_inAttackNow) AllEnemies.push_back(*train);
}

void ShootableEnemyAttacker::SpawnEnemiesManually(int enemyLevelIndex, Vec3 position) {
  if (_manuallySpawnEnemyCallback) _manuallySpawnEnemyCallback(enemyLevelIndex, position, _currentSkinIndex);
}

// ---- single shots

int EnemyDistanceShotAttackComponent::BlocksCount() const {
  return TowerHolder->Tower ? int(TowerHolder->Tower->Blocks->List.size()) : 0;
}

Vec2 EnemyDistanceShotAttackComponent::BlockPosition(int index) const {
  // The index isn't checked; callers make sure first that there is a train with blocks.
  return TowerHolder->Tower->Blocks->List[size_t(index)]->Object().Position().XY();
}

// A clip runs on for a moment after its shooter's death.
bool EnemyDistanceShotAttackComponent::CanShoot() const {
  // The attacker is tested first, because it is missing until Init and the rest goes through it.
  return ShootableAttacker && !ShootableAttacker->AllEnemies.empty() && ShootableAttacker->CanAttack &&
         ShootableAttacker->Object().Get<Healthable>().IsAlive() && BlocksCount() > 0;
}

void EnemyDistanceShotAttackComponent::ShotEvent() {
  if (!CanShoot()) return;
  int count = BlocksCount();
  // Block 0 is the top one, so the low blocks are at the end of the list. With 5 blocks and a
  // MaxShotHeight of 3, the choice is among 2, 3 and 4. The clamp leaves at least the last block
  // and at most the whole train.
  int block =
      Shot.OnlyTopBlockAttacked ? 0 : GetRandom(count - std::clamp(Shot.MaxShotHeight, 1, count), count - 1);
  Vec2 aim = BlockPosition(block) + Vec2{Shot.ShotRightOffset, 0.6f} + RandomPointInUnitCircle() * 0.5f;
  SpawnBullet(LaunchFor(Shot, aim - _shotSourcePoint->Position().XY()));
}

// For an arc, the angle is chosen first and then the speed that brings a throw at this angle
// through the target. For a target 6 to the left at the same height and 45 degrees, drop is 6 and
// the speed sqrt(9.81 * 36 / 6), about 7.7, before the factor.
EnemyDistanceShotAttackComponent::Launch EnemyDistanceShotAttackComponent::LaunchFor(
    const EnemyShotConfig& shot, Vec2 way) {
  if (!shot.ParabolicTrajectory) return {shot.ShotVelocity, way.Normalized(), 0};
  float factor = shot.ParabolicGravityFactor * 1.2f;
  // Measured from the way to the left, which is why x changes its sign.
  float direct = std::atan2(std::abs(way.y), -way.x) * RadiansToDegrees;
  float angle = std::clamp(direct + shot.CurvePowerInDegree, shot.MinParabolicAngleInDegree,
                           shot.MaxParabolicAngleInDegree) *
                DegreesToRadians;
  float cos = std::cos(angle), tan = std::tan(angle);
  // Near 0 when the angle points straight at the target, where no finite speed would do; the lower
  // bound avoids dividing by 0, and the clamp below limits the speed.
  float drop = std::max(std::abs(2 * (way.y + way.x * tan) * cos * cos), 1e-6f);
  float speed = factor * std::sqrt(ArcGravity * way.x * way.x / drop);
  // Speed times the factor and gravity times its square give the same curve, flown faster. A
  // ParabolicGravityFactor of 1 makes the factor 1.2 and the gravity scale 1.44. A speed that the
  // clamp changes no longer fits the curve to the target.
  return {std::clamp(speed, SlowestArc, FastestArc), Vec2{-1, tan}.Normalized(), factor * factor};
}

void EnemyDistanceShotAttackComponent::SpawnBullet(const Launch& launch) {
  const IEnemyBulletHolder& holder = BulletHolder();
  EnemyBullet& bullet = EnemyBulletsPoolService->GetBullet(GenerateIndex(holder.BulletTemplate().Name));
  bullet.Object().SetPosition(_shotSourcePoint->Position().XY());
  // Set outright and not multiplied, so a bullet doesn't grow with each use.
  bullet.Object().SetLocalScale(World::Current().LooksDice().Number(1, 1.2f));
  if (const Picture* sprite = SkinPicture("shot")) bullet.SetSpriteForBullet(*sprite);
  if (const Picture* sprite = SkinPicture("shot-drops")) bullet.SetSpriteForMouthDrops(*sprite);
  // An empty name tells the bullet to end without an effect.
  auto nameOf = [](const Template* effect) { return effect ? effect->Name : std::string(); };
  // The power is read at the moment of the shot, so OverrideAttackPower counts from the next
  // bullet on.
  bullet.Init({.attackPower = ShootableAttacker->AttackPower(),
               .speed = launch.speed,
               .dir = launch.dir,
               .gravityScale = launch.gravityScale,
               .onHeroHitEffectName = nameOf(holder.OnHeroHitEffect()),
               .onRoadHitEffectName = nameOf(holder.OnRoadHitEffect()),
               .onHeroHitEffectSprites = {SkinPicture("hit"), SkinPicture("hit-glow")},
               .onRoadHitEffectSprites = {SkinPicture("road-hit"), SkinPicture("road-hit-glow")},
               .sortingOrder = ShootableAttacker->sortingGroup->Order() + AboveShooter,
               .EnemyBulletsPoolService = &*EnemyBulletsPoolService,
               .root = EffectsHolderProvider->GetLevelEffectsRoot(),
               .heroHitSound = GetProjectileHitSound()});
  if (Shot.Sound != SoundType::None) _audioService->PlaySound(Shot.Sound);
  if (_shotFireParticle) _shotFireParticle->Play();
  if (_bulletShellParticle) _bulletShellParticle->Play();
}

const Picture* EnemyDistanceShotAttackComponent::SkinPicture(std::string_view part) const {
  // Looks at inactive parts too, so a skin can carry pictures that it doesn't show itself. Without
  // such a part the bullet keeps its own picture.
  for (const SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (sprite->Object().Name == part) return sprite->Picture();
  return nullptr;
}

SoundType EnemyDistanceShotAttackComponent::GetProjectileHitSound() const {
  auto* enemy = Object().FindInParents<MovableEnemy>();
  return enemy ? enemy->enemyConfig->ProjectileHitSound : SoundType::None;
}

// ---- bursts

void EnemyDistanceShotIkAimedAttackComponent::Init(ShootableEnemyAttacker& attacker) {
  EnemyDistanceShotAttackComponent::Init(attacker);
  _attackerEvents += attacker.OnAttackReset.Connect([this] { ResetRotationToTarget(); });
  _attackerEvents += attacker.Object().Get<Healthable>().OnDied.Connect([this] { OnAttackerDied(); });
  // As a child of the train, the aim point travels with it between its own moves. The train must
  // therefore exist by now.
  _ikAimTransform->SetParent(&TowerHolder->Tower->Object());
  _ikAimTransform->SetLocalPosition(Vec2{0, DefaultAimLocalHeight()});
}

void EnemyDistanceShotIkAimedAttackComponent::Destroyed() {
  if (_ikAimTransform) _ikAimTransform->Destroy();  // it hangs on the train
}

void EnemyDistanceShotIkAimedAttackComponent::LateFrame() {
  // Runs late in each frame, so that the arm's turn outlasts the pose of the clip.
  if (_ikAimTransform && ShootableAttacker && ShootableAttacker->CanAttack && !_isDead)
    PointArmAt(*_arm, *_shotSourcePoint, _ikAimTransform->Position().XY());
}

Task<> EnemyDistanceShotIkAimedAttackComponent::StartShooting() {
  // Holds the gunner back until he has his attacker, there is a train, and he is near enough to it
  // along x.
  while (!ShootableAttacker || !TowerHolder->Tower ||
         Object().Position().x - TowerHolder->Tower->Object().Position().x > Shot.ShootingStartMaxDistance)
    co_await NextFrame();
  co_await Seconds(Shot.ShootingStartDelay);
  // Fires on its own from here on; the phases below steer it through _isReloadState.
  StartRoutine(ShootingLoop(), "The shots of a gunner");
  // A gunner who was held from the start has seen no train yet.
  while (!ShootableAttacker->CanAttack) co_await NextFrame();
  while (!HasEnded() && _ikAimTransform) {
    MoveAimTo(0, 0.5f, Shot.AimToTopDuration);
    // The shots begin while the aim is still rising: with an AimToTopDuration of 1 second, after
    // 0.4, and the remaining 0.6 completes the move.
    co_await Seconds(Shot.AimToTopDuration * 0.4f);
    SetAttackState(true);
    co_await Seconds(Shot.AimToTopDuration * 0.6f);
    Task<> phase = AttackPhase();
    StartRoutine(phase, "The aim of a gunner");
    co_await Seconds(Shot.AttackDuration);
    // The sweep has no end of its own while the gunner fights, so it is ended here once
    // AttackDuration is over.
    phase.End();
    StartReloadState();
    co_await Seconds(Shot.ReloadDuration);
  }
}

Task<> EnemyDistanceShotIkAimedAttackComponent::AttackPhase() {
  while (!HasEnded() && _ikAimTransform) {
    // A random block below the top one, or the top one itself when no other is left.
    int block = BlocksCount() < 2 ? 0 : GetRandom(1, BlocksCount() - 1);
    co_await MoveAimTo(block, 0.7f, Shot.AimToTargetSpeed).BySpeed();
    // The aim point may have gone during the wait, so it is tested again. BySpeed makes the last
    // argument a speed in place of a duration.
    if (_ikAimTransform) co_await MoveAimTo(0, 0.5f, Shot.AimToTargetSpeed).BySpeed();
  }
}

Task<> EnemyDistanceShotIkAimedAttackComponent::ShootingLoop() {
  while (_ikAimTransform) {
    if (_isReloadState || !CanShoot()) {
      // Waits a frame and asks again, so that the loop outlives reloads and stuns.
      co_await NextFrame();
      continue;
    }
    PointArmAt(*_arm, *_shotSourcePoint,
               _ikAimTransform->Position().XY());  // the clip has just posed the arm
    // The bullet follows the barrel and not the aim point, without gravity, so what is seen is
    // where it goes.
    SpawnBullet({Shot.ShotVelocity, BackwardAxis(*_shotSourcePoint), 0});
    Object().Get<Animator>().Trigger("shot");
    co_await Seconds(Shot.ShotsDelay);
  }
}

void EnemyDistanceShotIkAimedAttackComponent::SetAttackState(bool attack) {
  _isReloadState = !attack;
  Object().Get<Animator>().Set("enemy attack", attack);
}

void EnemyDistanceShotIkAimedAttackComponent::StartReloadState() {
  SetAttackState(false);
  MoveAimToDefault();
}

Tween EnemyDistanceShotIkAimedAttackComponent::MoveAimTo(int block, float height, float seconds) {
  Vec2 point = BlockPosition(block) + Vec2{1, height + GetRandom(-0.2f, 0.2f)};
  // One tween at a time may move the aim; two would pull it to different places. The new one is
  // returned so that the caller can wait for it.
  _aimMoveTween.Kill();
  return _aimMoveTween = TweenMove(*_ikAimTransform, point, seconds).Ease(Ease::InOutSine);
}

void EnemyDistanceShotIkAimedAttackComponent::MoveAimToDefault() {
  _aimMoveTween.Kill();
  if (!_ikAimTransform) return;
  _aimMoveTween = TweenMoveLocal(*_ikAimTransform, {0, DefaultAimLocalHeight()}, Shot.AimToDefaultSpeed)
                      .BySpeed()
                      .Ease(Ease::InOutSine);
}

void EnemyDistanceShotIkAimedAttackComponent::ResetRotationToTarget() {
  _isResetAttack = true;
  // Ends phases and shots together. The way home comes after it and is a tween, not a routine, so
  // it still runs.
  StopRoutines();
  StartReloadState();
}

void EnemyDistanceShotIkAimedAttackComponent::OnAttackerDied() {
  _isDead = true;
  // Moved from the train to the gunner before the reset, because the way home is measured in the
  // parent's space.
  if (_ikAimTransform) _ikAimTransform->SetParent(&Object());
  ResetRotationToTarget();
}

}  // namespace Game::inline Enemies
