/*
 * Picks a flow boss's next attack and runs it to its end before another may start. AttackCheck is
 * the way in: it lets the flows check themselves, lets the attacker strike, and then, if nothing
 * is running, asks GetFlow for the next one and starts it as a routine. A flow drives the boss's
 * animator; the distant one also moves the gun's marker, and the gun's shot events come back to it
 * through the connection made in Init. _isAttackNow is what keeps two flows apart, and it falls
 * only when the flow's Attack has returned.
 */
#include "Features/Bosses/FlowBoss.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline Bosses {
namespace {
constexpr float FlowBossSpeed = 2.5f;     // units a second
constexpr float DelayAfterAppear = 1.5f;  // seconds
}  // namespace

// ---- flows

void BaseBossAttackFlow::BreakAttack() {
  _boss->bossAnimator->BreakAttackAnimation();
  // The area is closed here as well, so that a blow cut short can't leave it open.
  _boss->attacker->SetAreaOpen(false);
}

void BaseBossAttackFlow::PlaySound() const {
  if (_attackSettings.SoundType != SoundType::None) _audioService->PlaySound(_attackSettings.SoundType);
}

void BaseBossAttackFlow::Dispose() {
  if (_attackSettings.SoundType != SoundType::None)
    _audioService->TrySoftStopSound(_attackSettings.SoundType);
}

// The length of this attack comes from the game clock and not from its clip. With a
// DelayAfterAttack of 2 it lasts two seconds from its start, or less if the animator reports a
// break. The melee state is taken back in both cases.
Task<> LaboratoryBossMeleeAttackFlow::Attack() {
  BossAnimator& animator = *_boss->bossAnimator;
  animator.SetMeleeAttackState(true);
  PlaySound();
  animator.SetAttackState(_attackSettings.AttackIndex);
  const Clock& clock = World::Current().Clock();
  double end = clock.GameTime() + _attackSettings.DelayAfterAttack;
  while (clock.GameTime() < end && !animator.IsAttackBroken()) co_await NextFrame();
  animator.SetMeleeAttackState(false);
}

// Its sound may still wait for the blow, which doesn't come any more.
void LaboratoryBossMeleeAttackFlow::BreakAttack() {
  BaseBossAttackFlow::BreakAttack();
  Dispose();
}

void DumpBossDistanceAttackFlow::Init(BaseBoss& boss) {
  BaseBossAttackFlow::Init(boss);
  // Connected once, for all attacks to come. ShootBullet doesn't ask whether this flow is running;
  // the clip's events alone decide when it fires.
  _shots = boss.gun->ShootEvent.Connect([this] { ShootBullet(); });
}

Task<> DumpBossDistanceAttackFlow::Attack() {
  for (int clip = 0; clip < _attackSettings.MaxBulletsCount; ++clip) {
    _bulletsFiredCount = 0;
    _boss->gun->ShowMarker(true);
    ChangeBulletsTarget();
    co_await _boss->bossAnimator->PlayAttack(_attackSettings.AttackIndex);
    _boss->gun->ShowMarker(false);
    // The pause follows the last clip too. With two clips and a delay of 2, the boss is busy for
    // both clips and four seconds.
    co_await Seconds(_attackSettings.DelayAfterAttack);
  }
}

void DumpBossDistanceAttackFlow::BreakAttack() {
  BaseBossAttackFlow::BreakAttack();
  _boss->gun->ShowMarker(false);
}

void DumpBossDistanceAttackFlow::ShootBullet() {
  _boss->gun->AimBulletPoint();
  _boss->gun->Fire();
  // The count is raised only below, so the first shot of a clip counts as 0 and brings the sound.
  // With 3 shots to a clip, shots 1 and 2 are silent. The max keeps the remainder from dividing by
  // zero.
  if (_bulletsFiredCount % std::max(_attackSettings.ShootsInAnimation, 1) == 0) PlaySound();
  _bulletFired = true;
  if (++_bulletsFiredCount >= _attackSettings.ShootsInAnimation) _boss->gun->ShowMarker(false);
}

// The flag is read and cleared in one step, so a shot moves the target once, at the next check.
// With 3 shots to a clip that happens after the first and the second; after the third the marker
// is already hidden.
void DumpBossDistanceAttackFlow::CheckAttack() {
  if (std::exchange(_bulletFired, false) && _bulletsFiredCount < _attackSettings.ShootsInAnimation)
    ChangeBulletsTarget();
}

void DumpBossDistanceAttackFlow::ChangeBulletsTarget() {
  const std::vector<Ref<Block>>& blocks = _towerHolder->Tower->Blocks->List;
  if (blocks.empty()) return;
  // The empty list is turned away above because clamp needs an upper bound of at least 1. With a
  // range of 3 and two blocks left the clamp gives 2, so the highest index asked for is 1.
  int block = GetRandom(0, std::clamp(_attackSettings.BlockTargetRange, 1, int(blocks.size())) - 1);
  SceneObject& marker = _boss->gun->Retarget();
  // The setting is a speed and not a duration, so a farther block takes the marker longer.
  TweenMove(marker, blocks[size_t(block)]->CenterPos(), _attackSettings.MoveBulletTargetSpeed).BySpeed();
}

