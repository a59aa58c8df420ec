#pragma once

#include <memory>

#include "Engine/Graphics/Material.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// The materials of short effects. Whoever changes their numbers takes a copy; without one there is no effect.
struct MaterialsConfig {
  std::shared_ptr<Material> weaponSynergyMaterial = MakeGlow(0xFFC64A);
  std::shared_ptr<Material> weaponChipApplyMaterial = MakeGlow(0x7DEBD6);
  std::shared_ptr<Material> weaponUpgradeShineMaterial = std::make_shared<Material>("Shine");
  std::shared_ptr<Material> passengerActiveMaterial = MakeActive();  // at the height of a pulse

 private:
  static std::shared_ptr<Material> MakeActive() {
    auto material = std::make_shared<Material>("Active");
    material->SetNumber("_OutlineAlpha", 1);
    material->SetNumber("_GradBlend", 0.55f);
    return material;
  }
  static std::shared_ptr<Material> MakeGlow(unsigned rgb) {
    auto material = std::make_shared<Material>("ColorGlow");
    Color color = Color::Hex(rgb);
    material->SetNumber("_GlowR", color.r);
    material->SetNumber("_GlowG", color.g);
    material->SetNumber("_GlowB", color.b);
    return material;
  }
};

}  // namespace Game::inline Infrastructure
