/*
 * Draws the glow in two passes. The first renders the glowing drawables, and beside them the
 * occluders, into a smaller texture of masks; the second lays one quad with the composite material
 * over the glowing area. Both passes use the lists that Draw has just filled, and both need the
 * same number of masks.
 */
#include "Engine/Graphics/SpriteGlow.hpp"

#include "Engine/Graphics/Camera.hpp"

namespace Engine {
namespace {

constexpr float GlowPictureHeight = 2400;

}  // namespace

Bounds SpriteGlowOccludedFeature::WorldBounds() const {
  return Camera::Main() ? Camera::Main()->Picture() : Bounds();
}

void SpriteGlowOccludedFeature::Draw(DrawList& list) {
  SceneRenderer::FindOnLayers(_settings.glowLayer, _glowing);
  if (_glowing.empty()) return;
  SceneRenderer::FindOnLayers(_settings.occluderLayer, _occluders);
  // Without an occluder layer one mask is enough, and the composite gets an occlusion strength of
  // 0.
  const int masks = _settings.occluderLayer == LayerMask() ? 1 : 2;
  GlowMasksPass(list, masks);
  GlowCompositePass(list, masks);
}

void SpriteGlowOccludedFeature::GlowMasksPass(const DrawList& window, int masks) {
  const int divisor = std::max(_settings.downsample, 1);
  // A window of 1080 by 2400 with downsample 2 and two masks gives 1080 by 1200: two halves, each
  // 540 wide.
  const int width = std::max(int(window.Pixels().x) / divisor, 1) * masks;
  const int height = std::max(int(window.Pixels().y) / divisor, 1);
  if (!_masks || _masks->Size() != Vec2{float(width), float(height)})
    _masks = std::make_unique<RenderTexture>(width, height);

  _masksList.Clear();
  _masksList.SetPixels(_masks->Size());
  for (int mask = 0; mask < masks; ++mask) {
    const float share = 1 / float(masks);
    // With two masks the share is 0.5 and the shifts are -0.5 and 0.5, so x from -1 to 1 lands in
    // -1 to 0, then in 0 to 1.
    _masksList.SetView(Affine{share, 0, 0, 1, share * float(2 * mask + 1) - 1, 0} * window.View());
    // Keeps what reaches beyond the screen out of the neighbouring mask.
    _masksList.PushClip(window.View().Inverse().Around({{-1, -1}, {1, 1}}));
    for (Drawable* drawable : mask == 0 ? _glowing : _occluders) drawable->Draw(_masksList);
    _masksList.PopClip();
  }
  _masks->Draw(_masksList);
}

// Only around what glows: the shader reads the mask many times for each pixel.
void SpriteGlowOccludedFeature::GlowCompositePass(DrawList& list, int masks) {
  const Affine view = list.View();
  const Bounds screen = view.Inverse().Around({{-1, -1}, {1, 1}});
  // An offset of 2 on a screen 24 units high reaches 0.02 units.
  const float reach = _settings.blurOffsetPixels / GlowPictureHeight * screen.Size().y;  // units
  Bounds area;
  for (const Drawable* drawable : _glowing) area.Add(drawable->WorldBounds().Common(screen));
  if (area.IsEmpty()) return;
  area = Bounds::Around(area.Center(), area.Size() + Vec2{reach, reach} * 2).Common(screen);

  _composite.SetNumber("_Offset", _settings.blurOffsetPixels / GlowPictureHeight);
  _composite.SetNumber("_Intensity", _settings.intensity);
  _composite.SetNumber("_OcclusionCutoff", _settings.occlusionCutoff);
  _composite.SetNumber("_OcclusionStrength", masks > 1 ? _settings.occlusionStrength : 0);
  DrawVertex corners[4];
  for (size_t i = 0; i < 4; ++i) {
    // From -1 to 1 into 0 to 1; with two masks u is halved, so it stays in the glow's half.
    const Vec2 corner = area.Corners()[i], uv = (view.Point(corner) + Vec2{1, 1}) / 2;
    corners[i] = {corner, {uv.x / float(masks), uv.y}, PackColor(_settings.currentColor)};
  }
  list.Quad(_masks->Picture().texture, &_composite, corners);
}

}  // namespace Engine
