#include "Features/LevelHud/BossHealthUI.hpp"

#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {
namespace {

constexpr float RestStep = 0.2f;  // of the gap, in each frame
constexpr float SkullEnd = 16;    // its jaw, from the left end of the bar
constexpr float RingSize = 62;
constexpr float BeatLight = 0.25f;
constexpr Color Eaten{0.45f, 0.4f, 0.5f};  // what hits on the point have taken

}  // namespace

void BossHealthUI::Build() {
  _hpSlider = AddBar(Object(), BarKind::Danger, 60, SkullEnd);
  _whiteEffect = _hpSlider->Object().FindChild("rest")->Get<UIPicture>();
  _point = AddBox(*_hpSlider->Filling()->Object().Parent(), "weak point").Inactive();
  _pointHealth = AddPicture(*_point, "bar-fill-brass").Fill().FillAs(PictureFill::FromLeft);
  _otherHealth = AddPicture(*_point, "bar-fill-danger").Fill().FillAs(PictureFill::FromLeft);
  _pointRing = AddPicture(*_point, "fx-boss-aim.ring").Size({RingSize, RingSize});
  // At the left end, because the ring of the weak point moves there from the right.
  _hpText = AddText(*_hpSlider, Style::Amount.Sized(36).Left().Outlined(5, 2), "").FillX(60).FillY();
  AddPicture(*_hpSlider, "icons/stage-boss").Size({92, 92}).Left(-50);
}

void BossHealthUI::SetBoss(BaseBoss& boss) { _boss = boss; }

void BossHealthUI::SetHp(float hp, float normalizedHp) {
  _hpText->SetText(NumbersConverter::Convert(hp));
  _hpSlider->SetValue(normalizedHp);
}

void BossHealthUI::EveryFrame() {
  if (!_followsHealth) return;
  float white = _whiteEffect->Amount();
  _whiteEffect->SetAmount(white + (_hpSlider->Value() - white) * RestStep);
}

// Runs late in the frame, when the next weak point may have opened in place of a broken one. Sometimes it
// opens a frame later: until then the bar stays as it was.
void BossHealthUI::LateFrame() {
  AimHealthable* point = _boss ? _boss->VisibleAim() : nullptr;
  if (std::exchange(_isPointOpen, point) && !point) return;
  _point->Object().SetActive(point);
  _hpSlider->Filling()->Tint = point ? Eaten : Color{};
  if (!point) return;
  float health = _hpSlider->Value();
  float others = std::max(0.0f, health - 1 / float(_boss->damageAims.size()));
  float end = Lerp(others, health, point->HealthComponent().HealthNormalized());
  _pointHealth->SetAmount(end);
  _pointHealth->Light = BeatLight * point->Object().FindInParents<WeakPointPulse>()->Swelling();
  _otherHealth->SetAmount(others);
  _pointRing->Left(std::max(0.0f, end * _point->Size().x - RingSize));
}

}  // namespace Game::inline LevelHud
