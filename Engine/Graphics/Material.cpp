/*
 * Checks a material's shader name against the known shaders and gives a changed material a new
 * revision, by which LastPicture notices it.
 */
#include "Engine/Graphics/Material.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "Engine/Graphics/MaterialShaders.hpp"

namespace Engine {

Material::Material(std::string shader, Blend blend) : _shader(std::move(shader)), _blend(blend) {
  auto known = std::ranges::find(MaterialShaders(), _shader, &MaterialShader::name);
  if (known == MaterialShaders().end()) throw std::invalid_argument("no shader is called " + _shader);
  _asksForPlace = std::string_view(known->source).find("Place()") != std::string_view::npos;
}

void Material::SetNumber(std::string_view name, float value) {
  // The first value for a name counts as a change, even a 0, which Number gives for an unset name
  // too.
  if (auto known = _numbers.find(name); known == _numbers.end())
    _numbers.emplace(name, value);
  else if (std::exchange(known->second, value) == value)
    return;
  _revision = NextRevision();
}

const std::shared_ptr<Material>& Material::Plain() {
  // One object for all who ask: a number set on it shows wherever it is used, unless a Copy was
  // taken.
  static const auto plain = std::make_shared<Material>("Plain");
  return plain;
}

const std::shared_ptr<Material>& Material::Glow() {
  static const auto glow = std::make_shared<Material>("Plain", Blend::Add);
  return glow;
}

}  // namespace Engine
