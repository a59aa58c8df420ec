/*
 * Marches a boss up to the train and then lets him shoot and strike in turn. AttackCheck chooses
 * an attack index, sends the marker on its way for a volley and starts MeleeAttackRoutine, which
 * in spite of its name runs both kinds. During a volley the marker's tween and the firing loop run
 * side by side, tied only by the gun. _isAttackNow holds off the next choice until the rest after
 * the attack is over. His clips call back into the gun and BreakAttack through the events bound in
 * OnInit.
 */
#include "Features/Bosses/MilitaryBoss.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Bosses {
namespace {

// These numbers go to the animator as attack indexes and are also the places in AttackSoundConfig,
// so the order there has to match.
constexpr int VolleyAttack = 0, MeleeAttack = 1, FirstVolleyAtOneBlock = 2;
constexpr int OnlyVolleysAtAim = 2;
constexpr float MarchSpeed = 5;  // units a second
// Seconds.
constexpr float DelayBeforeReady = 1.5f, RestAfterAttack = 2;
constexpr float ShootInterval = 0.15f, AimingDelay = 0.3f, TimeToTargetBlock = 0.6f,
                TimeToTargetWithoutBlocks = 0.35f;

// It arrives in half its time: against one block the shots fly almost level until then.
std::shared_ptr<const Curve> AimingFirstBlockCurve() {
  static const auto curve = std::make_shared<const Curve>(Curve{{0, 0}, {0.5f, 1, Ease::OutQuad}, {1, 1}});
  return curve;
}

}  // namespace

void MilitaryBoss::OnInit() {
  AimIndexChanged.Always([this](int index) { _currentAimIndex = index; });
  bossAnimator->On("AimBulletPoint", [this] { gun->AimBulletPoint(); });
  bossAnimator->On("BreakAttack", [this] { BreakAttack(); });
}

Task<> MilitaryBoss::AppearanceMovement() {
  _audioService->PlaySound(SoundType::MilitaryBossAttackSpawn);
  co_await Approach(ViewConfig().DistanceToPlayer, [](float) { return MarchSpeed; });
  bossAnimator->SetArriveState();
  co_await Seconds(DelayBeforeReady);
  bossAnimator->SetLegsLayerWeight(0);
}

void MilitaryBoss::Move() {
  // Once he is ready the base movement is no longer run.
  if (!IsReady()) BaseBoss::Move();
}

void MilitaryBoss::EveryFrame() {
  HealthView()->healthBar->Object().SetPosition(_healthBarFollowPoint->Position());
}

void MilitaryBoss::AttackCheck(Healthable* tower) {
  if (!IsReady() || !IsAlive()) return;
  // _attackIndex still holds the attack in progress here, so the attacker strikes during a blow
  // and not during a volley.
  if (_attackIndex == MeleeAttack) attacker->Attack();
  if (_isAttackNow || !IsAlive()) return;
  _attackIndex = ChooseAttack();
  if (!tower || !tower->IsAlive()) return;
  _isAttackNow = true;
  if (_attackIndex != MeleeAttack)
    ChangeBulletsTarget({0, tower->DamageColliderComponent().DamageCollider->WorldBounds().Center().y});
  StartRoutine(MeleeAttackRoutine(_attackIndex), "The attack of a boss");
}

// The counter rises at each call, even when the weak point decides, so the turns go on underneath.
// With three blocks the counts 0, 1, 2, 3 give volley, blow, volley, blow. With a single block it
// is the special first volley and then plain volleys.
int MilitaryBoss::ChooseAttack() {
  int count = _attackIndexCounter++;
  if (_currentAimIndex == OnlyVolleysAtAim) return VolleyAttack;
  if (count == 0) return BlocksCount() < 2 ? FirstVolleyAtOneBlock : VolleyAttack;
  return BlocksCount() == 1 ? VolleyAttack : count % 2;
}

// With three blocks the marker waits 0.3 seconds, goes to block 1 in 0.6 and to block 2 in another
// 0.6. With one block it goes to start first, since there is no block before the last. With none
// it goes straight to start, without the wait.
void MilitaryBoss::ChangeBulletsTarget(Vec2 start) {
  gun->ShowMarker(true);
  SceneObject& marker = gun->Retarget();
  int blocks = BlocksCount();
  if (blocks == 0) return void(TweenMove(marker, start, TimeToTargetWithoutBlocks));
  Sequence(marker)
      .Interval(AimingDelay)
      .Append(TweenMove(marker, blocks == 1 ? start : BlockBounds(blocks - 2).Center(), TimeToTargetBlock)
                  .Ease(Ease::InOutSine))
      .Append(TweenMove(marker, BlockBounds(blocks - 1).Center(), TimeToTargetBlock)
                  .Ease(AimingFirstBlockCurve()));
}

Task<> MilitaryBoss::MeleeAttackRoutine(int attackIndex) {
  const auto& sounds = ViewConfig().AttackSoundConfig;
  // An attack beyond the end of the list, or one with None, is simply silent.
  if (auto index = size_t(attackIndex); index < sounds.size() && sounds[index].SoundType != SoundType::None)
    _audioService->PlaySound(sounds[index].SoundType, sounds[index].Delay);
  if (attackIndex == MeleeAttack)
    co_await bossAnimator->PlayAttack(attackIndex);
  else if (co_await bossAnimator->BeginAttack(attackIndex))
    co_await FireBulletsWhileAttacking(attackIndex);
  gun->ShowMarker(false);
  co_await Seconds(RestAfterAttack);
  _isAttackNow = false;
}

Task<> MilitaryBoss::FireBulletsWhileAttacking(int attackIndex) {
  const Clock& clock = World::Current().Clock();
  double nextShot = 0;
  // The clip sets the length of the volley: the loop ends when its state is left or broken. As
  // nextShot begins at 0, the first shot comes at once.
  while (bossAnimator->IsAttackStateNow(attackIndex) && !bossAnimator->IsAttackBroken()) {
    if (clock.GameTime() >= nextShot) {
      // Half a frame is taken off so that a shot due at about this frame isn't put off to the next
      // by rounding.
      nextShot = clock.GameTime() + ShootInterval - Clock::FrameLength / 2;
      gun->Fire();
      _audioService->PlaySound(SoundType::MilitaryBossAttackShot);
    }
    co_await NextFrame();
  }
}

void MilitaryBoss::BreakAttack() {
  bossAnimator->BreakAttackAnimation();
  attacker->SetAreaOpen(false);
}

void MilitaryBoss::StopSounds() {
  // This list is fixed and not read from the config, so another sound named in AttackSoundConfig
  // isn't stopped unless it is added here.
  for (SoundType sound : {SoundType::MilitaryBossAttackSpawn, SoundType::MilitaryBossAttackShot,
                          SoundType::MilitaryBossAttackMelee})
    _audioService->TrySoftStopSound(sound);
}

}  // namespace Game::inline Bosses
