/*
 * Shows the banner of a stage for a moment, in one of two styles: a line with the number in it, or
 * a large number in front of a curtain. SetNextStyleForCurtain picks the second style for one
 * banner, and ShowUI uses that choice up.
 */
#include "Features/LevelHud/NewStageUI.hpp"

#include <fmt/format.h>

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {

void NewStageUI::Build() {
  UIPicture& sign = AddSign(Object(), "");
  _stageText = *sign.Object().FindBelow<UIText>();
  _bigNumber =
      AddText(sign, Style::Amount.Sized(200).Outlined(), "").Size({600, 260}).Bottom(-280).Inactive();
}

void NewStageUI::ShowUI(const StageRuntimeData& data) {
  // Returns before the curtain order is taken, so a skipped banner leaves it for the next one.
  if (data.stageIndex == 0 || data.stageIndex > _levelProgressService->LastStageIndex()) return;
  const std::optional<int> curtain = std::exchange(_curtainOrder, {});
  const std::string stage = _localizationService->Localize(Localization::MainUI::STAGE);
  // Indices count from zero: index 2 reads as stage 3. Before a curtain the number is left to the
  // large text.
  _stageText->SetText(curtain ? stage : fmt::format("{} {}", stage, data.stageIndex + 1));
  _bigNumber->SetText(std::to_string(data.stageIndex + 1));
  _bigNumber->Object().SetActive(curtain.has_value());
  // The canvas of an earlier curtain must not raise a banner that has none. For a curtain of order
  // 10 the new canvas gets 11.
  if (_overCurtain) _overCurtain->Remove();
  if (curtain) _overCurtain = Object().Add<Canvas>(CanvasKind::Below, *curtain + 1);
  KillTweens(*this);
  ShowImmediately();
  DropIn(_stageText->Object());
  Sequence(*this).Interval(1.5f).Call([this] { HideImmediately(); });
}

}  // namespace Game::inline LevelHud
