/*
 * Plays an attack in two stages: a burst that damages each enemy once, then a rain during which a
 * zone poisons them. Run fixes the zone between the cowcatcher and the edge of view and starts two
 * tween sequences side by side, one for the jar and one for the pistol. The end of the jar's
 * sequence starts the rain, the damage routine and the countdown to the release. The poison
 * depends on one flag, which the routine or a drop on an enemy opens and the physics step reads.
 */
#include "Features/BoosterButton/Attacks/PlasmaRain.hpp"

#include <cmath>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/BoosterButton/TowerPipeWeaponComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr PlasmaRainBoosterParams FallbackRain{.Damage = 80};  // its poison takes nothing

// Units.
constexpr Vec2 RainPoint{5, 7};             // from the train
constexpr Vec2 JarInPipe{-0.1f, -0.2f};     // from its muzzle
constexpr Vec2 PistolOnRoof{0.62f, 2.05f};  // from the hero's feet
constexpr float JarJumpHeight = 2.3f, JarTurn = 570;
constexpr float RainBulletSpeed = 35;

// Seconds.
constexpr float JarDelay = 0.1f, JarSpinDelay = 0.04f, JarGrowTime = 0.08f;
constexpr float PistolAimTime = 0.225f, PistolFlashTime = 0.025f, PistolRestTime = 0.45f;
constexpr float DamageActiveDelay = 0.3f, DamageSequenceDuration = 0.5f;
constexpr float AttackAreaEnableDelay = 0.5f, AttackAreaDisableDelay = 4.2f, RainLifeTime = 7;
constexpr float RainSeconds = 4.4f;  // the last drop lands before the zone closes

// A taller train throws from higher up.
float JarFlightSeconds(size_t blockCount) { return (1.1f - 0.06f * float(blockCount)) * 0.6f; }

float AngleTowards(Vec2 from, Vec2 to) { return DegreesOf(to - from); }

}  // namespace

void PlasmaRain::Build() {
  using Order = OrderInLayerConstants;
  _rainPoint = Object().AddChild("rain point");
  _rainPoint->SetLocalPosition(RainPoint);
  // The burst belongs to the rain point and not to the jar, since ExplodeJar switches the jar off
  // just before it plays the burst.
  _flyJarDestroyEffect = AddEffect(*_rainPoint, "plasma-jar-burst", Order::LongDamageEffects);
  _flyJarRoot = _rainPoint->AddChild("jar");
  _flyJarRoot->Add<SpriteRenderer>("booster-jar.jar", Order::LongDamageEffects);
  _flyJarTrailEffect = AddEffect(*_flyJarRoot, "plasma-jar-trail", Order::LongDamageEffects - 1);

  _pistolSystemRoot = AddFigure(Object(), "booster-pistol");
  _pistolSystemRoot->Add<SortingGroup>(Order::BackPlayerWeapon);
  _pistolAimPivot = PartOf(*_pistolSystemRoot, "pistol");
  _bulletStartTarget = PartOf(*_pistolAimPivot, "muzzle");
  _muzzleFlash = AddEffect(*_bulletStartTarget, "muzzle", 5);
  _bullet = Object().AddChild("bullet");
  _bullet->Add<SpriteRenderer>("fx-bullet", Order::BulletsOverlayWeapon);
  BuildDrops();
}

void PlasmaRain::BuildDrops() {
  _plasmaRainRoadEffects = {AddEffect(*_rainPoint, "plasma-cloud", RoadRows.front().order + 1)};
  for (const RoadRow& row : RoadRows) {
    ParticleSystem& drops = AddEffect(*_rainPoint, "plasma-drops", row.order);
    // The seen drops fall at the same speed as the unseen ones and live just until they reach
    // their row: for a row at MiddleRoadHeight that is 7 / 13, about 0.54 seconds, and longer for
    // a lower row.
    float speed = PlasmaRainBoosterDropsCollideChecker::DropSpeed,
          fall = (MiddleRoadHeight + RainPoint.y - row.height) / speed;
    drops.Settings.speed = {speed, speed};
    drops.Settings.life = {fall, fall};
    drops.Settings.duration = RainSeconds;
    _plasmaRainRoadEffects.push_back(drops);
  }

  auto& handler = Object().Add<PlasmaRainBoosterDropsHandler>();
  handler.RainParticleEnemyDamaged.Always([this](Healthable&) { _isZoneOpen = true; });
  handler.RainParticleGroundHit.Always([this](Vec2 place) {
    PlayEffectUnder(_effectsService, EffectName::PlasmaRainGroundHitHole,
                    _effectsHolder->GetRoadEffectsRoot(), place);
  });
  _drops = Object().Add<PlasmaRainBoosterDropsCollideChecker>();
  _drops->_handler = handler;
  _drops->_groundSmokeParticle = AddEffect(Object(), "plasma-splash", OrderInLayerConstants::FrontRoadEffect);
}

