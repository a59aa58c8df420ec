#include "Features/Bosses/WalkingBoss.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Bosses {

// Lengths are units, times are seconds.
struct WalkingBossKind {
  BossClass name;
  int backOrder = OrderInLayerConstants::Boss, frontOrder = OrderInLayerConstants::BossFront;
  float speed = 2.5f;
  float slowestSpeed = 0;  // if he slows down as he comes near
  float stopDistance = 0;  // if it isn't that of his row
  bool stopsDead = false;  // and his legs are still from then on
  float arrivalSeconds = 0;
  BossAttackSoundDescription spawnSound, arrivalSounds[2], attackSound;
};

namespace {

constexpr float PauseAfterAttack = 2;
constexpr float SlowsDownWithin = 7;
constexpr float SmokesBelow = 0.3f;  // of his health
constexpr int BehindRaiders = -13280, BeforeGuns = -2000;

constexpr WalkingBossKind WalkingBossKinds[] = {
    {.name = BossClass::CircusBoss,
     .frontOrder = BeforeGuns,
     .speed = 3,
     .stopDistance = 5,
     .stopsDead = true,
     .arrivalSeconds = 1.5f,
     .arrivalSounds = {{SoundType::CircusBossIntro}},
     .attackSound = {SoundType::CircusBossAttack}},
    {.name = BossClass::SpaceInsectBoss,
     .backOrder = BehindRaiders,
     .spawnSound = {SoundType::SpaceInsectsBossSpawn},
     .attackSound = {SoundType::SpaceInsectsBossAttack}},
    {.name = BossClass::SpiderBoss, .attackSound = {SoundType::SpiderBossAttack}},
    {.name = BossClass::ZombieBeachBoss,
     .backOrder = BehindRaiders,
     .frontOrder = BeforeGuns,
     .speed = 5,
     .slowestSpeed = 1,
     .arrivalSeconds = 4,
     .arrivalSounds = {{SoundType::BeachBossSpawn}, {SoundType::BeachBossFirstWalk, 3}},
     .attackSound = {SoundType::BeachBossAttack, 1.2f}},
    {.name = BossClass::ZombieFarmBoss, .attackSound = {SoundType::ZombieFarmBossAttack}},
};

}  // namespace

void WalkingBoss::OnInit() {
  _kind = std::ranges::find(WalkingBossKinds, ViewConfig().Class, &WalkingBossKind::name);
  SetSortingOrders(_kind->backOrder, _kind->frontOrder);
  if (!smokeEffect) return;
  _hurt = DamageComponent().OnDamageTaken.Connect([this](const DamagePtr&) {
    if (HealthComponent().HealthNormalized() >= SmokesBelow) return;
    smokeEffect->Play();
    _hurt.Disconnect();
  });
}

Task<> WalkingBoss::AppearanceMovement() {
  Play(_kind->spawnSound);
  if (_groundMoveEffect) _groundMoveEffect->Play();
  float stopDistance = _kind->stopDistance > 0 ? _kind->stopDistance : ViewConfig().DistanceToPlayer;
  co_await Approach(stopDistance, [this](float distance) { return SpeedAt(distance); });
  if (_groundMoveEffect) _groundMoveEffect->StopEmitting();
  bossAnimator->SetArriveState();
  if (_kind->stopsDead) Run(bossAnimator->Stop(), "The halt of a boss");
  for (BossAttackSoundDescription sound : _kind->arrivalSounds) Play(sound);
  if (_kind->arrivalSeconds > 0) co_await Seconds(_kind->arrivalSeconds);
}

float WalkingBoss::SpeedAt(float distance) const {
  if (_kind->slowestSpeed == 0 || distance >= SlowsDownWithin) return _kind->speed;
  float slowestAt = ViewConfig().SpawnDistanceBeforePlayer;
  float part =
      slowestAt == SlowsDownWithin ? 0 : Clamp01((distance - slowestAt) / (SlowsDownWithin - slowestAt));
  return Lerp(_kind->slowestSpeed, _kind->speed, part);
}

void WalkingBoss::Move() {
  if (!_kind->stopsDead || !IsReady()) BaseBoss::Move();
}

void WalkingBoss::AttackCheck(Healthable* tower) {
  if (!IsReady() || !IsAlive()) return;
  attacker->Attack();
  if (_isAttackNow || !IsAlive() || !tower || !tower->IsAlive()) return;
  _isAttackNow = true;
  StartRoutine(AttackRoutine(), "The attack of a boss");
}

Task<> WalkingBoss::AttackRoutine() {
  Play(_kind->attackSound);
  co_await bossAnimator->PlayAttack(0);
  co_await Seconds(PauseAfterAttack);
  _isAttackNow = false;
}

void WalkingBoss::Play(BossAttackSoundDescription sound) const {
  if (sound.SoundType != SoundType::None) _audioService->PlaySound(sound.SoundType, sound.Delay);
}

void WalkingBoss::StopSounds() {
  if (!_kind) return;
  for (auto sound : {_kind->spawnSound, _kind->arrivalSounds[0], _kind->arrivalSounds[1], _kind->attackSound})
    if (sound.SoundType != SoundType::None) _audioService->TrySoftStopSound(sound.SoundType);
}

}  // namespace Game::inline Bosses
