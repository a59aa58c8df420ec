#pragma once
#include "Engine/UI/UIText.hpp"
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline LevelHud {

// A banner that announces a stage and goes by itself.
class NewStageUI final : public BaseUIItem {
 public:
  void Build();
  // Nothing for the first stage of a level.
  void ShowUI(const StageRuntimeData& data);

 private:
  Ref<UIText> _stageText;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline LevelHud
