#pragma once

#include <memory>
#include <vector>

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Features/Infrastructure/MaterialsConfig.hpp"

namespace Game::inline Weapons {

// The short effects on the sprites of a gun. A new one ends the running one, and each ends with the materials
// that the sprites had when they were added.
class WeaponSprites final : public Component {
 public:
  void AddSpriteForEffect(SpriteRenderer& sprite);

  void UpgradeEffect();  // a band of light, when the gun is mounted or raised
  void SynergyEffect();
  void ChipEffect();

 protected:
  void Disabled() override { EndEffect(); }

 private:
  struct Sprite {
    Ref<SpriteRenderer> renderer;
    std::shared_ptr<Material> startMaterial;
  };

  void SetMaterial(const std::shared_ptr<Material>& material);
  std::shared_ptr<Material> BeginGlow(const Material& material);
  void Keep(Tween effect);
  void EndEffect();

  Inject<MaterialsConfig> _materialsConfig;
  std::vector<Sprite> _sprites;
  Tween _effect;
};

}  // namespace Game::inline Weapons
