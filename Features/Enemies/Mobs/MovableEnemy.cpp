/*
 * Handles what raiders share when they are hit and when they die. On death the base handling and
 * the death animation come first; then the collider goes off, and the fall, the fade and the dust
 * start side by side, each with its own timing. The fade is fitted into _timeToDestroyAfterDeath,
 * after which the object goes.
 */
#include "Features/Enemies/Mobs/MovableEnemy.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Enemies {
namespace {

constexpr int FramesBetweenNumbers = 20;
constexpr Vec2 LyingBody{0.55f, 0.25f};  // from where he stood
constexpr float LieSeconds = 1.1f, FadeSeconds = 0.2f;
constexpr float FallAcceleration = 20;  // units a second, each second

}  // namespace

void MovableEnemy::InitComponents() {
  DamageNumberEffect.Init(*this, FramesBetweenNumbers);
  Object().Get<LongDamageEffectComponent>().Init(*this);
  // A rigidbody mover takes its body out of the simulation here, which leaves the corpse to the
  // fall tween.
  _moverDeath = OnDied.Connect([this] { Mover().OnDeath(); });
}

void MovableEnemy::ResetAttack() {
  EnemyAnimator().SetAttackBoolean(false);
  EnemyAttacker().ResetAttack();
}

// A hit that the shield takes doesn't get here, since BaseEnemy::TakeDamage returns before it
// calls OnHit.
void MovableEnemy::OnHit(const DamageData& hit) {
  EnemyAnimator().Hit();
  BaseEnemy::OnHit(hit);
}

void MovableEnemy::DiedAction(const DamagePtr& lastDamage) {
  DeathSoundType = SoundType::MobDeath;
  PlayAdditionalDeathSound = false;
  Healthable::DiedAction(lastDamage);
  EnemyAnimator().Death();
  DamageColliderComponent().DamageCollider->SetEnabled(false);
  Object().Get<LongDamageEffectComponent>().Cleanup();
  if (auto* group = Object().Find<SortingGroupComponent>(); group && RoadType != RoadType::Fly)
    group->SetSortingOrder(OrderInLayerConstants::GetRoadSortingOrder(int(RoadType)));  // behind who lives
  FallToGround();
  FadeAway();
  Object().DestroyAfter(_timeToDestroyAfterDeath);
}

// One that dies on top of others doesn't stay in the air.
void MovableEnemy::FallToGround() {
  float height = Object().Position().y - GroundY;
  // A fall from rest takes sqrt(2h / a) seconds, and InQuad gives it an even acceleration: a
  // height of 2.5 takes sqrt(5 / 20) = 0.5. The check also keeps a negative height out of the
  // root.
  if (height > 0) TweenMoveY(Object(), GroundY, std::sqrt(2 * height / FallAcceleration)).Ease(Ease::InQuad);
}

// He doesn't lie in the way of those who are still dangerous, but goes up in dust.
void MovableEnemy::FadeAway() {
  // With the default 2 seconds he lies for min(1.1, 1.8) = 1.1; with 1 second it is 0.8, so that
  // the fade still ends as the object goes.
  float lies = std::min(LieSeconds, _timeToDestroyAfterDeath - FadeSeconds);
  TweenValue(1.0f, 0.0f, FadeSeconds,
             [this](float alpha) {
               for (SpriteRenderer* sprite : HealthView()->content->FindAllBelow<SpriteRenderer>())
                 sprite->SetAlpha(alpha);
             })
      .Delay(lies)
      .Ease(Ease::Linear)
      .Tie(*this);
  StartRoutine(TurnToDust(lies), "The dust of a fallen raider");
}

Task<> MovableEnemy::TurnToDust(float after) {
  co_await Seconds(after);
  // The place is read after the wait, so it includes the fall.
  _effectsService->PlayAt(EffectName::EnemyMobCrushDied, Object().Position().XY() + LyingBody,
                          OrderInLayerConstants::GetRoadSortingOrder(int(RoadType)));
}

}  // namespace Game::inline Enemies
