#include "Features/Buffs/Statuses/StunMechanism.hpp"

#include "Engine/Physics/Body.hpp"
#include "Engine/World/World.hpp"
#include "Features/Buffs/Statuses/EnemyHold.hpp"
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

void StunMechanism::ApplyStun(Healthable& enemy, float stunTime) { Run(Stun(enemy, stunTime), "A stun"); }

Task<> StunMechanism::Stun(Ref<Healthable> enemy, float stunTime) {
  auto* raider = dynamic_cast<MovableEnemy*>(enemy.Get());
  Body* body = raider ? raider->Mover().Object().Find<Body>() : nullptr;
  if (!body) co_return;
  HoldEnemy(*raider, true);
  raider->Mover().Stop();
  bool isDamped = body->Damping() < EnoughDamping;
  if (isDamped) body->SetDamping(body->Mass() * DampingOfMass);
  raider->EnemyAnimator().SetStun(true);

  Ref<EffectPlayer> effect;
  if (!Contains(_enemiesToStun, enemy)) {
    effect = ShowEffect(*raider);
    _enemiesToStun.push_back(enemy);
  }

  double end = World::Current().Clock().GameTime() + stunTime;
  co_await Until(
      [enemy, end] { return !enemy || !enemy->IsAlive() || World::Current().Clock().GameTime() >= end; });

  if (auto found = std::find(_enemiesToStun.begin(), _enemiesToStun.end(), enemy);
      found != _enemiesToStun.end())
    _enemiesToStun.erase(found);
  if (effect) effect->Release();
  if (!enemy) co_return;
  HoldEnemy(*raider, false);
  if (isDamped) body->SetDamping(0);
  raider->EnemyAnimator().SetStun(false);
}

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
