#pragma once
#include <memory>

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// How the sprites of a body flash when it is hit.
class MaterialHandler {
 public:
  virtual ~MaterialHandler() = default;

  virtual void ApplyMaterial(const std::vector<Ref<SpriteRenderer>>& sprites) = 0;
  virtual void AddFlashSprite(SpriteRenderer& sprite) = 0;
  // `flash` runs from 1 to 0.
  virtual void UpdateDamageEffectToDefault(SpriteRenderer& sprite, float flash) = 0;
};

// The usual one: all bodies share a material, and the red of a sprite's colour is its flash.
class LegacyMaterialHandler final : public MaterialHandler {
 public:
  explicit LegacyMaterialHandler(float flashPower = 0.7f) : _flashPower(flashPower) {}
  void ApplyMaterial(const std::vector<Ref<SpriteRenderer>>& sprites) override;
  void AddFlashSprite(SpriteRenderer& sprite) override;
  void UpdateDamageEffectToDefault(SpriteRenderer& sprite, float flash) override;

 private:
  float _flashPower;
};

// A body with a material of its own, whose number makes all its sprites flash.
class DefaultMaterialHandler final : public MaterialHandler {
 public:
  explicit DefaultMaterialHandler(float flashPower) : _flashPower(flashPower) {}

  void ApplyMaterial(const std::vector<Ref<SpriteRenderer>>& sprites) override;
  void AddFlashSprite(SpriteRenderer& sprite) override { sprite.SetMaterial(_flashMaterial); }
  void UpdateDamageEffectToDefault(SpriteRenderer& sprite, float flash) override;

 private:
  float _flashPower;
  std::shared_ptr<Material> _flashMaterial;
};

}  // namespace Game::inline Infrastructure
