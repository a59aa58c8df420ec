#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class Material;

// A program of the graphics card, for OpenGL ES 3.0 and desktop OpenGL 3.3 alike. Its context must be
// current.
class Shader {
 public:
  // Both sources without their first line, which depends on the context.
  Shader(std::string_view name, std::string_view vertex, std::string_view fragment);
  Shader(Shader&& other) noexcept
      : _program(std::exchange(other._program, 0)), _numbers(std::move(other._numbers)) {}
  ~Shader();

  void Use() const;
  int Find(const char* uniform) const;
  // Fills its uniforms whose names begin with "_". Those that the material doesn't have are 0.
  void SetNumbers(const Material& material) const;

 private:
  unsigned _program;
  std::vector<std::pair<std::string, int>> _numbers;
};

}  // namespace Engine
