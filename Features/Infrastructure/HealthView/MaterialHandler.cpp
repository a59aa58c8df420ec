/*
 * Puts flashing materials on sprites and sets how strongly they flash, either through each
 * sprite's colour or through one number of a shared material.
 */
#include "Features/Infrastructure/HealthView/MaterialHandler.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr const char* HitEffectBlend = "_HitEffectBlend";

const std::shared_ptr<Material>& BodyMaterial() {
  static const auto material = std::make_shared<Material>("Body");
  return material;
}

}  // namespace

void LegacyMaterialHandler::ApplyMaterial(const std::vector<Ref<SpriteRenderer>>& sprites) {
  for (const Ref<SpriteRenderer>& sprite : sprites)
    if (sprite) AddFlashSprite(*sprite);
}

void LegacyMaterialHandler::AddFlashSprite(SpriteRenderer& sprite) {
  sprite.SetMaterial(BodyMaterial());
  UpdateDamageEffectToDefault(sprite, 0);
}

void LegacyMaterialHandler::UpdateDamageEffectToDefault(SpriteRenderer& sprite, float flash) {
  // Red carries the flash, so power 0.7 at half flash gives 0.35; alpha is kept so that fading
  // sprites stay faded.
  sprite.SetColor({_flashPower * flash, 1, 1, sprite.Alpha()});
}

void DefaultMaterialHandler::ApplyMaterial(const std::vector<Ref<SpriteRenderer>>& sprites) {
  // The material must exist before AddFlashSprite hands it out, and each call makes a new one.
  _flashMaterial = std::make_shared<Material>("HitEffect");
  for (const Ref<SpriteRenderer>& sprite : sprites)
    if (sprite) AddFlashSprite(*sprite);
}

void DefaultMaterialHandler::UpdateDamageEffectToDefault(SpriteRenderer&, float flash) {
  _flashMaterial->SetNumber(HitEffectBlend, _flashPower * flash);
}

}  // namespace Game::inline Infrastructure
