#pragma once
#include <span>

namespace Engine {

// What a material may name: how a pixel of the picture and the colour of the sprite become one of the screen.
struct MaterialShader {
  const char* name;
  // Defines `vec4 Shade(vec4 texel, vec4 tint)`. Texel and result are multiplied by alpha, the tint isn't.
  // It may call what the renderer has for all: `Texel(at)`, `Flash(texel, strength)`, and `Place()`, which
  // goes from (0, 0) at the lower left of what is drawn in the picture to (1, 1).
  const char* source;
};

std::span<const MaterialShader> MaterialShaders();

}  // namespace Engine
