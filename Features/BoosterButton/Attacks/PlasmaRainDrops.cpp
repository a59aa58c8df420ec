/*
 * Simulates falling drops as bare points and reports what they land on. The checker spawns and
 * moves them in physics steps and passes each hit to the handler, which raises one event for an
 * enemy and another for the ground.
 */
#include "Features/BoosterButton/Attacks/PlasmaRainDrops.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr float DropInterval = 0.07f;   // seconds
constexpr float GroundHitDepth = 0.3f;  // units: marks spread over the road's width

}  // namespace

void PlasmaRainBoosterDropsHandler::OnBubbleCollision(const SceneObject& other, Vec2 point,
                                                      ParticleSystem& smoke) {
  if (auto* target = other.FindInParents<Healthable>()) return RainParticleEnemyDamaged(*target);
  point.y += GetRandom(-GroundHitDepth, 0.0f);
  RainParticleGroundHit(point);
  smoke.Object().SetPosition(point);
  smoke.Play();
}

void PlasmaRainBoosterDropsCollideChecker::Rain(Vec2 from, Vec2 to, float seconds) {
  _from = from, _to = to;
  _secondsLeft = seconds;
  _untilNextDrop = 0;
}

void PlasmaRainBoosterDropsCollideChecker::PhysicsStep() {
  float step = World::Current().Clock().StepSeconds();
  if (_secondsLeft > 0 && (_untilNextDrop -= step) <= 0) {
    // Adding the interval instead of assigning it keeps the remainder: with steps of 0.02 the
    // timer goes from 0 to -0.02 and then to 0.05, so the average rate holds.
    _untilNextDrop += DropInterval;
    _drops.push_back(Lerp(_from, _to, GetRandom(0.0f, 1.0f)));
  }
  _secondsLeft = std::max(_secondsLeft - step, 0.0f);

  const LayerMask layers(ContactFilterSource::EnemyBase().Bits() | GameLayers({"middleRoad"}).Bits());
  for (Vec2& drop : _drops) {
    // The ray covers exactly the way of this step, so a drop cannot jump over a collider between
    // two steps. A hit puts the drop at LowerRoadHeight, which makes the erase below remove it.
    std::optional<CastHit> hit = World::Current().Physics().RayCast(drop, {0, -1}, DropSpeed * step, layers);
    drop.y = hit ? LowerRoadHeight : drop.y - DropSpeed * step;
    if (hit) _handler->OnBubbleCollision(hit->collider->Object(), hit->point, *_groundSmokeParticle);
  }
  std::erase_if(_drops, [](Vec2 drop) { return drop.y <= LowerRoadHeight; });
}

void PlasmaRainBoosterDropsCollideChecker::Disabled() {
  _drops.clear();
  _secondsLeft = 0;
}

}  // namespace Game::inline BoosterButton
