/*
 * Sends a volley of self-destroying drones ahead of the train and decides when the attack is over.
 * A launch starts a routine that spawns the drones at short intervals as children of the swarm.
 * Each drone flies its own path in physics steps and, when it goes off, reports back to the swarm,
 * which deals the area damage, shows the blast and removes the drone later. The swarm asks for its
 * release once the spawning is over and its count of active drones is back at zero.
 */
#include "Features/BoosterButton/Attacks/DroneSwarm.hpp"

#include <cmath>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/Curve.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr int LeastDrones = 3;
constexpr float StartSpawnDelay = 0.12f, SpawnInterval = 0.07f;  // seconds
constexpr float SpawnSpread = 0.03f;                             // units
constexpr float LowestTarget = 0.35f, HighestTarget = 0.85f;     // above the train's road
constexpr float DroneClimbSpeed = 8, DroneDiveSpeed = 11;        // units a second
constexpr Vec2 DroneTop{3, 7};
constexpr float DroneMaxLifeTime = 5, DroneRemoveDelay = 1, ExplosionSoundFadeOutDuration = 0.8f;
constexpr float DroneTouchRadius = 0.2f;
constexpr float AirHitHeight = -1.7f - RoadsDrop;   // above it an explosion leaves no hole
constexpr float DroneScale = 0.9f, DroneTilt = 28;  // degrees, in level flight

const Template DroneTemplate{"KamikazeDrone", [](SceneObject& root) { root.Add<KamikazeDrone>().Build(); }};

}  // namespace

// ---- a drone

void KamikazeDrone::Build() {
  Object().Add<SortingGroup>(OrderInLayerConstants::BoostDrones);
  _view = Object().AddChild("view");
  _view->AddChild("trail")
      .Add<SpriteRenderer>("fx-drone-trail.trail", -1)
      .Object()
      .SetLocalPosition({-0.25f, 0});
  _body = AddFigure(*_view, "booster-drone");
}

// The path is handed to a flight strategy in two legs, so each list holds one value for the climb
// to DroneTop and one for the dive. The target is captured by value, so the drone keeps to its
// point even if enemies move.
void KamikazeDrone::Launch(DroneSwarm& swarm, SceneObject& train, Vec2 target, int blockCount) {
  static const auto sideways = std::make_shared<const Curve>(Curve{{0, 0}, {1, 1, Ease::InOutSine}});
  static const auto down = std::make_shared<const Curve>(Curve{{0, 0}, {1, 1, Ease::InQuad}});
  _swarm = swarm;
  _strategy = std::make_unique<BoosterDroneTrajectoryBuilder>(
      RocketTrajectoryBuilderData{.RocketTransform = Object(),
                                  .TowerTransform = train,
                                  .Target = [target] { return target; },
                                  .TrajectoryData = {.animationCurves = {sideways, down},
                                                     .yEases = {Ease::OutQuad, Ease::InQuad},
                                                     .xEases = {Ease::InOutSine, Ease::InOutSine},
                                                     .yDurations = {DroneClimbSpeed, DroneDiveSpeed},
                                                     .customPath = {DroneTop}},
                                  .TowerBlockCount = blockCount});
  _strategy->StartMove();

  // It unfolds when it has left the pipe.
  _view->SetLocalScale(0.3f);
  TweenScale(*_view, DroneScale, 0.25f).Ease(Ease::OutBack);
  for (const char* rotor : {"rotor-left", "rotor-right"})
    TweenScale(PartOf(*_body, rotor), {0.25f, 1}, 0.05f).Forever(Loop::BackAndForth);
}

void KamikazeDrone::PhysicsStep() {
  if (!_strategy) return;
  _strategy->Update();
  _lifeTime += World::Current().Clock().StepSeconds();
  // The age limit ends a flight that neither completes nor meets an enemy within 5 seconds, so the
  // swarm does not wait for it forever.
  bool explodes = _strategy->IsCompleted() || _lifeTime >= DroneMaxLifeTime;
  // The callback just sets a flag: several enemies in reach still make one explosion, which starts
  // after the search has ended.
  _swarm->ForEachEnemyIn(Shape::Circle(Object().Position().XY(), DroneTouchRadius),
                         [&](Healthable&) { explodes = true; });
  if (explodes) Explode();
}

// The flight turns the object to where it goes; the drone itself only leans that way.
void KamikazeDrone::LateFrame() {
  // Level flight at 0 degrees gives a lean of -28, and a climb or dive at 90 or -90 degrees gives
  // 0, so the drone is upright there.
  _body->SetAngle(-DroneTilt * std::cos(Object().Angle() * DegreesToRadians));
}

