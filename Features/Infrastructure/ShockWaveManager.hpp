#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"

namespace Game::inline Infrastructure {

// A ring that widens once each time its object becomes active, also while the game is paused.
class ShockWaveManager final : public Component {
 public:
  static constexpr float ShockWaveTime = 0.5f;  // seconds

  // Gives a pooled effect its ring at its first use. It widens to so many units across.
  static void AddTo(EffectPlayer& effect, Color color, float size);

  void CallShockWave();

 protected:
  void Created() override { _spriteRenderer = &Object().Get<SpriteRenderer>(); }
  void Enabled() override { CallShockWave(); }
  void Disabled() override { _spriteRenderer->SetEnabled(false); }
  void EveryFrame() override;

 private:
  void Show();

  SpriteRenderer* _spriteRenderer = nullptr;
  float _elapsed = 0;
};

}  // namespace Game::inline Infrastructure
