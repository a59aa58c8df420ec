/*
 * Binds a body and its health bar to the health of a target. Construct subscribes to death,
 * healing and changes of health; the bar stays as it is until the first damage arrives, and death
 * drops these subscriptions again. Sprites are gathered into one list, which the current material
 * handler paints and DamageEffect flashes. A hit runs one tween that fades the flash and moves the
 * white rest of the bar, beside a separate shake of the body.
 */
#include "Features/Infrastructure/HealthView/HealthableView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Infrastructure {

// Tags everything below the figure at any depth, but not the figure itself. Sprites already
// gathered keep flashing until RefreshDamageableSprites reads the tags again.
void KeepFromFlashing(SceneObject& figure) {
  for (size_t i = 0; i < figure.ChildCount(); ++i) {
    figure.Child(i).Tag = "Unflashable";
    KeepFromFlashing(figure.Child(i));
  }
}

void HealthableView::Construct(Healthable& healthable,
                               std::shared_ptr<MaterialHandler> defaultMaterialHandler) {
  _healthable = healthable;
  HealthComponent& health = healthable.HealthComponent();
  // Dropping the old connections first lets a second Construct replace the target instead of
  // listening to both.
  _health.Clear();
  _health += healthable.OnDied.Connect([this] { OnDeath(); });
  _health += health.Health().OnValueChanged.Connect([this](float) { UpdateHealthBar(); });
  _health += health.OnHeal.Connect([this] { HealEffect(); });
  UpdateHealthBar();
  // This only arms the bar for the next damage, and it needs _healthable to be set by now.
  HealthBarViewState(true);
  SetupMaterial(std::move(defaultMaterialHandler), true);
}

// ---- the bar

void HealthableView::HealthBarViewState(bool state) {
  // Disconnecting before either branch keeps a hidden bar from being shown again by a later hit.
  _firstDamage.Disconnect();
  if (!state) {
    if (healthBar) healthBar->EnabledState(false);
  } else if (_healthable) {
    _firstDamage = _healthable->HealthComponent().OnDamage.Connect([this] { ShowHealthBar(); });
  }
}

void HealthableView::ShowHealthBar() {
  if (healthBar) healthBar->EnabledState(true);
}

void HealthableView::UpdateHealthBar() {
  if (!healthBar || !_healthable) return;
  const HealthComponent& health = _healthable->HealthComponent();
  healthBar->HealthChanged(health.Health(), health.FullHealth());
}

void HealthableView::PoisonState(bool state) {
  if (healthBar) healthBar->PoisonState(state);
}
void HealthableView::BleedingState(bool state) {
  if (healthBar) healthBar->BleedingState(state);
}
void HealthableView::HealEffect() {
  if (healthBar) healthBar->HealEffect();
}
void HealthableView::FinEffect() {
  if (healthBar) healthBar->FinEffect();
}

void HealthableView::OnDeath() {
  if (!healthBar) return;
  HealthBarViewState(false);
  _health.Clear();
  PoisonState(false);
  BleedingState(false);
}

// ---- the body

void HealthableView::SetupMaterial(std::shared_ptr<MaterialHandler> materialHandler, bool saveAsDefault) {
  // The default is copied before the move below empties the parameter. A null handler leaves the
  // sprites as they are and makes DamageEffect do nothing.
  if (saveAsDefault) _defaultMaterialHandler = materialHandler;
  _currentMaterialHandler = std::move(materialHandler);
  if (_currentMaterialHandler) _currentMaterialHandler->ApplyMaterial(_spriteRenderers);
}

void HealthableView::RefreshDamageableSprites() {
  if (!content) return;
  _spriteRenderers.clear();
  for (SpriteRenderer* sprite : content->FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (sprite->Object().Tag != "Unflashable") _spriteRenderers.push_back(sprite);
  // The new list has not been painted yet, so the default handler is applied to it. This also ends
  // the use of a temporary handler.
  ResetToDefaultMaterial();
}

void HealthableView::AddFlashSprite(SpriteRenderer& sprite) {
  if (_currentMaterialHandler) _currentMaterialHandler->AddFlashSprite(sprite);
  _spriteRenderers.push_back(sprite);
}

void HealthableView::RemoveFlashSprite(const SpriteRenderer& sprite) {
  std::erase_if(_spriteRenderers, [&](const Ref<SpriteRenderer>& other) { return other == &sprite; });
}

void HealthableView::SetAnimationScaleFromDamageMultiplier(float power, float duration) {
  _animationDamageScalePower = power;
  _animationDamageDuration = duration;
}

void HealthableView::DamageEffect() {
  // The shake lasts as long as the flash, so this one check spaces out both.
  if (!_damageTween.IsOver() || !_currentMaterialHandler) return;
  float strength = _settings ? _settings->FlashStrength() : 1;
  auto flash = [this, strength](float time) {
    for (const Ref<SpriteRenderer>& sprite : _spriteRenderers)
      if (sprite) _currentMaterialHandler->UpdateDamageEffectToDefault(*sprite, time * strength);
  };
  flash(1);
  _damageTween =
      TweenValue(1.0f, 0.0f, _animationDamageDuration,
                 [this, flash](float time) {
                   // At time 0.5 the fourth power leaves 0.0625 of the flash.
                   flash(time * time * time * time);  // a short blink, then only the rest of the shake
                   if (healthBar) healthBar->WhiteEffectUpdate();
                 })
          .Tie(*this)
          .OnDone([this] { FinEffect(); });
  if (_isFrozen)
    PlayFrozenDamageTween();
  else
    PlayDefaultDamageTween();
}

void HealthableView::PlayDefaultDamageTween() {
  if (content) ShakeScale(*content);
}

void HealthableView::ShakeScale(SceneObject& part) {
  // A power of 2 gives 0.3 across and 0.6 upwards.
  Vec2 strength = Vec2{0.15f, 0.3f} * _animationDamageScalePower;
  TweenShakeScale(part, {.strength = strength, .seconds = _animationDamageDuration, .randomness = 0})
      .Tie(*this)
      .OnDone([&part] { part.SetLocalScale(1); });
}

void HealthableView::PlayFrozenDamageTween() {
  if (!content) return;
  Vec2 strength{0.14f * _animationDamageScalePower, 0};
  TweenShakeMove(*content, {.strength = strength, .seconds = _animationDamageDuration, .randomness = 0})
      .Ease(Ease::Linear)
      .Tie(*this);
}

}  // namespace Game::inline Infrastructure
