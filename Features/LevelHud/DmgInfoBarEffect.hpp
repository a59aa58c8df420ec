#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Engine {
class ParticleSystem;
}

namespace Game::inline LevelHud {

// Lights up the figure of the damage while hits count several times.
class DmgInfoBarEffect final : public Component {
 public:
  // ---- set by the template
  Ref<Graphic> colorImage;
  Ref<ParticleSystem> particles;

  void SetNumberText(UIText& text);
  void ShowEffect(int mult);
  void HideEffect();

 private:
  Ref<UIText> _dmgNumberText;
  TextStyle _startStyle;
};

}  // namespace Game::inline LevelHud
