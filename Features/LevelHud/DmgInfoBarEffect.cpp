/*
 * Fades a coloured graphic in and out and switches the number between its own style and a lit one.
 * SetNumberText must come first, as it stores the text and the style that the others use.
 */
#include "Features/LevelHud/DmgInfoBarEffect.hpp"

#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr Color LitNumber = Color::Hex(0xFFC64A);
constexpr float NumberScale = 1.2f;

}  // namespace

void DmgInfoBarEffect::SetNumberText(UIText& text) {
  _dmgNumberText = text;
  _startStyle = text.Style();
}

void DmgInfoBarEffect::ShowEffect(int mult) {
  KillTweens(*colorImage);
  TweenAlpha(*colorImage, 1, 0.3f).Unscaled();
  if (mult > 2) particles->Play();
  TextStyle lit = _startStyle;
  // Counted from the stored style, so repeated calls don't add up: 50 becomes 60 each time.
  lit.size *= NumberScale;
  lit.color = LitNumber;
  _dmgNumberText->SetStyle(lit);
}

void DmgInfoBarEffect::HideEffect() {
  KillTweens(*colorImage);
  TweenAlpha(*colorImage, 0, 0.7f).Ease(Ease::InQuart).Unscaled();
  particles->StopEmitting();
  _dmgNumberText->SetStyle(_startStyle);
}

}  // namespace Game::inline LevelHud
