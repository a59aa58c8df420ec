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

      // The outline around a mask, in the tint. Occluders stand half the texture further right.
      {"GlowComposite", R"(
uniform float _Offset;
uniform float _Intensity;
uniform float _OcclusionCutoff;
uniform float _OcclusionStrength;
vec4 Shade(vec4 texel, vec4 tint) {
  vec2 size = vec2(textureSize(picture, 0)), reach = _Offset * vec2(size.y / size.x, 1.0);
  float around = 0.0;
  for (int i = 0; i < 12; ++i) {
    float angle = float(i) * 0.5236;
    around += textureLod(picture, uv + reach * vec2(cos(angle), sin(angle)) * (i % 2 == 0 ? 1.0 : 0.7), 0.0).a;
  }
  float occluder = textureLod(picture, uv + vec2(0.5, 0.0), 0.0).a;
  float hidden = occluder > _OcclusionCutoff ? occluder * _OcclusionStrength : 0.0;
  return vec4(tint.rgb, 1.0) * tint.a * min(around / 12.0 * _Intensity, 1.0) * (1.0 - texel.a) * (1.0 - hidden);
})"},

      // A ring in the tint, whatever the picture shows. At a distance of 0.5 it touches the picture's edges.
      {"ShockWave", R"(
uniform float _WaveDistanceFromCenter;
vec4 Shade(vec4 texel, vec4 tint) {
  float behind = _WaveDistanceFromCenter - length(Place() - 0.5);
  float ring = smoothstep(0.0, 0.008, behind) * (1.0 - smoothstep(0.015, 0.09, behind));
  return vec4(tint.rgb, 1.0) * tint.a * ring * (1.0 - smoothstep(0.3, 0.5, _WaveDistanceFromCenter));
})"},

      // What is locked.
      {"GreyScaleUI", R"(
uniform float _GrayscaleAmount;
vec4 Shade(vec4 texel, vec4 tint) {
  vec4 color = texel * vec4(tint.rgb * tint.a, tint.a);
  return vec4(mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), _GrayscaleAmount), color.a);
})"},

      // A slanted band of light that crosses the picture while its progress goes from -0.3 to 1.3. With
      // _ShineOnly at 1 the picture only gives the band its outline.
      {"Shine", R"(
uniform float _ShineProgress;
uniform float _ShineOnly;
vec4 Shade(vec4 texel, vec4 tint) {
  float band = 0.85 * (1.0 - smoothstep(0.06, 0.2, abs(dot(Place(), vec2(0.75, 0.25)) - _ShineProgress)));
  vec4 under = texel * vec4(tint.rgb, 1.0) * (1.0 - _ShineOnly);
  return mix(under, vec4(1.0, 0.98, 0.9, 1.0) * texel.a, band) * tint.a;
})"},

      // A cover that is scratched away in ragged strokes from its middle: whole at 0, gone at 1.
      {"Erosion", R"(
uniform float _Reveal;
float Chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }
float Noise(vec2 at) {
  vec2 cell = floor(at), part = smoothstep(0.0, 1.0, fract(at));
  return mix(mix(Chance(cell), Chance(cell + vec2(1, 0)), part.x),
             mix(Chance(cell + vec2(0, 1)), Chance(cell + vec2(1, 1)), part.x), part.y);
}
vec4 Shade(vec4 texel, vec4 tint) {
  vec2 at = Place() - 0.5;
  float strokes = Noise(vec2(at.x + at.y, at.y - at.x) * vec2(2.5, 11.0));
  float lasts = 0.05 + 0.75 * length(at) + 0.3 * strokes + 0.1 * Noise(at * 30.0);
  return texel * vec4(tint.rgb * tint.a, tint.a) * smoothstep(_Reveal, _Reveal + 0.02, lasts);
})"},

      // Lights up in a colour, as far as _Glow says.
      {"ColorGlow", R"(
uniform float _Glow, _GlowR, _GlowG, _GlowB;
vec4 Shade(vec4 texel, vec4 tint) {
  vec3 lit = mix(Flash(texel, 0.7), vec3(_GlowR, _GlowG, _GlowB) * texel.a, 0.55);
  texel.rgb = mix(texel.rgb, lit, _Glow);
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
