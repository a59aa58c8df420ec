/*
 * Fills a tag with the current and total wave through a localized format. Hiding sets the alpha of
 * the group to zero and leaves the object active.
 */
#include "Features/LevelHud/StageWavesProgressUI.hpp"

#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline LevelHud {

void StageWavesProgressUI::Build() {
  // The group has to be on the object already; it is not added here.
  _canvasGroup = Object().Get<UIGroup>();
  UIPicture& tag = AddTag(Object(), TagColor::Navy, "", 34).Left(0);
  _wavesText = *tag.Object().FindBelow<UIText>();
  Hide();
}

void StageWavesProgressUI::Show(int totalWaves) {
  _canvasGroup->Alpha = 1;
  PumpAnim::Pump(Object(), PumpData::Smooth);
  // Five waves start as 1 of 5, none as 0 of 0.
  UpdateView(totalWaves > 0 ? 1 : 0, totalWaves);
}

void StageWavesProgressUI::UpdateView(int currentWave, int totalWaves) {
  std::string format = _localizationService->Localize(Localization::Game::WAVE_FORMAT);
  _wavesText->SetText(FillText(format, currentWave, totalWaves));
}

void StageWavesProgressUI::Hide() { _canvasGroup->Alpha = 0; }

}  // namespace Game::inline LevelHud
