/*
 * Runs the poison on one enemy: a timer for each source, the damage of its ticks, and the effect
 * that shows it. Initialize deals the first tick, and EveryFrame the later ones until the enemy is
 * dead; then the component releases the effect and removes itself. While it is there, Amplify
 * raises the damage of other hits.
 */
#include "Features/Buffs/Statuses/PoisonStatusComponent.hpp"

#include "Engine/World/World.hpp"
#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"

namespace Game::inline Buffs {
namespace {

constexpr float ShortestInterval = 0.1f;  // seconds
constexpr int BackLocalSortingOrder = -200;
constexpr float ParticlesForArea = 5;  // a second, for each square unit

// An interval of 0 or less counts as 0.1, so a source ticks at most ten times a second.
float IntervalOf(const PoisonContext& context) { return std::max(context.TickInterval, ShortestInterval); }

}  // namespace

void PoisonStatusComponent::Initialize(BaseEnemy& enemy, const PoisonContext& context) {
  _baseEnemy = enemy;
  AddOrReplace(context);
  PlayPoisonEffect();
  DealTick(context);
}

void PoisonStatusComponent::AddOrReplace(const PoisonContext& context) {
  for (PoisonContext& present : _contexts)
    if (present.Source == context.Source) {
      // The timer isn't touched, so poisoning again and again neither delays the next tick nor
      // brings it forward.
      present = context;
      return;
    }
  _contexts.push_back(context);
  // Both lists grow together, as a timer belongs to the context at the same index.
  _tickTimers.push_back(IntervalOf(context));
  // The very first context gets its tick from Initialize, after the effect has started; here it
  // would be hurt twice.
  if (_contexts.size() > 1) DealTick(context);
}

void PoisonStatusComponent::EveryFrame() {
  if (!_baseEnemy || !_baseEnemy->IsAlive()) {
    ReleaseEffect();
    Remove();
    return;
  }
  for (size_t i = 0; i < _contexts.size(); ++i) {
    _tickTimers[i] -= World::Current().Clock().FrameSeconds();
    if (_tickTimers[i] > 0) continue;
    // Adding keeps the rest: at an interval of 0.5 a timer at -0.02 goes to 0.48, so the pace
    // doesn't drift.
    _tickTimers[i] += IntervalOf(_contexts[i]);
    // The tick gets a copy, because a context added during the hit could move the vector's
    // elements.
    DealTick(PoisonContext(_contexts[i]));
  }
}

void PoisonStatusComponent::DealTick(const PoisonContext& context) {
  if (!_baseEnemy) return;
  float full = _baseEnemy->HealthComponent().FullHealth();
  // With 2000 full health, 5 percent a tick and 20 percent more from poisonDmg, a tick deals 120.
  auto hit = std::make_shared<DamageData>(
      full * context.TickDamagePercent / 100 * GetPoisonDamageMultiplier(), DamageType::AOE);
  hit->IsPoisonTick = true;
  hit->DamagePosition = _baseEnemy->DamageColliderComponent().GetRandomDamagePoint();
  _baseEnemy->TakeDamage(hit);
}

float PoisonStatusComponent::GetPoisonDamageMultiplier() const {
  return _buffService ? 1 + _buffService->SumOf(AllTowerBuffType::poisonDmg) / 100 : 1;
}

float PoisonStatusComponent::Amplify(float damage, const DamageData& hit) const {
  // Ticks pass unchanged, so poison doesn't strengthen itself.
  if (hit.IsPoisonTick) return damage;
  return Object().Get<DamageComponent>().AmplifyByBuff(damage, AllTowerBuffType::dmgAfterPoison);
}

void PoisonStatusComponent::PlayPoisonEffect() {
  if (_effectPlayer) return;
  if (HealthableView* view = _baseEnemy->HealthView()) view->PoisonState(true);
  EffectPlayer* effect = _effectsService->GetEffect(EffectName::PoisonDamageEffect);
  if (!effect) return;
  _effectPlayer = effect;
  Bounds area = GetEffectArea(*_baseEnemy);
  effect->Object().SetParent(&GetBodyObject(*_baseEnemy));
  effect->Object().SetPosition(area.Center());
  effect->Object().SetLocalScale(1);
  effect->Object().SetLocalAngle(0);
  effect->SetOrder(BackLocalSortingOrder);
  effect->SetSize(Bounds::Around({}, area.Size()));
  // The density stays the same on small and large enemies: an area of 2 by 3 gives 30 particles a
  // second.
  effect->particleSystem->Settings.rate = area.Size().x * area.Size().y * ParticlesForArea;
  effect->PlayWithoutRelease();
}

void PoisonStatusComponent::ReleaseEffect() {
  if (_baseEnemy)
    if (HealthableView* view = _baseEnemy->HealthView()) view->PoisonState(false);
  // Both EveryFrame and Destroyed come here; the exchange makes sure that the effect is released
  // once.
  if (Ref<EffectPlayer> effect = std::exchange(_effectPlayer, nullptr)) effect->Release();
}

}  // namespace Game::inline Buffs
