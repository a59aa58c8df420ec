#pragma once
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/RenderTexture.hpp"

namespace Engine {

struct SpriteGlowSettings {
  LayerMask glowLayer;      // what glows
  LayerMask occluderLayer;  // what hides the glow
  Color currentColor;
  float intensity = 1;
  float blurOffsetPixels = 2;  // of a picture that is 2400 pixels high
  float occlusionCutoff = 0.01f, occlusionStrength = 1;
  int downsample = 2;  // the masks are so many times smaller than the window
};

// Draws a soft outline around all that stands on a layer, over whatever has a lower order. While nothing
// stands there it does nothing.
class SpriteGlowOccludedFeature final : public Drawable {
 public:
  // The settings outlive it, and may change at any time.
  SpriteGlowOccludedFeature(const SpriteGlowSettings& settings, int order)
      : Drawable(order), _settings(settings) {}

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 private:
  void GlowMasksPass(const DrawList& window, int masks);
  void GlowCompositePass(DrawList& list, int masks);

  const SpriteGlowSettings& _settings;
  Material _composite{"GlowComposite"};
  // The mask of what glows and, beside it, that of the occluders: a material has one texture.
  std::unique_ptr<RenderTexture> _masks;
  DrawList _masksList;
  std::vector<Drawable*> _glowing, _occluders;
};

}  // namespace Engine
