#include "Features/LevelHud/NewStageUI.hpp"

#include <fmt/format.h>

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {

void NewStageUI::Build() { _stageText = *AddSign(Object(), "").Object().FindBelow<UIText>(); }

void NewStageUI::ShowUI(const StageRuntimeData& data) {
  if (data.stageIndex == 0 || data.stageIndex > _levelProgressService->LastStageIndex()) return;
  _stageText->SetText(
      fmt::format("{} {}", _localizationService->Localize(Localization::MainUI::STAGE), data.stageIndex + 1));
  KillTweens(*this);
  ShowImmediately();
  DropIn(_stageText->Object());
  Sequence(*this).Interval(1.5f).Call([this] { HideImmediately(); });
}

}  // namespace Game::inline LevelHud
