#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Features/Infrastructure/HealthView/HealthBarView.hpp"
#include "Features/Infrastructure/HealthView/MaterialHandler.hpp"
#include "Scripts/GeneralServices/Settings/GeneralSettingsService.hpp"

namespace Game::inline Infrastructure {

class Healthable;

// Hits on the train make it flash, but nobody on it.
void KeepFromFlashing(SceneObject& figure);

// What is seen of a Healthable: its bar, and how its body flashes and shakes when it is hit.
class HealthableView : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> content;  // the body: it shakes, and its sprites flash but for those tagged "Unflashable"
  Ref<HealthBarView> healthBar;

  void Construct(Healthable& healthable, std::shared_ptr<MaterialHandler> defaultMaterialHandler);

  // Shown from the next damage on, or hidden.
  void HealthBarViewState(bool state);
  void ShowHealthBar();
  void UpdateHealthBar();
  void PoisonState(bool state);
  void BleedingState(bool state);
  void HealEffect();
  void FinEffect();  // the white rest of the bar catches up at once

  void SetupMaterial(std::shared_ptr<MaterialHandler> materialHandler, bool saveAsDefault);
  void ResetToDefaultMaterial() { SetupMaterial(_defaultMaterialHandler, false); }
  // After the body has other sprites.
  virtual void RefreshDamageableSprites();
  void AddFlashSprite(SpriteRenderer& sprite);
  void RemoveFlashSprite(const SpriteRenderer& sprite);

  // How hard and how long the body shakes.
  void SetAnimationScaleFromDamageMultiplier(float power, float duration);
  // A frozen body trembles sideways instead.
  void SetFrozenScaleEffect(bool isFrozen) { _isFrozen = isFrozen; }
  // For a hit that the target survives. Hits during the effect start no other.
  void DamageEffect();

 protected:
  void Started() override { RefreshDamageableSprites(); }
  virtual void PlayDefaultDamageTween();
  void ShakeScale(SceneObject& part);

  std::vector<Ref<SpriteRenderer>> _spriteRenderers;  // they flash

 private:
  void OnDeath();
  void PlayFrozenDamageTween();

  InjectIfBound<GeneralSettingsService> _settings;
  float _animationDamageScalePower = 1;
  float _animationDamageDuration = 0.5f;
  Tween _damageTween;  // the flash; a hit shows nothing until it is over
  bool _isFrozen = false;
  Ref<Healthable> _healthable;
  std::shared_ptr<MaterialHandler> _currentMaterialHandler, _defaultMaterialHandler;
  Connections _health;
  Connection _firstDamage;
};

}  // namespace Game::inline Infrastructure