void PlasmaRain::Run(const Tower& train, const PlasmaRainBoosterParams& params) {
  _params = params.IsValid() ? params : FallbackRain;
  _damageDataMain = MakeHit(BoosterType::plasmaRain, _params.Damage, DamageType::AOE);
  Vec2 place = train.Object().Position().XY();
  Object().SetPosition(place);
  _zone = OverTheRoads(place.x + CowcatcherTip, _cameraService->MaxWorldXPos(), RainPoint.y);
  _shakeCameraService->BossJumpShake();

  const MainBlock& mainBlock = *train.MainBlock;
  // 5 blocks give (1.1 - 0.3) * 0.6 = 0.48 seconds and 1 block gives 0.624. Both sequences get the
  // same value, so that jar and bullet can meet.
  float seconds = JarFlightSeconds(train.Blocks->List.size());
  mainBlock.TowerPipeWeaponComponent->RunOut();
  ThrowJar(mainBlock.TowerPipeWeaponComponent->Object().Position().XY() + JarInPipe, seconds);
  ShootJar(mainBlock.slotRoots.front()->Position().XY() + PistolOnRoof, seconds);
}

// The jump and the spin end together, as the spin starts 0.04 seconds later and is that much
// shorter. The jar stays hidden at the pipe until the delay has passed, and the end of the
// sequence sets off the burst.
void PlasmaRain::ThrowJar(Vec2 start, float seconds) {
  SceneObject& jar = *_flyJarRoot;
  jar.SetActive(false);
  jar.SetPosition(start);
  jar.SetLocalAngle(0);
  jar.SetLocalScale(0.5f);
  Sequence(*this)
      .CallAt(JarDelay,
              [this] {
                _flyJarRoot->SetActive(true);
                _flyJarTrailEffect->Play();
                PlaySkillSound(SoundType::AbilityPlasmaRainStart);
              })
      .Insert(JarDelay,
              TweenJump(jar, _rainPoint->Position().XY(), JarJumpHeight, seconds).Ease(Ease::Linear))
      .Insert(JarDelay + JarSpinDelay, TweenSpin(jar, JarTurn, seconds - JarSpinDelay).Ease(Ease::Linear))
      .Insert(JarDelay, TweenScale(jar, 1, JarGrowTime).Ease(Ease::Linear))
      .OnDone([this] { ExplodeJar(); });
}

// The bullet arrives with the jar, if the jar's flight leaves time for that.
void PlasmaRain::ShootJar(Vec2 pistolPlace, float jarSeconds) {
  SceneObject& pistol = *_pistolSystemRoot;
  Vec2 target = _rainPoint->Position().XY();
  pistol.SetPosition(pistolPlace);
  // The muzzle's place depends on the scale and angle of its parents, so the pistol is set to full
  // size and aimed before it is measured. At scale 0 the muzzle would fall onto the pistol's
  // origin.
  pistol.SetLocalScale(1);
  _pistolAimPivot->SetAngle(AngleTowards(pistolPlace, target));
  Vec2 muzzle = _bulletStartTarget->Position().XY();
  pistol.SetLocalScale(0);
  _bullet->SetActive(false);
  _bullet->SetPosition(muzzle);
  _bullet->SetAngle(AngleTowards(muzzle, target));

  // The wait is worked out backwards from the jar's arrival. With a jar flight of 0.48 seconds and
  // 7 units to the target, the bullet needs 0.2, the wait is 0.1 + 0.03 = 0.13, and both arrive at
  // 0.58. If the jar's flight is too short, the remainder is cut to 0 and the bullet comes late.
  float flight = Distance(muzzle, target) / RainBulletSpeed;
  Sequence(*this)
      .Interval(JarDelay + std::max(0.0f, jarSeconds - flight - PistolAimTime - PistolFlashTime))
      .Append(TweenScale(pistol, 1, PistolAimTime).Ease(Ease::OutBack))
      .Call([this] {
        PlaySkillSound(SoundType::AbilityPlasmaRainShot);
        _muzzleFlash->Play();
      })
      .Interval(PistolFlashTime)
      .Call([this] { _bullet->SetActive(true); })
      .Append(TweenMove(*_bullet, target, flight).Ease(Ease::Linear))
      .Call([this] { _bullet->SetActive(false); })
      .Append(TweenPunchAngle(*_pistolAimPivot,
                              {.by = {22, 0}, .seconds = PistolRestTime, .vibrato = 4, .elasticity = 0.3f}))
      .Append(TweenScale(pistol, 0, PistolAimTime).Ease(Ease::InBack));
}

