/*
 * Shows energy as amount and maximum, for instance 3/5, with a countdown to the next point below
 * it that is blank when energy is full.
 */
#include "Features/Energy/PlayerEnergyCounterUI.hpp"

#include "Engine/UI/Build.hpp"
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline Energy {

void PlayerEnergyCounterUI::Created() {
  CounterUI::Created();
  _refillTimeText = AddText(Object(), Style::Caption.Sized(28).In(Paint::White).Outlined(), "").Bottom(-36);
}

void PlayerEnergyCounterUI::EveryFrame() {
  int seconds = int(std::ceil(_energyService.SecondsUntilNextEnergy()));
  // The text is set only when the whole second changes; the starting value of -1 lets the first
  // frame through.
  if (std::exchange(_lastRefillSeconds, seconds) == seconds) return;
  _refillTimeText->SetText(seconds > 0 ? TimeFormatter::Format(seconds, *_localizationService) : "");
}

std::string PlayerEnergyCounterUI::FormatAmount(int64_t amount) const {
  return FillText("{0}/{1}", amount, _energyService.MaxEnergy());
}

}  // namespace Game::inline Energy
