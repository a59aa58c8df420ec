/*
 * Shows the window for a newly won booster. Build lays out the panel once with placeholder
 * content, and the controller's Show then fills it for one type, opens it and lets the booster pop
 * in. The continue button stays away until the pop is over, so the window can't be closed with it
 * halfway. The tween runs in unscaled time and therefore also plays while game time stands still.
 */
#include "Features/BoosterButton/BoosterRewardResult.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr float ItemScaleDuration = 0.2f, ItemOvershoot = 4;
constexpr float ItemHeight = 200;  // layout pixels above the middle

}  // namespace

void BoosterRewardResultPanel::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.97f);
  light = AddGlow(*this, Paint::White).Size({1400, 1400}).CenterY(ItemHeight);
  rays = AddRays(*this, Paint::White, 16).Size({1720, 1720}).CenterY(ItemHeight);
  UIPicture& sign = AddSign(*this, Text(Localization::Boosters::NEW_ABILITY)).Width(680).CenterY(600);
  // The sign drops in at each showing, not just at the first. The handler holds a reference to it,
  // so the sign must stay as long as the panel does.
  OnShowing.Always([&sign] { DropIn(sign.Object()); });
  UIPicture& ring = AddPicture(*this, "booster-ready").Size({400, 400}).CenterY(ItemHeight);
  // The ring is what pops in. Icon and tag are its children, so they scale along with it.
  item = ring.Object();
  icon = AddPicture(ring, "icons/booster-ghost").Size({244, 244});
  AddTag(ring, TagColor::Green, Text(Localization::Common::NEW_MARK), 36).Top(16).Right(-50);
  nameText = AddText(*this, Style::Name.Sized(76).Outlined(6, 4), "").FillX(60, 60).CenterY(-90).Height(100);
  descriptionText = AddText(*this, Style::Running.Sized(42).In(Paint::Quiet).Top(), "")
                        .FillX(48, 48)
                        .CenterY(-260)
                        .Height(200);
  continueButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CONTINUE), 62)
                       .Size({520, 160})
                       .CenterY(-520);
  CloseButtons = {continueButton};
}

Task<> BoosterRewardResultController::Show(BoosterType type) {
  _view = _viewService->GetView<BoosterRewardResultPanel>(ViewName::BoosterRewardResultPanel);
  Bind(type);
  _view->Show();
  _view->continueButton->Object().SetActive(false);
  // A pop still running from an earlier showing would go on writing the scale, so it has to end
  // before the scale is set to 0.
  KillTweens(*_view->item);
  _view->item->SetLocalScale(0);
  _audioService->PlaySound(UISoundType::SmallReward);
  co_await TweenScale(*_view->item, 1, ItemScaleDuration).Ease(Ease::OutBack, ItemOvershoot).Unscaled();
  // The panel may have gone while the tween was awaited, hence the second look at _view.
  if (_view) _view->continueButton->Object().SetActive(true);
}

// Without a view the window still works: the icon is hidden, the light turns brass, and the
// description service falls back to the type's enum name and the cooldown text.
void BoosterRewardResultController::Bind(BoosterType type) {
  const BoosterViewData* view = _iconService->GetBoosterView(type);
  if (view)
    _view->icon->Show(view->boosterPreview);
  else
    Log::Gameplay::Error("Booster {0} has no entry in {1}", EnumName(type), "BoosterButtonViewConfig");
  _view->icon->Object().SetActive(view);
  Color light = view ? view->reactorPlateColor : Paint::Brass;
  _view->light->Tint = light.WithAlpha(0.5f);
  _view->rays->Tint = light.WithAlpha(0.35f);
  _view->nameText->SetText(_descriptionService->GetName(type));
  _view->descriptionText->SetText(_descriptionService->GetDescription(type));
}

// Does nothing before the first Show, when there is no view yet, or when the window is already
// closed.
void BoosterRewardResultController::Hide() {
  if (IsShown()) _view->Hide();
}

}  // namespace Game::inline BoosterButton
