/*
 * Deals area damage where an attack lands. The plain blow hits once, and destroys its object later
 * unless a pool owns it. The plasma blow sits on a pooled effect and runs two routines side by
 * side: a bubble that bursts after a short delay, and acid whose timer EveryFrame drives. Both
 * pass through the private Damage, which applies a buff action before the hit. Disabled clears the
 * timer and the actions between uses.
 */
#include "Features/Infrastructure/Attacks/Blow.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float PlasmaBubbleRadius = 1.4f;  // units
constexpr float PlasmaBurstDelay = 0.08f;   // seconds in which the bubble swells
constexpr int StepsBetweenAcidTicks = 2;
constexpr Vec2 AcidPoolSize{3, 1.4f};  // units: it covers the three roads
// Beside the blow, one on each road.
constexpr Vec2 AcidSpawners[] = {
    {-0.8f, UpperRoadHeight}, {0.7f, MiddleRoadHeight}, {-0.2f, LowerRoadHeight}};

}  // namespace

void Blow::Init(const DamagePtr& damageData) {
  Damage(damageData);
  // A pooled blow is not released here; that is left to whoever runs its effect.
  if (!isPoolable) Object().DestroyAfter(lifetime);
}

void Blow::Damage(const DamagePtr& damageData) const {
  if (damageData->Damage <= 0) return;
  ContactFilterSource filter(damageData->WeaponLayersType);
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(Object().Position().XY(), radius), filter.Layers, found);
  // The lambda copies the shared pointer, so the record survives the loop even if a kill makes the
  // caller drop its own.
  ForEachVictim(found, {.tag = filter.Tag, .livingOnly = true},
                [hit = damageData](Healthable& victim) { victim.TakeDamage(hit); });
}

// ---- plasma

const int BuffIdentifiers::PlasmaGunStunBuffIdentifier = GenerateIndex("PlasmaGunStunBuff");
const int BuffIdentifiers::PlasmaGunSlowBuffIdentifier = GenerateIndex("PlasmaGunSlowBuff");

PlasmaBoosterBlow& PlasmaBoosterBlow::On(EffectPlayer& effect) {
  // Set before the early return, so that a reused effect gets its order again, too.
  effect.SetOrder(OrderInLayerConstants::FrontRoadEffect);
  if (auto* blow = effect.Object().Find<PlasmaBoosterBlow>()) return *blow;
  auto& blow = effect.Object().Add<PlasmaBoosterBlow>();
  blow.radius = PlasmaBubbleRadius;
  blow.isPoolable = true;
  return blow;
}

void PlasmaBoosterBlow::InitPlasmaDamage(float acidDamage, float flyBubbleDamage) {
  // Rounds up: 0.3 becomes 1 and 2.1 becomes 3, while 0 stays 0 and turns the acid off.
  _acidDamagePower = std::ceil(acidDamage);
  _flyBubbleDamage = flyBubbleDamage;
}

void PlasmaBoosterBlow::Init(const DamagePtr& damageData) {
  // Ends the bubble and acid routines of an earlier use, which would otherwise go on beside the
  // new ones.
  StopRoutines();
  _bigBubbleDamagePower = damageData->Damage;
  Object().SetPosition(Object().Position().XY());
  Object().SetLocalScale({World::Current().LooksDice().Coin() ? 1.0f : -1.0f, 1});
  StartRoutine(Burst(), "A plasma bubble");
  StartRoutine(AcidFlow(), "A pool of acid");
}

void PlasmaBoosterBlow::AddBuffEffects(const BuffActions& actions) {
  // A key that isn't in the map leaves the action as it was; it is empty after Disabled.
  if (auto stun = actions.find(BuffIdentifiers::PlasmaGunStunBuffIdentifier); stun != actions.end())
    _buffStunAction = stun->second;
  if (auto slow = actions.find(BuffIdentifiers::PlasmaGunSlowBuffIdentifier); slow != actions.end())
    _slowStunAction = slow->second;
}

void PlasmaBoosterBlow::Disabled() {
  _acidDamage.reset();
  _buffStunAction = _slowStunAction = nullptr;
}

Task<> PlasmaBoosterBlow::Burst() {
  co_await Seconds(PlasmaBurstDelay);
  SpawnGroundHole();
  SpawnGroundBubbles();
  // The stun is read only after the delay, so AddBuffEffects may still follow Init.
  Damage(_bigBubbleDamagePower, Shape::Circle(Object().Position().XY(), radius), _buffStunAction);
}

Task<> PlasmaBoosterBlow::AcidFlow() {
  // The area is fixed when the acid starts, and doesn't follow the effect if that moves later. The
  // slow, however, is read anew at each tick.
  Shape pool = Shape::Box({Object().Position().x, MiddleRoadHeight}, AcidPoolSize);
  _acidDamage = std::make_shared<InvokeActionByFrame>(
      [this, pool] { Damage(_acidDamagePower, pool, _slowStunAction); }, StepsBetweenAcidTicks);
  co_await Seconds(AcidAttackDuration);
  _acidDamage.reset();
}

void PlasmaBoosterBlow::EveryFrame() {
  // A hit may end the level, and with it the timer.
  if (auto acid = _acidDamage) acid->Update(World::Current().Clock().FrameSeconds());
}

// The dead get the action, too.
void PlasmaBoosterBlow::Damage(float power, const Shape& area, BuffAction action) const {
  // Without power the action is skipped as well, so acid of 0 damage slows nobody.
  if (power <= 0) return;
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(area, LayerMask::Everything(), found);
  // The action is a copy. If a kill leads to Disabled, which clears the members, the loop still
  // has a function to call.
  ForEachVictim(found, {.tag = "Enemy"}, [&](Healthable& victim) {
    if (action) action(victim);
    victim.TakeDamage(std::make_shared<DamageData>(power, DamageType::AOE));
  });
}

void PlasmaBoosterBlow::SpawnGroundHole() const {
  // Only x goes through the object's transform; y is already a road height in the world. On an
  // unrotated blow at x = 10 below an unscaled parent, -0.8 gives 9.2, or 10.8 when Init has
  // mirrored it.
  for (Vec2 spawner : AcidSpawners)
    PlayEffectUnder(_effectsService, EffectName::PlasmaAcidExplosionHole, _roadEffectsParent.Get(),
                    {Object().ToWorld(spawner).x, spawner.y});
}

void PlasmaBoosterBlow::SpawnGroundBubbles() const {
  PlayEffectUnder(_effectsService, EffectName::PlasmaAcidGroundBubbles, _roadEffectsParent.Get(),
                  {Object().Position().x, MiddleRoadHeight});
}

}  // namespace Game::inline Infrastructure
