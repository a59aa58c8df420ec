/*
 * Shows what a gun does through particles, a swaying pivot, recoil and animator triggers. Attack
 * and idle are opposite states: starting one stops the particles of the other and replaces the
 * pivot's tween. The parts are optional, and a gun without one just skips that effect.
 */
#include "Features/Weapons/Views/WeaponView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float Sway = -7, SwayTime = 0.8f, SwayBackSpeed = 70;  // degrees, seconds, degrees a second
constexpr float Recoil = 0.07f, RecoilTime = 0.12f;              // units, seconds

void SetEffectState(const std::vector<Ref<ParticleSystem>>& particles, bool on) {
  for (const Ref<ParticleSystem>& system : particles) {
    if (!system) continue;
    if (on)
      system->Play();
    else
      system->StopEmitting();
  }
}

}  // namespace

void WeaponEffectComponent::PlayStartAttackEffects() {
  SetEffectState(idleParticles, false);
  SetEffectState(attackParticles, true);
  if (!floatingPivot) return;
  // The sway repeats forever, so the old tween has to go before a new one turns the same pivot.
  KillTweens(*floatingPivot);
  TweenTurn(*floatingPivot, Sway, SwayTime).Ease(Ease::InOutSine).Forever(Loop::BackAndForth);
}

void WeaponEffectComponent::PlayStartIdleEffects() {
  SetEffectState(attackParticles, false);
  SetEffectState(idleParticles, true);
  if (!floatingPivot) return;
  KillTweens(*floatingPivot);
  // The number is a speed here, not a duration: from the full sway of -7 degrees the way back
  // takes 0.1 seconds.
  TweenTurn(*floatingPivot, 0, SwayBackSpeed).BySpeed().Ease(Ease::InOutSine);
}

void WeaponEffectComponent::PlayShotEffect() { SetEffectState(shotParticles, true); }

void WeaponView::SetAttack(bool attack) {
  if (weaponAnimator) weaponAnimator->SetAttackBoolean(attack);
}
void WeaponView::Shoot() {
  if (EffectComponent) EffectComponent->PlayShotEffect();
  if (weaponAnimator) weaponAnimator->Anim->Trigger("shot");
  if (!recoiling) return;
  // Finishes a recoil that still runs, so that quick shots start from the resting place and do not
  // push the part further and further.
  CompleteTweens(*recoiling);
  // Points against the part's own direction: at angle 0 it is 0.07 units to the left.
  Vec2 back = DirectionOf(recoiling->LocalAngle()) * -Recoil;
  TweenPunchMove(*recoiling, {.by = back, .seconds = RecoilTime, .elasticity = 0.3f});
}
void WeaponView::Reload() {
  if (weaponAnimator) weaponAnimator->SetReloadTrigger();
}
void WeaponView::ResetAnimationPose() {
  if (weaponAnimator) weaponAnimator->ResetToDefaultPose();
}

}  // namespace Game::inline Weapons
