/*
 * Flies a shuriken after a moving target and reports the hit through OnHit. Init sets the target,
 * the damage and the look, and EveryFrame then steers anew in each frame of the flight. On arrival
 * the hit effect plays, and the object is released shortly after. Released drops both callbacks,
 * so they have to be set again for each flight.
 */
#include "Features/Passengers/Abilities/ShurikenAttackObject.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Passengers {
namespace {

struct ShurikenLook {
  std::string_view sprite;
  float scale;       // at the launch
  float speed;       // units a second
  float trailWidth;  // units
};
// Indexed by ShurikenSize, so the rows must keep the order of its values.
constexpr ShurikenLook ShurikenLooks[] = {{"fx-shuriken", 0.9075f, 11.2f, 0.3f},
                                          {"fx-shuriken.blade", 0.6f, 9.8f, 0.16f}};

constexpr float SpinSpeed = 900;      // degrees a second
constexpr float HitDistance = 0.35f;  // units
constexpr float FlightGrowPercent = 10, FlightGrowDuration = 0.4f;
constexpr float DelayBeforeRelease = 0.4f;  // seconds
constexpr Color ShurikenTrail = Color::Hex(0x7DEBD6);

}  // namespace

const Template ShurikenAttackObject::ObjectTemplate{
    "Shuriken", [](SceneObject& root) {
      root.Add<SortingGroup>(OrderInLayerConstants::LongDamageEffects);
      auto& shuriken = root.Add<ShurikenAttackObject>();
      shuriken._spriteRenderer = root.AddChild("render").Add<SpriteRenderer>(ShurikenLooks[0].sprite, 1);
      shuriken._trail = root.AddChild("trail").Add<Trail>(0);
      shuriken._trail->Seconds = 0.18f;
      shuriken._trail->Colors = {{0, ShurikenTrail.WithAlpha(0.8f)}, {1, ShurikenTrail.WithAlpha(0)}};
      shuriken._damageParticle = AddEffect(root, "hit", 2);
    }};

bool ShurikenAttackObject::IsAlive(const Healthable* target) {
  return target && target->Object().IsActiveInScene() && target->IsAlive();
}

Vec2 ShurikenAttackObject::GetTargetPosition(const Healthable& target) {
  const Ref<Collider>& collider = target.DamageColliderComponent().DamageCollider;
  return collider ? collider->WorldBounds().Center() : target.Object().Position().XY();
}

void ShurikenAttackObject::Init(ShurikenSize size, float damage, Healthable* target, CancelToken flow) {
  const ShurikenLook& look = ShurikenLooks[size_t(size)];
  _size = size;
  _damage = damage;
  _flow = std::move(flow);
  _target = target;
  // Without a target it aims at its own place, so it arrives in its first moving frame unless
  // Retarget finds somebody.
  _lastTargetPosition = target ? GetTargetPosition(*target) : Object().Position().XY();
  _flightTime = 0;
  _spriteRenderer->SetPicture(look.sprite);
  _spriteRenderer->Object().SetLocalScale(look.scale);
  // The end of an earlier flight has hidden it.
  _spriteRenderer->Object().SetActive(true);
  _trail->Width = {{0, look.trailWidth}, {1, 0}};
  // Otherwise the trail could still show points of an earlier flight.
  _trail->Clear();
}

void ShurikenAttackObject::EveryFrame() {
  const float seconds = World::Current().Clock().FrameSeconds();
  // While the clock stands still nothing moves and nothing is hit.
  if (!_isFlying || seconds <= 0) return;
  Spin(seconds);

  const Vec2 place = Object().Position().XY();
  // Asked in each frame without a living target. If nobody is found, it flies on to where the last
  // one was seen.
  if (!IsAlive(_target.Get())) _target = Retarget ? Retarget(place) : nullptr;
  if (_target) _lastTargetPosition = GetTargetPosition(*_target);
  const Vec2 way = _lastTargetPosition - place;
  // Never past the aim: at 11.2 units a second a frame of 0.02 seconds moves it 0.224, or less if
  // the aim is nearer.
  const float step = std::min(ShurikenLooks[size_t(_size)].speed * seconds, way.Length());
  Object().SetPosition(place + way.Normalized() * step);
  // A way of no length has no direction, so the old angle stays.
  if (step > 0) Object().SetAngle(DegreesOf(way));
  // Measured after the step: 0.5 away with a step of 0.224 leaves 0.276, which is within 0.35 and
  // counts as arrived.
  if (way.Length() - step > HitDistance) return;

  _isFlying = false;
  // Taken out before the call, so it can't be called twice, and clearing OnHit meanwhile doesn't
  // destroy the function that is running.
  const auto onHit = std::exchange(OnHit, nullptr);
  // If the target was lost and not replaced, nobody is hit, but the ending still plays.
  if (Ref<Healthable> target = std::exchange(_target, nullptr); target && onHit) onHit(*this, *target);
  StartRoutine(PreDestroyLogic(), "The end of a shuriken");
}

// Turns only the picture, because the root's angle follows the flight. Halfway through the growth,
// after 0.2 seconds, a scale of 0.6 has become 0.63.
void ShurikenAttackObject::Spin(float seconds) {
  SceneObject& render = _spriteRenderer->Object();
  _flightTime += seconds;
  render.SetLocalAngle(render.LocalAngle() - SpinSpeed * seconds);
  render.SetLocalScale(PlusPercent(ShurikenLooks[size_t(_size)].scale,
                                   FlightGrowPercent * Clamp01(_flightTime / FlightGrowDuration)));
}

Task<> ShurikenAttackObject::PreDestroyLogic() {
  _damageParticle->Play();
  // Only the picture goes at once: the effect and the trail get the delay to finish in.
  _spriteRenderer->Object().SetActive(false);
  co_await Seconds(DelayBeforeRelease).With(_flow).Completed();
  TryToRelease();
}

void ShurikenAttackObject::Released() {
  _isFlying = false;
  _flow = {};
  OnHit = nullptr;
  Retarget = nullptr;
}

}  // namespace Game::inline Passengers
