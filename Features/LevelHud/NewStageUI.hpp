#pragma once
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/UIText.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline LevelHud {

// A banner that announces a stage and goes by itself.
class NewStageUI final : public BaseUIItem {
 public:
  void Build();
  // Nothing for the first stage of a level.
  void ShowUI(const StageRuntimeData& data);
  // The next banner shows its number large, and before a curtain of this order.
  void SetNextStyleForCurtain(int sortingOrder) { _curtainOrder = sortingOrder; }

 private:
  Ref<UIText> _stageText, _bigNumber;
  std::optional<int> _curtainOrder;
  Ref<Canvas> _overCurtain;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline LevelHud
