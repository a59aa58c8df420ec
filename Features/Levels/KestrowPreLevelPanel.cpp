#include "Features/Levels/KestrowPreLevelPanel.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Levels {

void KestrowPreLevelPanel::Build() {
  showDuration = hideDuration = 0.25f;
  UIPicture& dock = AddPicture(Object(), "panel-dock").FillX().Bottom(0).Height(620);
  UIPicture& sign = AddPicture(dock, "sign-title").Top(-64).Size({420, 128});
  _levelTitle = AddText(sign, Style::Title.Sized(58), "").Fill(40);
  StartButton = AddButton<class StartButton>(dock, ButtonKind::Primary, "", 98);
  StartButton->Size({636, 208});
  StartButton->buttonTitle = TextOn(*StartButton);
}

void KestrowPreLevelPanel::SetLevel(int levelShowNumber) {
  std::string level = _localizationService->Localize(Localization::Common::LEVEL_FORMAT);
  _levelTitle->SetText(FillText(level, levelShowNumber));
}

}  // namespace Game::inline Levels
