#pragma once
#include "Features/LevelHud/DmgInfoBarEffect.hpp"
#include "Features/LevelHud/LevelInfoBarView.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"

namespace Game::inline LevelHud {

// Health, damage and defence of the train. LevelInfoPanelController writes them.
class LevelInfoPanelView final : public BaseUIItem {
 public:
  Ref<LevelInfoBarView> healthBarView, damageBarView, defBarView;
  Ref<UIText> healthPercentText;
  Ref<DmgInfoBarEffect> damageEffect;

  void Build();

 private:
  void BuildHealth();
  LevelInfoBarView& BuildFigure(std::string_view icon, float left);
};

}  // namespace Game::inline LevelHud
