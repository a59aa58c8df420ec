/*
 * Shows the way between milestones: three icons in a row, a brass bar that fills between the first
 * two, and a marker that carries the level along it. Build makes the pieces and has to run first.
 * After that a caller hands over a whole TowerProgress, to be shown at once, with a moving fill,
 * or with the icons shifting on by one. These ways share one stored animation, which is completed
 * before the next one starts, so two never pull at the same pieces.
 */
#include "Features/Pages/TowerUpgrade/TowerProgressBar.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Pages {
namespace {

constexpr float FillSeconds = 0.2f, MoveOnSeconds = 0.4f, MarkerSeconds = 0.15f;
// Layout pixels.
constexpr float MilestoneStep = 342, BarWidth = 220, BarMiddle = -176;

}  // namespace

// Captions is indexed by the role's number, so its colours have to keep the order of the enum.
void TowerProgressBarIcon::Build(Role role) {
  constexpr Color Captions[] = {Color::Hex(0x8C9BBC), Paint::Brass, Paint::Cream};
  const bool isCurrent = role == Role::Current;
  _size = isCurrent ? 160 : 140;
  Object().Add<UIGroup>();
  if (isCurrent) AddGlow(*this, Paint::Brass.WithAlpha(0.6f)).Size({280, 280});
  AddPicture(*this, isCurrent ? "booster-ready" : "booster-cooling").Size({_size, _size});
  _skinRarityBack = AddPicture(*this, "tile-common").Size({128, 128}).Scale(_size * 0.64f / 128);
  _checkmarkImage = AddPicture(*this, "icons/coin").FillAs(PictureFill::KeepAspect).CenterY(2);
  if (role == Role::Completed) AddCheck(*this).Size({60, 60}).Center({46, -42});
  _progressIconBackground = AddPicture(*this, "milestone-plate").CenterY(-116);
  _globalLevelText = AddText(*_progressIconBackground, Style::Amount.Sized(34).In(Captions[int(role)]), "")
                         .FillX(36, 36)
                         .FillY();
}

void TowerProgressBarIcon::SetMilestone(const std::optional<TowerMilestoneInfo>& info) {
  Object().SetActive(info.has_value());
  if (!info) return;
  const bool isRank = info->Kind == TowerMilestoneKind::Rank;
  const float size = _size * (isRank ? 0.8f : 0.62f);
  // An empty name hides its picture, or the last milestone's would stay in view.
  _checkmarkImage->Object().SetActive(!info->Preview.empty());
  if (!info->Preview.empty()) _checkmarkImage->Show(info->Preview).Size({size, size});
  _skinRarityBack->Object().SetActive(!info->SkinRarityBack.empty());
  if (!info->SkinRarityBack.empty()) _skinRarityBack->Show(info->SkinRarityBack);
  _progressIconBackground->Width(isRank ? 300 : 272);
  _globalLevelText->SetText(info->Caption);
}

Tween TowerProgressBarIcon::SetCompletedIcon(float duration) {
  return TweenPunchScale(_checkmarkImage->Object(),
                         {.by = {1.03f, 1.03f}, .seconds = duration, .vibrato = 2});
}

// ---- the bar

