/*
 * Builds the three figures of the train and hands their parts to the view's fields, which
 * LevelInfoPanelController then fills. Health is a wide bar with a heart at its end; damage and
 * defence are two small boxes from the same BuildFigure. Texts start empty and stay so until the
 * first refresh. The multiplier effect is attached to the damage figure, so that figure has to be
 * built before it.
 */
#include "Features/LevelHud/LevelInfoPanelView.hpp"

#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/LevelHud/HudLayout.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {
namespace {

// Layout pixels.
constexpr float FigureWidth = 142;
// The heart reaches from -62 to 54, so about half of it hangs out over the left end of the bar.
constexpr float HeartSize = 116, HeartLeft = -62, HeartEnd = 50;  // from the left end of the bar

}  // namespace

void LevelInfoPanelView::Build() {
  BuildHealth();
  damageBarView = BuildFigure("icons/attack", HudLayout::RightColumn);
  // One figure's width and a gap of 8 further right: 150 pixels from the damage figure.
  defBarView = BuildFigure("icons/defence", HudLayout::RightColumn + FigureWidth + 8);

  damageEffect = damageBarView->Object().Add<DmgInfoBarEffect>();
  // Starts with zero alpha, so nothing is seen of it until the effect that gets it as `colorImage`
  // raises that.
  Light& glow = AddGlow(*damageBarView, Color::Hex(0xE5383B).WithAlpha(0), {{0, 1}, {0.55f, 0.85f}, {1, 0}})
                    .Left(-44)
                    .Size({230, 170});
  // The glow was added last and would cover the icon and the number; as the first child it lies
  // beneath them.
  glow.Object().MoveFirst();
  damageEffect->colorImage = glow;
  damageEffect->particles = AddEffect(AddBox(*damageBarView, "sparks").Object(), "damage-multiplied");
  damageEffect->SetNumberText(*damageBarView->text);
}

void LevelInfoPanelView::BuildHealth() {
  Slider& bar = AddBar(Object(), BarKind::Health, 68, HeartEnd)
                    .Left(HudLayout::Left)
                    .Top(66)
                    .Width(HudLayout::BarWidth);
  UIPicture& heart = AddPicture(bar, "icons/heart").Size({HeartSize, HeartSize}).Left(HeartLeft);
  healthBarView = bar.Object().Add<LevelInfoBarView>();
  healthBarView->slider = bar;
  healthBarView->text = AddText(bar, Style::Amount.Sized(38).Outlined(5, 2), "").FillX(150, 150).FillY();
  healthBarView->titleText =
      AddText(bar, Style::Caption.Sized(30).Left().Outlined(4, 2), "").Left(64).Width(80).FillY();
  healthPercentText =
      AddText(bar, Style::Caption.Sized(30).Right().Outlined(4, 2), "").Right(22).Width(110).FillY();
  // Just the heart pumps, not the whole bar. This figure gets no `statChangeEffect`, so
  // StatChangeAnim does nothing on it.
  healthBarView->pumpObjects = {heart.Object()};
}

LevelInfoBarView& LevelInfoPanelView::BuildFigure(std::string_view icon, float left) {
  UIRect& box = AddBox(Object(), icon).Left(left).Top(162).Size({FigureWidth, 72});
  auto& figure = box.Object().Add<LevelInfoBarView>();
  UIPicture& picture = AddPicture(box, icon).Size({64, 64}).Left(0);
  figure.titleText = AddText(box, Style::Caption.Sized(28).Left(), "").FillX(72).Top(0).Height(28);
  figure.text = AddText(box, Style::Amount.Sized(38).Left(), "").FillX(72).Bottom(-2).Height(42);
  // The icon and the number pump; the title and the arrow keep still.
  figure.pumpObjects = {picture.Object(), figure.text->Object()};
  figure.statChangeEffect = AddPicture(box, "icons/upgrade").Size({44, 44}).Left(44);
  // Unseen until StatChangeAnim sets a tint, and its flight ends at zero alpha again.
  figure.statChangeEffect->Tint.a = 0;
  return figure;
}

}  // namespace Game::inline LevelHud
