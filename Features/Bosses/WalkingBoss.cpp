/*
 * Walks a boss up to the train and then repeats attack 0 with a pause after each. What sets one
 * such boss apart from another is read from ViewConfig(): speeds, drawing order, sounds and
 * whether he stands still. AppearanceMovement brings him in, with SpeedAt giving his pace by
 * distance; after that AttackCheck starts AttackRoutine whenever _isAttackNow is clear. The flag
 * stays set through the pause, which is what spaces the attacks.
 */
#include "Features/Bosses/WalkingBoss.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Bosses {

namespace {

constexpr float PauseAfterAttack = 2;  // seconds
constexpr float SlowsDownWithin = 7;   // units
constexpr float SmokesBelow = 0.3f;    // of his health
constexpr int BehindRaiders = -13280, BeforeGuns = -2000;

}  // namespace

void WalkingBoss::OnInit() {
  SetSortingOrders(ViewConfig().BehindRaiders ? BehindRaiders : OrderInLayerConstants::Boss,
                   ViewConfig().BeforeGuns ? BeforeGuns : OrderInLayerConstants::BossFront);
  if (!smokeEffect) return;
  // The connection ends itself at the first hit that finds him below 0.3 of his health, so the
  // smoke is started once. At exactly 0.3 it isn't started yet.
  _hurt = DamageComponent().OnDamageTaken.Connect([this](const DamagePtr&) {
    if (HealthComponent().HealthNormalized() >= SmokesBelow) return;
    smokeEffect->Play();
    _hurt.Disconnect();
  });
}

Task<> WalkingBoss::AppearanceMovement() {
  Play({ViewConfig().IntroSound});
  if (_groundMoveEffect) _groundMoveEffect->Play();
  co_await Approach(ViewConfig().DistanceToPlayer, [this](float distance) { return SpeedAt(distance); });
  if (_groundMoveEffect) _groundMoveEffect->StopEmitting();
  bossAnimator->SetArriveState();
  // Run and not awaited, so the arrival sounds and the wait below don't hang on the halt.
  if (ViewConfig().StopsDead) Run(bossAnimator->Stop(), "The halt of a boss");
  for (BossAttackSoundDescription sound : ViewConfig().ArrivalSounds) Play(sound);
  if (ViewConfig().ArrivalSeconds > 0) co_await Seconds(ViewConfig().ArrivalSeconds);
}

// A SlowestSpeed of 0 means that he doesn't slow down at all. With speeds 1 and 2.5 and slowestAt
// 5, distance 6 gives a part of 0.5 and a speed of 1.75; from 5 inwards it stays 1. If slowestAt
// equals the 7 units of SlowsDownWithin, the division is avoided and he drops to the slowest speed
// at once.
float WalkingBoss::SpeedAt(float distance) const {
  if (ViewConfig().SlowestSpeed == 0 || distance >= SlowsDownWithin) return ViewConfig().Speed;
  float slowestAt = ViewConfig().SpawnDistanceBeforePlayer;
  float part =
      slowestAt == SlowsDownWithin ? 0 : Clamp01((distance - slowestAt) / (SlowsDownWithin - slowestAt));
  return Lerp(ViewConfig().SlowestSpeed, ViewConfig().Speed, part);
}

void WalkingBoss::Move() {
  if (!ViewConfig().StopsDead || !IsReady()) BaseBoss::Move();
}

void WalkingBoss::AttackCheck(Healthable* tower) {
  if (!IsReady() || !IsAlive()) return;
  // Before the check of _isAttackNow, because a blow lands while its attack is still running.
  attacker->Attack();
  if (_isAttackNow || !IsAlive() || !tower || !tower->IsAlive()) return;
  _isAttackNow = true;
  StartRoutine(AttackRoutine(), "The attack of a boss");
}

Task<> WalkingBoss::AttackRoutine() {
  // He may still be arriving. Then the blow waits, and so does its sound.
  if (co_await bossAnimator->BeginAttack(0)) Play(ViewConfig().AttackSound);
  // Awaited whether or not the attack began, so the pause counts from its end.
  co_await bossAnimator->EndOfAttack(0);
  co_await Seconds(PauseAfterAttack);
  _isAttackNow = false;
}

void WalkingBoss::Play(BossAttackSoundDescription sound) const {
  // None is sorted out here, so callers may pass a config entry that was left empty.
  if (sound.SoundType != SoundType::None) _audioService->PlaySound(sound.SoundType, sound.Delay);
}

void WalkingBoss::StopSounds() {
  auto stop = [this](SoundType sound) {
    if (sound != SoundType::None) _audioService->TrySoftStopSound(sound);
  };
  stop(ViewConfig().IntroSound);
  for (const BossAttackSoundDescription& sound : ViewConfig().ArrivalSounds) stop(sound.SoundType);
  stop(ViewConfig().AttackSound.SoundType);
}

}  // namespace Game::inline Bosses
