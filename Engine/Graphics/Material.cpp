#include "Engine/Graphics/Material.hpp"

namespace Engine {

const std::shared_ptr<Material>& Material::Plain() {
  static const auto plain = std::make_shared<Material>("Plain");
  return plain;
}

const std::shared_ptr<Material>& Material::Glow() {
  static const auto glow = std::make_shared<Material>("Plain", Blend::Add);
  return glow;
}

}  // namespace Engine
