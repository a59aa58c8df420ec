#include "Features/Enemies/Mobs/MovableEnemy.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"

namespace Game::inline Enemies {
namespace {

constexpr int FramesBetweenNumbers = 20;
constexpr float FadeSeconds = 0.25f;
constexpr float FallAcceleration = 20;  // units a second, each second

}  // namespace

void MovableEnemy::InitComponents() {
  DamageNumberEffect.Init(*this, FramesBetweenNumbers);
  Object().Get<LongDamageEffectComponent>().Init(*this);
  _moverDeath = OnDied.Connect([this] { Mover().OnDeath(); });
}

void MovableEnemy::ResetAttack() {
  EnemyAnimator().SetAttackBoolean(false);
  EnemyAttacker().ResetAttack();
}

void MovableEnemy::TakeDamage(const DamagePtr& hit) {
  if (TryRedirectDamageToShield(hit)) return;
  Healthable::TakeDamage(hit);
  // The number says what the player has done, not what was left to take.
  float damage = std::exchange(hit->Damage, DamageComponent().LastDisplayDamage());
  DamageNumberEffect.Handle(hit);
  hit->Damage = damage;
}

void MovableEnemy::DiedAction(const DamagePtr& lastDamage) {
  DeathSoundType = SoundType::MobDeath;
  PlayAdditionalDeathSound = false;
  Healthable::DiedAction(lastDamage);
  EnemyAnimator().Death();
  DamageColliderComponent().DamageCollider->SetEnabled(false);
  Object().Get<LongDamageEffectComponent>().Cleanup();
  FallToGround();
  FadeAway();
  Object().DestroyAfter(_timeToDestroyAfterDeath);
}

// Who dies on top of others doesn't stay in the air.
void MovableEnemy::FallToGround() {
  float height = Object().Position().y - GroundY;
  if (height > 0) TweenMoveY(Object(), GroundY, std::sqrt(2 * height / FallAcceleration)).Ease(Ease::InQuad);
}

void MovableEnemy::FadeAway() {
  TweenValue(1.0f, 0.0f, FadeSeconds,
             [this](float alpha) {
               for (SpriteRenderer* sprite : HealthView()->content->FindAllBelow<SpriteRenderer>())
                 sprite->SetAlpha(alpha);
             })
      .Delay(_timeToDestroyAfterDeath - FadeSeconds)
      .Ease(Ease::Linear)
      .Tie(*this);
}

}  // namespace Game::inline Enemies
