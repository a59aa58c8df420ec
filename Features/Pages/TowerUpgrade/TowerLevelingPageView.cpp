/*
 * Lays out the train's upgrade page and plays its purchase effects. Build must run first, since it
 * creates the parts that the other methods use through stored references. The controller then
 * feeds in rank and totals, and calls PlayUpgrade after a purchase to count a total from its old
 * value to the new one.
 */
#include "Features/Pages/TowerUpgrade/TowerLevelingPageView.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/Reactor/ReactorEntryButton.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"

namespace Game::inline Pages {
namespace {

constexpr float PercentAnimDuration = 0.4f;  // seconds
constexpr Color PercentFlashColor(1, 0.9f, 0.6f, 1);

}  // namespace

void TowerLevelingPageView::Build() {
  PageFrame page = AddPage(*this, {.title = " ", .titleTop = 168, .picture = "engine-shed", .dockTop = 1212});
  _title = page.title->FillX(130, 76);
  _badge =
      AddPicture(page.sign->CenterX(20), "icons/train-rank-stoker").Size({160, 160}).Left(-34).CenterY(4);

  // PlayUpgrade punches the scale of this outer box, which leaves the 0.94 scale of the stage
  // inside it alone.
  _trainPlace = AddBox(page.stage, "train").Size({0, 0}).CenterX(-18).Top(1164).Object();
  SceneObject& stage = AddStage(*_trainPlace, "picture");
  stage.SetLocalScale(stage.LocalScale() * 0.94f);
  train = stage.Add<TowerPicture>();
  train->Build();

  // Fills the arrays by row, while SetPercent looks them up by stat, so this relies on the table
  // following the enum. The cards start at 48, 384 and 720, with gaps of 24.
  for (size_t i = 0; i < TowerStatLooks.size(); ++i) {
    UIPicture& total =
        AddPicture(page.sheet, "panel-counter").Size({196, 80}).Left(72).Top(420 + float(i) * 116);
    AddPicture(total, TowerStatLooks[i].icon).Size({92, 92}).Left(-34);
    _percents[i] = AddText(total, Style::Amount, "").FillX(58, 16).FillY();
    cards[i] = TowerCardView::Add(page.sheet, TowerStatLooks[i]);
    cards[i]->Left(48 + float(i) * 336).Top(1672);
  }
  progressBarAnimator =
      AddBox(page.sheet, "progress").Size({0, 0}).Top(1364).Object().Add<TowerProgressBarAnimator>();
  progressBarAnimator->Build();
  amountSelector = UpgradeAmountSelector::Add(page.sheet);
  amountSelector->Top(1544);
  reactorButton = AddReactorEntryButton(page.sheet).Left(852).Top(416);
  tooltipPos = AddBox(page.sheet, "notes").Size({0, 0}).Top(1190);
}

void TowerLevelingPageView::SetRank(std::string_view title, std::string_view badge) {
  _title->SetText(title);
  _badge->Show("icons/" + std::string(badge));
}

void TowerLevelingPageView::SetPercent(TowerStatType stat, float percent) {
  // A bonus of 12 reads "112%".
  _percents[size_t(stat)]->SetText(FillText("{0:0}%", 100 + percent));
}

void TowerLevelingPageView::PlayUpgrade(TowerStatType stat, float from, float to) {
  // Quick taps don't restart a jump in progress, so punches never pile up on a scale that is
  // already bent.
  if (_upgradeAnimation.IsOver())
    _upgradeAnimation =
        TweenPunchScale(*_trainPlace, {.by = {-0.03f, 0.05f}, .seconds = 0.4f, .vibrato = 8}).Unscaled();

  constexpr float d = PercentAnimDuration;
  UIText& text = *_percents[size_t(stat)];
  // One tween serves all three totals. Completing it first brings the previous text to its final
  // number and to white, even if it belongs to another stat.
  FinishPercentAnimation();
  _percentAnimation =
      Sequence(*this)
          .Append(TweenPunchScale(text.Object(), {.by = {0.15f, 0.15f}, .seconds = 2 * d, .vibrato = 2}))
          .Join(TweenValue(from, to, 2 * d, [this, stat](float percent) { SetPercent(stat, percent); }))
          .Join(TweenProperty(text, &UIText::Tint, PercentFlashColor, d))
          .Interval(d / 2)
          .Append(TweenProperty(text, &UIText::Tint, Paint::White, d))
          .Unscaled();
}

}  // namespace Game::inline Pages
