#include "Features/LevelHud/BossHealthUI.hpp"

#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr float RestStep = 0.2f;  // of the gap, in each frame

}  // namespace

void BossHealthUI::Build() {
  _hpSlider = AddBar(Object(), BarKind::Danger, 60);
  _whiteEffect = _hpSlider->Object().FindChild("rest")->Get<UIPicture>();
  _hpText = AddText(*_hpSlider, Style::Amount.Sized(36).Outlined(5, 2), "").Fill();
  AddPicture(*_hpSlider, "icons/stage-boss").Size({92, 92}).Left(-50);
}

void BossHealthUI::SetHp(float hp, float normalizedHp) {
  _hpText->SetText(NumbersConverter::Convert(hp));
  _hpSlider->SetValue(normalizedHp);
}

void BossHealthUI::EveryFrame() {
  if (!_followsHealth) return;
  float white = _whiteEffect->Amount();
  _whiteEffect->SetAmount(white + (_hpSlider->Value() - white) * RestStep);
}

}  // namespace Game::inline LevelHud
