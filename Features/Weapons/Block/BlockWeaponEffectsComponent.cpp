#include "Features/Weapons/Block/BlockWeaponEffectsComponent.hpp"

namespace Game::inline Weapons {

void BlockWeaponEffectsComponent::AttachEffect(EffectPlayer& effect) {
  ReleaseEffect();
  _activeEffect = effect;
  _released = effect.Released.Connect([this](EffectPlayer&) { _activeEffect = nullptr; });
  effect.Object().SetParent(&Object(), Keep::LocalPlace);
  effect.Object().SetLocalPosition({});
}

void BlockWeaponEffectsComponent::ReleaseEffect() {
  _released.Disconnect();
  if (Ref<EffectPlayer> effect = std::exchange(_activeEffect, nullptr)) effect->Release();
}

void BlockWeaponEffectsComponent::PumpWeapon(float scale, float duration, float delay) {
  _weaponPump.Kill();
  float now = Object().LocalScale().x;
  // One that has grown already needs less time; one beyond the goal none.
  float up = std::max(duration * (scale - now) / (scale - 1), 0.0f);
  Sequence pump(*this);
  if (delay > 0) pump.Interval(delay);
  pump.Append(TweenScale(Object(), scale, up).Ease(Ease::InOutSine));
  pump.Append(TweenScale(Object(), 1, duration).Ease(Ease::InOutSine));
  _weaponPump = pump;
}

}  // namespace Game::inline Weapons
