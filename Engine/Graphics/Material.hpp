#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "Engine/Graphics/Revision.hpp"

namespace Engine {

// How triangles are coloured: a shader by name and numbers by name. Sprites share a material or have a copy.
// Fewer different ones in a row are fewer draw calls.
class Material {
 public:
  enum class Blend { Over, Add };

  // The shader is one of MaterialShaders.
  explicit Material(std::string shader, Blend blend = Blend::Over);

  const std::string& Shader() const { return _shader; }
  Blend Blending() const { return _blend; }

  // Whether its shader asks where a pixel lies in its picture. Each picture is a draw call of its own then.
  bool AsksForPlace() const { return _asksForPlace; }

  float Number(std::string_view name) const {
    auto found = _numbers.find(name);
    return found == _numbers.end() ? 0.0f : found->second;
  }
  void SetNumber(std::string_view name, float value);
  const std::map<std::string, float, std::less<>>& Numbers() const { return _numbers; }

  // Another number after each change.
  uint64_t Revision() const { return _revision; }

  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

  // Texture times colour, the usual one; and the same added to what is behind it.
  static const std::shared_ptr<Material>& Plain();
  static const std::shared_ptr<Material>& Glow();

 private:
  std::string _shader;
  Blend _blend;
  bool _asksForPlace = false;
  std::map<std::string, float, std::less<>> _numbers;
  uint64_t _revision = NextRevision();
};

}  // namespace Engine
