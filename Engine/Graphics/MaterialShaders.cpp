#include "Engine/Graphics/MaterialShaders.hpp"

namespace Engine {

std::span<const MaterialShader> MaterialShaders() {
  static constexpr MaterialShader shaders[] = {
      {"Plain", R"(
vec4 Shade(vec4 texel, vec4 tint) {
  return texel * vec4(tint.rgb * tint.a, tint.a);
})"},

      // Bodies that flash when they are hit. Red is how white they are; the colour at rest is (0, 1, 1, 1).
      {"Body", R"(
vec4 Shade(vec4 texel, vec4 tint) {
  return vec4(Flash(texel, tint.r), texel.a) * tint.a;
})"},

      {"HitEffect", R"(
uniform float _HitEffectBlend;
vec4 Shade(vec4 texel, vec4 tint) {
  texel.rgb = Flash(texel, _HitEffectBlend);
  return texel * vec4(tint.rgb * tint.a, tint.a);
})"},

      // A figure that glows: golden from its shades to its lights, and with a bright rim.
      {"Active", R"(
uniform float _GradBlend;
uniform float _OutlineAlpha;
const float Rim = 4.0;  // pixels of the picture
vec4 Shade(vec4 texel, vec4 tint) {
  float light = dot(texel.rgb, vec3(0.3, 0.6, 0.1)) / max(texel.a, 0.01);
  vec3 gold = mix(vec3(0.9, 0.45, 0.1), vec3(1.0, 0.95, 0.7), light);
  texel.rgb = mix(texel.rgb, gold * texel.a, _GradBlend);
  vec2 step = Rim / vec2(textureSize(picture, 0));
  float inside = min(min(Texel(uv + vec2(step.x, 0)).a, Texel(uv - vec2(step.x, 0)).a),
                     min(Texel(uv + vec2(0, step.y)).a, Texel(uv - vec2(0, step.y)).a));
  texel.rgb = mix(texel.rgb, vec3(1.0, 0.9, 0.55) * texel.a, (1.0 - inside) * _OutlineAlpha);
  return texel * vec4(tint.rgb * tint.a, tint.a);
})"},
  };
  return shaders;
}

}  // namespace Engine
