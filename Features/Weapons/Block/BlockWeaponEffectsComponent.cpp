/*
 * Hangs one effect at a time on a gun, pulses the gun's scale, and fits the upgrade effect to a
 * level. Attaching and releasing share the effect's reference and the connection to its Released
 * event, so an effect that ends by itself is forgotten too.
 */
#include "Features/Weapons/Block/BlockWeaponEffectsComponent.hpp"

#include "Features/Weapons/Views/WeaponSprites.hpp"

namespace Game::inline Weapons {

void BlockWeaponEffectsComponent::AttachEffect(EffectPlayer& effect) {
  ReleaseEffect();
  _activeEffect = effect;
  _released = effect.Released.Connect([this](EffectPlayer&) { _activeEffect = nullptr; });
  effect.Object().SetParent(&Object(), Keep::LocalPlace);
  effect.Object().SetLocalPosition({});
}

void BlockWeaponEffectsComponent::ReleaseEffect() {
  // Disconnected first, so that the handler doesn't answer a release made from here.
  _released.Disconnect();
  if (Ref<EffectPlayer> effect = std::exchange(_activeEffect, nullptr)) effect->Release();
}

void BlockWeaponEffectsComponent::ChipApplyEffect() {
  if (auto* sprites = Object().FindBelow<WeaponSprites>()) sprites->ChipEffect();
}

void BlockWeaponEffectsComponent::PumpWeapon(float scale, float duration, float delay) {
  _weaponPump.Kill();
  // A pump that was cut short leaves the gun at some scale between. With a goal of 1.4 and 0.2
  // seconds, a gun at 1.2 grows for 0.1 seconds. The goal must not be 1, as it would make the
  // divisor zero.
  float now = Object().LocalScale().x;
  // One that has grown already needs less time; one beyond the goal none.
  float up = std::max(duration * (scale - now) / (scale - 1), 0.0f);
  Sequence pump(*this);
  if (delay > 0) pump.Interval(delay);
  pump.Append(TweenScale(Object(), scale, up).Ease(Ease::InOutSine));
  pump.Append(TweenScale(Object(), 1, duration).Ease(Ease::InOutSine));
  _weaponPump = pump;
}

// The arrows are the effect's first emitter, the glow its last.
void BlockWeaponUpgradeEffectComponent::Upgrade(EffectPlayer& effect, int level) {
  static constexpr Color DarkColors[] = {Color::Hex(0x857D8E), Color::Hex(0x2F7FD6), Color::Hex(0x8A45C8),
                                         Color::Hex(0xE58A2F)};
  if (level < 1 || level > int(std::size(DarkColors)))
    return Log::Gameplay::Error("Not correct upgradeLevel {0} for {1}", level,
                                "BlockWeaponUpgradeEffectComponent");
  std::vector<ParticleSystem*> systems = effect.Object().FindAllBelow<ParticleSystem>(Search::WithInactive);
  // Both ends of the range are the level, so level 3 gives exactly three arrows and the third
  // colour.
  systems.front()->Settings.bursts.at(0).count = {float(level), float(level)};
  systems.back()->Settings.color = {{0, DarkColors[level - 1]}};
}

}  // namespace Game::inline Weapons
