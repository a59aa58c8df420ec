#pragma once
#include "Engine/Graphics/SpriteGlow.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline Infrastructure {

// The glow around enemies on the layer "enemyHighlighted". Each level draws it, at the order
// OrderInLayerConstants::Glow.
class IHighlightEffectService {
 public:
  virtual ~IHighlightEffectService() = default;

  virtual void SetTutorialState(bool state) = 0;  // brighter while a lesson points at an enemy
  virtual const SpriteGlowSettings& Settings() const = 0;
};

class HighlightEffectService final : public IHighlightEffectService {
 public:
  void SetTutorialState(bool state) override {
    _settings.intensity = state ? TutorialIntensity : Start.intensity;
  }
  void ResetSettings() { _settings = Start; }
  const SpriteGlowSettings& Settings() const override { return _settings; }

 private:
  static constexpr float TutorialIntensity = 10;
  static constexpr SpriteGlowSettings Start{.glowLayer = GameLayers({"enemyHighlighted"}),
                                            .currentColor = Color::Hex(0xFFE9A0),
                                            .intensity = 6,
                                            .blurOffsetPixels = 10,
                                            .downsample = 1};

  SpriteGlowSettings _settings = Start;
};

}  // namespace Game::inline Infrastructure