// ---- the boss

void BaseBoseWithFlow::OnInit() {
  for (const Ref<BaseBossAttackFlow>& flow : _attackFlows) {
    BossAttackRangeType range = flow->RangeType();
    bool isDistant = range == BossAttackRangeType::Distant;
    Log::Gameplay::Info("[BossDamage] {0}: flow {1} is {2} → damage {3:F1}", Object().Name,
                        isDistant ? "DumpBossDistanceAttackFlow" : "LaboratoryBossMeleeAttackFlow",
                        EnumName(range),
                        isDistant ? attacker->DistantAttackPower : attacker->CloseAttackPower);
    flow->Init(*this);
  }
  AimIndexChanged.Always([this](int index) { OnAimIndexChanged(index); });
}

// The attacker has its turn even while a flow runs, for that is when a clip's blow can land. Life
// is asked for again after it, so a boss who died meanwhile starts nothing new.
void BaseBoseWithFlow::AttackCheck(Healthable* tower) {
  if (!IsReady() || !IsAlive()) return;
  for (const Ref<BaseBossAttackFlow>& flow : _attackFlows) flow->CheckAttack();
  attacker->Attack();
  if (_isAttackNow || !IsAlive() || !tower || !tower->IsAlive()) return;
  _currentAttackFlow = GetFlow();
  if (!_currentAttackFlow) return;
  AdditionalAttackCheck();
  StartRoutine(StartAttack(*_currentAttackFlow), "The attack of a boss");
}

// Two steps of lookup: the active weak point selects a list, and the numbers in that list are
// places in _attackFlows. With lists {{0, 1}, {2}} in Loop mode the first weak point gives flows
// 0, 1, 0, 1, and the second gives 2 each time. No list, an empty one or mode None gives null, and
// then no attack starts. A number beyond _attackFlows throws.
BaseBossAttackFlow* BaseBoseWithFlow::GetFlow() {
  const auto& lists = ViewConfig().AttackFlowsByActiveAimIndex;
  if (_currentAimIndex >= lists.size() || lists[_currentAimIndex].empty()) return nullptr;
  const std::vector<int>& list = lists[_currentAimIndex];
  switch (ViewConfig().AttackFlowMode) {
    case AttackFlowMode::None:
      return nullptr;
    case AttackFlowMode::Random:
      return _attackFlows.at(size_t(GetRandom(list))).Get();
    case AttackFlowMode::Loop:
      break;
  }
  int flow = list[_currentAttackFlowIndex];
  _currentAttackFlowIndex = (_currentAttackFlowIndex + 1) % list.size();
  // Raised when the last flow of the list is chosen, thus before that flow has run.
  if (_currentAttackFlowIndex == 0) OnAttackLoopReset();
  return _attackFlows.at(size_t(flow)).Get();
}

Task<> BaseBoseWithFlow::StartAttack(BaseBossAttackFlow& flow) {
  _isAttackNow = true;
  co_await flow.Attack();
  _isAttackNow = false;
}

// An index without a list, which includes a negative one after the cast, changes nothing. Index 0
// breaks no attack; a later one breaks the flow chosen last.
void BaseBoseWithFlow::OnAimIndexChanged(int newIndex) {
  const auto& lists = ViewConfig().AttackFlowsByActiveAimIndex;
  if (size_t(newIndex) >= lists.size()) return;
  if (newIndex > 0 && _currentAttackFlow) _currentAttackFlow->BreakAttack();
  _currentAimIndex = size_t(newIndex);
  // The place in the loop is carried over but must fit the new list: place 2 becomes 0 in a list
  // of two. An empty list is skipped, as there is no remainder by zero.
  if (size_t count = lists[_currentAimIndex].size(); count > 0) _currentAttackFlowIndex %= count;
}

void BaseBoseWithFlow::StopSounds() {
  if (ViewConfig().IntroSound != SoundType::None) _audioService->TrySoftStopSound(ViewConfig().IntroSound);
  for (const Ref<BaseBossAttackFlow>& flow : _attackFlows)
    if (flow) flow->Dispose();
}

Task<> LaboratoryBoss::AppearanceMovement() {
  if (ViewConfig().IntroSound != SoundType::None) _audioService->PlaySound(ViewConfig().IntroSound);
  // His pace is the constant above; the Speed of his config isn't read here.
  co_await Approach(ViewConfig().DistanceToPlayer, [](float) { return FlowBossSpeed; });
  bossAnimator->SetArriveState();
  co_await Seconds(DelayAfterAppear);
}

}  // namespace Game::inline Bosses
