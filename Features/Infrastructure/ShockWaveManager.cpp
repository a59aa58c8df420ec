/*
 * Hangs a ring sprite below an effect's particle object and widens it by giving its material a
 * distance that grows with unscaled time. Enabling the object or calling CallShockWave starts it
 * from zero.
 */
#include "Features/Infrastructure/ShockWaveManager.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float StartWavePos = 0.06f, EndWavePos = 0.5f;  // parts of the sprite's width

}  // namespace

void ShockWaveManager::AddTo(EffectPlayer& effect, Color color, float size) {
  // Inactive objects count too, so an effect that is used again gets no second ring.
  if (effect.Object().FindBelow<ShockWaveManager>(Search::WithInactive)) return;
  SceneObject& wave = effect.particleSystem->Object().AddChild("wave");
  auto& sprite = wave.Add<SpriteRenderer>("fx-light.glow", -1);
  sprite.SetColor(color);
  sprite.SetMaterial(std::make_shared<Material>("ShockWave"));
  wave.SetLocalScale(size / sprite.Size().x);
  // Added last, because Created looks up the SpriteRenderer on this object.
  wave.Add<ShockWaveManager>();
}

void ShockWaveManager::CallShockWave() {
  _elapsed = 0;
  _spriteRenderer->SetEnabled(true);
  Show();
}

void ShockWaveManager::EveryFrame() {
  if (_elapsed >= ShockWaveTime) return _spriteRenderer->SetEnabled(false);
  _elapsed += World::Current().Clock().UnscaledFrameSeconds();
  Show();
}

void ShockWaveManager::Show() {
  _spriteRenderer->Material()->SetNumber("_WaveDistanceFromCenter",
                                         Lerp(StartWavePos, EndWavePos, Clamp01(_elapsed / ShockWaveTime)));
}

}  // namespace Game::inline Infrastructure
