/*
 * Stops a raider for a while and hangs stars on it. ApplyStun turns away what can't move or has no
 * body, then starts a separate Stun coroutine for each call; that coroutine holds the raider,
 * waits on the game's clock and undoes what it did. The list of starred raiders is shared with the
 * coroutines, so it lives as long as the last of them.
 */
#include "Features/Buffs/Statuses/StunMechanism.hpp"

#include "Engine/Physics/Body.hpp"
#include "Engine/World/World.hpp"
#include "Features/Buffs/Statuses/EnemyHold.hpp"
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Buffs {
namespace {

constexpr float EnoughDamping = 5;
constexpr float DampingOfMass = 0.1f;

}  // namespace

void StunMechanism::ApplyStun(Healthable& enemy, float stunTime) {
  if (!dynamic_cast<MovableEnemy*>(&enemy) || !enemy.Object().Find<Body>()) return;
  Ref<EffectPlayer> effect;
  std::erase_if(*_enemiesToStun, [](auto& other) { return !other; });
  // A raider already on the list gets no second set of stars: its new stun runs with an empty
  // effect and has none to release.
  if (!Contains(*_enemiesToStun, enemy)) {
    effect = ShowEffect(enemy);
    _enemiesToStun->push_back(enemy);
  }
  Run(Stun(enemy, stunTime, _enemiesToStun, effect), "A stun");
}

Task<> StunMechanism::Stun(Healthable& enemy, float stunTime, std::shared_ptr<Enemies> enemiesToStun,
                           Ref<EffectPlayer> effect) {
  auto& raider = static_cast<MovableEnemy&>(enemy);
  auto& body = raider.Object().Get<Body>();
  HoldEnemy(raider, true);
  raider.Mover().Stop();
  bool isDamped = body.Damping() < EnoughDamping;
  // A body of mass 20 gets a damping of 2. One that had 5 or more keeps it, and isn't reset at the
  // end either.
  if (isDamped) body.SetDamping(body.Mass() * DampingOfMass);
  raider.EnemyAnimator().SetStun(true);

  double end = World::Current().Clock().GameTime() + stunTime;
  co_await Until([stunned = Ref(enemy), end] {
    return !stunned || !stunned->IsAlive() || World::Current().Clock().GameTime() >= end;
  });

  std::erase(*enemiesToStun, &enemy);
  if (effect) effect->Release();
  // A raider who is frozen as well is held until his ice breaks.
  if (!raider.Object().Find<StunWithEffectComponent>()) HoldEnemy(raider, false);
  if (isDamped) body.SetDamping(0);
  raider.EnemyAnimator().SetStun(false);
}

// Gives null if there is no service or no effect, and the stun then runs without stars.
// PlayWithoutRelease leaves the release to Stun.
EffectPlayer* StunMechanism::ShowEffect(Healthable& enemy) const {
  EffectPlayer* effect = _effectsService ? _effectsService->GetEffect(EffectName::EnemyStun) : nullptr;
  if (!effect) return nullptr;
  HealthableView* view = enemy.HealthView();
  SceneObject& place = view && view->healthBar ? view->healthBar->Object() : enemy.Object();
  effect->Object().SetParent(&enemy.Object());
  effect->Object().SetPosition(place.Position());
  effect->SetOrder(OrderInLayerConstants::LongDamageEffects);
  effect->PlayWithoutRelease();
  return effect;
}

}  // namespace Game::inline Buffs