void KamikazeDrone::Explode() {
  if (!_strategy) return;
  // Taking the strategy out of the member first makes a second call return above and turns later
  // physics steps into no-ops. The view is hidden but the object stays, as the swarm still reads
  // its position.
  std::exchange(_strategy, nullptr)->Stop();
  _view->SetActive(false);
  _swarm->OnDroneExploded(*this);
}

// ---- the swarm

void DroneSwarm::Launch(SceneObject& train, int blockCount, const DronesBoosterParams& params,
                        std::function<void()> onDroneLaunched) {
  _damageData = MakeHit(BoosterType::drones, params.Damage, DamageType::DirectHit);
  _explodeRadius = params.ExplodeRadius;
  _activeDrones = 0;
  _allSpawned = false;
  StartRoutine(Spawn(train, blockCount, std::max(params.Count, LeastDrones), std::move(onDroneLaunched)),
               "A swarm of drones");
}

// The targets lie at even distances from the cowcatcher to near the far edge of view, both ends
// included: 5 drones get 0, 0.25, 0.5, 0.75 and 1 of the way. Dividing by count - 1 needs at least
// two drones, which LeastDrones ensures. The shuffle keeps the volley from being aimed strictly
// from near to far.
std::vector<Vec2> DroneSwarm::SpreadTargets(Vec2 train, int count) const {
  float nearest = train.x + CowcatcherTip, farthest = _cameraService->MaxWorldXPos() - ScreenSideOffset;
  std::vector<Vec2> targets;
  for (int i = 0; i < count; ++i)
    targets.push_back({Lerp(nearest, farthest, float(i) / float(count - 1)),
                       train.y + GetRandom(LowestTarget, HighestTarget)});
  Shuffle(targets);
  return targets;
}

Task<> DroneSwarm::Spawn(Ref<SceneObject> train, int blockCount, int count,
                         std::function<void()> onDroneLaunched) {
  std::vector<Vec2> targets = SpreadTargets(train->Position().XY(), count);
  co_await Seconds(StartSpawnDelay);
  for (Vec2 target : targets) {
    // If the train is gone, no more drones start, but the code after the loop still runs, so those
    // in flight can complete the swarm.
    if (!train) break;
    Vec2 start = World::Current().Dice().InUnitCircle() * SpawnSpread;
    Instantiate<KamikazeDrone>(DroneTemplate, {.Parent = &Object(), .Position = start})
        .Launch(*this, *train, target, blockCount);
    ++_activeDrones;
    onDroneLaunched();
    co_await Seconds(SpawnInterval);
  }
  _allSpawned = true;
  CompleteIfDone();
}

void DroneSwarm::OnDroneExploded(KamikazeDrone& drone) {
  Vec2 place = drone.Object().Position().XY();
  ShowExplosion(place);
  StartRoutine(RemoveLater(drone), "The end of a drone");
  auto hit = std::make_shared<DamageData>(*_damageData);  // each explosion is one of its own
  ForEachEnemyIn(Shape::Circle(place, _explodeRadius), [&](Healthable& enemy) { enemy.TakeDamage(hit); });
}

void DroneSwarm::ShowExplosion(Vec2 place) const {
  _shakeCameraService->EnemyTowerDestroyShake();
  _audioService->TryFadeOutSound(SoundType::AbilityFpvDronesExplosion, ExplosionSoundFadeOutDuration);
  PlaySkillSound(SoundType::AbilityFpvDronesExplosion);
  bool inAir = place.y > AirHitHeight;
  PlayEffectUnder(_effectsService,
                  inAir ? EffectName::RocketBoosterAirHit : EffectName::RocketBoosterGroundHit,
                  _effectsHolder->GetLevelEffectsRoot(), place - Vec2{0, 0.2f});
  if (!inAir)
    PlayEffectUnder(_effectsService, EffectName::GrenadeHole, _effectsHolder->GetRoadEffectsRoot(),
                    place - Vec2{0, 0.35f});
  _vibrationService->VibratePreset(HapticPreset::LightImpact);
}

Task<> DroneSwarm::RemoveLater(Ref<KamikazeDrone> drone) {
  co_await Seconds(DroneRemoveDelay);
  drone->Object().Destroy();
  --_activeDrones;
  CompleteIfDone();
}

// Called by both the spawner and the removals, since either may finish last. The flag prevents a
// release in a moment when all drones so far are gone but more are due.
void DroneSwarm::CompleteIfDone() {
  if (_allSpawned && _activeDrones == 0) TryToRelease();
}

void DroneSwarm::Released() { Object().DestroyChildren(); }

const Template DroneSwarmTemplate{"DroneSwarm", [](SceneObject& root) { root.Add<DroneSwarm>(); }};

}  // namespace Game::inline BoosterButton