void TowerProgressBarAnimator::Build() {
  _wayOn = AddPicture(*this, "bar-track").Size({MilestoneStep, 32}).CenterX(MilestoneStep / 2).Object();
  // The bar reaches from -286 to -66. The icons' inner edges lie at -342 + 70 = -272 and 0 - 80 =
  // -80, so each end runs 14 pixels into an icon's square.
  _slider = AddBar(*this, BarKind::Brass).Width(BarWidth).CenterX(BarMiddle);
  _icons = AddBox(*this, "milestones").Size({0, 0}).Object();
  auto addIcon = [this](TowerProgressBarIcon::Role role) -> TowerProgressBarIcon& {
    auto& icon = AddBox(*_icons, "milestone").Size({0, 0}).Object().Add<TowerProgressBarIcon>();
    icon.CenterX((float(role) - 1) * MilestoneStep).Build(role);
    return icon;
  };
  _completedBlock = addIcon(TowerProgressBarIcon::Role::Completed);
  _nextBlock = addIcon(TowerProgressBarIcon::Role::Next);
  _currentBlock = addIcon(TowerProgressBarIcon::Role::Current);

  UIPicture& marker = AddPicture(*this, "milestone-marker").CenterY(66);
  _sliderTooltip = marker.Object();
  _currentLevelTooltip =
      AddText(marker, Style::Amount.Sized(40).In(Paint::Ink), "").FillX(14, 14).Height(56).Top(7);
  // Fill 0 puts the marker at -276 and fill 1 at -76, ten pixels inside the bar's ends.
  auto follow = [&marker](float fill) { marker.CenterX(BarMiddle + (fill - 0.5f) * (BarWidth - 20)); };
  _slider->OnChanged.Always(follow);
  // The handler hasn't run yet, so the marker is placed by hand once.
  follow(0);
}

void TowerProgressBarAnimator::SetIcons(const TowerProgress& progress) {
  _completedBlock->SetMilestone(progress.completed);
  _currentBlock->SetMilestone(progress.current);
  _nextBlock->SetMilestone(progress.next);
  _wayOn->SetActive(progress.next.has_value());
}

Tween TowerProgressBarAnimator::MoveFill(float to, float seconds) {
  return TweenProperty(*_slider, &Slider::Value, &Slider::SetValue, to, seconds);
}

void TowerProgressBarAnimator::SetupProgressBar(const TowerProgress& progress) {
  AnimateProgressBar(progress);
  _animation.Complete();
}

void TowerProgressBarAnimator::AnimateProgressBar(const TowerProgress& progress) {
  // The old animation has to end first: a milestone sequence still under way would otherwise bring
  // its own icons and fill over the new ones.
  _animation.Complete();
  SetIcons(progress);
  _currentLevelTooltip->SetText(std::to_string(progress.level));
  _animation = MoveFill(progress.fill, FillSeconds).Unscaled();
}

void TowerProgressBarAnimator::AnimateMilestoneReached(const TowerProgress& progress) {
  _animation.Complete();
  _currentLevelTooltip->SetText(std::to_string(progress.level));
  // The row is about to slide left by 342, which brings the next icon to the middle, so it must
  // already show the new current milestone.
  _nextBlock->SetMilestone(progress.current);
  auto &left = _completedBlock->Object().Get<UIGroup>(), &reached = _currentBlock->Object().Get<UIGroup>();
  // Takes 0.2 + 0.4 + 0.15 = 0.75 seconds: the bar fills, empties while the row slides, then runs
  // to the new fill.
  _animation = Sequence(*this)
                   .Append(MoveFill(1, FillSeconds))
                   .Join(TweenScale(*_sliderTooltip, 0, MarkerSeconds))
                   .Append(MoveFill(0, MoveOnSeconds))
                   .Join(_currentBlock->SetCompletedIcon(MoveOnSeconds))
                   .Join(TweenMoveLocalX(*_icons, -MilestoneStep, MoveOnSeconds))
                   .Join(TweenAlpha(left, 0, MarkerSeconds))
                   .Join(TweenAlpha(reached, 0, MoveOnSeconds))
                   .Append(MoveFill(progress.fill, MarkerSeconds).OnStart([this, progress, &reached] {
                     // The row jumps back to its origin as the icons get their milestones by role,
                     // so the middle shows the same one as before. Progress is captured by value,
                     // since this runs after the call has returned.
                     reached.Alpha = 1;
                     _icons->SetLocalPosition({});
                     SetIcons(progress);
                   }))
                   .Join(TweenAlpha(left, 1, MarkerSeconds))
                   .Join(TweenScale(*_sliderTooltip, 1, MarkerSeconds))
                   .Unscaled();
}

}  // namespace Game::inline Pages
