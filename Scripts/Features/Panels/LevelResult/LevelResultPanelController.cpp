/*
 * Shows the result of a run and ends when the player has closed it. Show sets the clicks, fills in
 * the texts and rewards, and only then opens the panel, so it is complete when it appears.
 */
#include "Scripts/Features/Panels/LevelResult/LevelResultPanelController.hpp"

#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Panels {
namespace {

constexpr std::string_view StagesColor = "#FFED73";
constexpr float SlowFadeSeconds = 0.8f;

}  // namespace

Task<> LevelResultPanelController::Show(bool isWon, bool slowly) {
  Ref<LevelResultPanel> panel = _viewService->GetView<LevelResultPanel>(ViewName::LevelResultPanel);
  panel->ConfirmButton->OnClicked.Set([panel] { panel->Hide(); });
  panel->SkillsButton->OnClicked.Set(
      [this, panel] { _skillsPopUpController->Show(*panel, true, SkillsPopUpTab::Train); });
  // Its lights would go on turning behind the next run.
  panel->OnHidden.Set([this] { _viewService->DestroyView(ViewName::LevelResultPanel); });
  FillResult(*panel, isWon);
  panel->SetRewards(_rewardsFactory->ItemsOf(*_runRewards));
  // Has to come before the panel's Show, and replaces the 0.22 set in Build. The panel is
  // destroyed once hidden, so the longer fade isn't kept for another run.
  if (slowly) panel->showDuration = SlowFadeSeconds;
  panel->Show();
  if (!isWon) _audio->PlaySound(SoundType::CoinLose);
  co_await panel->UntilClosed();
}

// The final stop isn't counted.
void LevelResultPanelController::FillResult(LevelResultPanel& panel, bool isWon) {
  int stops = _levelProgressService->LastStageIndex();
  // With a last index of 9, a win gives 9/9 and a defeat at index 3 gives 3/9.
  int survived = isWon ? stops : _levelProgressService->CurrentStageIndex();
  // Looks up the localized format, then fills in the value. The count of stops comes here already
  // joined and coloured.
  auto fill = [this](std::string_view format, const auto& value) {
    return FillText(_localizationService->Localize(format), value);
  };
  panel.SetResult(isWon, fill(Localization::LevelResult::ROUTE_FORMAT, _levelContext->LevelShowNumber),
                  fill(Localization::LevelResult::STOPS_SURVIVED_FORMAT,
                       WithColor(FillText("{0}/{1}", survived, stops), StagesColor)));
}

}  // namespace Game::inline Panels