void PlasmaRain::ExplodeJar() {
  _flyJarRoot->SetActive(false);
  _flyJarDestroyEffect->Play();
  _shakeCameraService->GrenadeBoomShake();
  PlaySkillSound(SoundType::AbilityPlasmaRainExplosion);

  Bounds zone = _zone.GetBounds();
  _drops->Rain({zone.min.x, zone.max.y}, zone.max, RainSeconds);
  for (const Ref<ParticleSystem>& rain : _plasmaRainRoadEffects) {
    rain->Settings.at.x = zone.Center().x - _rainPoint->Position().x;
    rain->Settings.area.x = zone.Size().x;
    rain->Play();
  }
  Sequence(*this).CallAt(RainLifeTime, [this] { TryToRelease(); });
  StartRoutine(AnimateAttackArea(), "Plasma rain");
}

// With two or more enemies the hits take 0.5 seconds, so the zone opens about 0.3 + 0.5 + 0.5 =
// 1.3 seconds after the burst and closes at 5.5; with fewer it closes at about 5. Both come before
// the release at 7.
Task<> PlasmaRain::AnimateAttackArea() {
  co_await Seconds(DamageActiveDelay);
  co_await DamageEnemiesInAttackArea();
  co_await Seconds(AttackAreaEnableDelay);
  _isZoneOpen = true;
  co_await Seconds(AttackAreaDisableDelay);
  _isZoneOpen = false;
}

// The hits are spread over the same time however many there are, so a frame may have several.
Task<> PlasmaRain::DamageEnemiesInAttackArea() {
  // The enemies are collected first, because the routine cannot wait inside the callback. 3
  // enemies are hit at 0, 0.25 and 0.5 seconds, and one alone at once, without a division by zero.
  // Each wait is measured from the start, so late frames do not add up.
  std::vector<Ref<Healthable>> enemies;
  ForEachEnemyIn(_zone, [&](Healthable& enemy) { enemies.push_back(enemy); });
  const Clock& clock = World::Current().Clock();
  const double start = clock.GameTime(),
               gap = enemies.size() > 1 ? DamageSequenceDuration / double(enemies.size() - 1) : 0;
  for (size_t i = 0; i < enemies.size() && IsActive(); ++i) {
    if (double wait = start + gap * double(i) - clock.GameTime(); wait > 0) co_await Seconds(float(wait));
    // A reference may have become empty during the waits.
    if (enemies[i]) enemies[i]->TakeDamage(_damageDataMain);
  }
}

void PlasmaRain::PhysicsStep() {
  if (!_isZoneOpen) return;
  const PoisonContext poison{PoisonSource::PlasmaRain, _params.TickInterval, _params.TickDamagePercent};
  // Poison is asked for in each step, so an enemy that enters the open zone later gets it too.
  ForEachEnemyIn(_zone, [&](Healthable& enemy) { _poisonService->Activate(enemy, poison); });
}

const Template PlasmaRainTemplate{"PlasmaRain", [](SceneObject& root) { root.Add<PlasmaRain>().Build(); }};

}  // namespace Game::inline BoosterButton
