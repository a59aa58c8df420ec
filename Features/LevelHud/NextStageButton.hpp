#pragma once
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline LevelHud {

enum class NextStageButtonState { Fight = 0, Continue = 1 };

// Leads the train on from a stop.
class NextStageButton final : public BaseButton {
 public:
  void SetView(NextStageButtonState state);

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline LevelHud
