#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game {
inline namespace BoosterButton {
class BoostersPanelView;
}
inline namespace ProgressMap {
class LevelProgressBaseUI;
}

inline namespace LevelHud {
class BossHealthUI;
class ExpBarView;
class LevelInfoPanelView;
class NewStageUI;
class NextStageButton;
class PassengersAbilityPanel;
class PlayerAttackInputArea;
class StageWavesProgressUI;

// What lies over the road during a run. Whoever runs a widget reaches it here.
class KestrowGamePanel final : public BaseWindow {
 public:
  Ref<class PlayerAttackInputArea> PlayerAttackInputArea;
  Ref<class PassengersAbilityPanel> PassengersAbilityPanel;
  Ref<class NextStageButton> NextStageButton;
  Ref<BoostersPanelView> BoostersPanel;

  // ---- the rows at the top
  Ref<class LevelInfoPanelView> LevelInfoPanelView;
  Ref<ExpBarView> expBarView;
  Ref<class LevelProgressBaseUI> LevelProgressBaseUI;
  Ref<class StageWavesProgressUI> StageWavesProgressUI;
  Ref<class BossHealthUI> BossHealthUI;
  Ref<NewStageUI> NewStageTitle;

  void Build();
  Wait ShowAsync() override;
  void ShowOnlyTapArea();
  // Hidden while a window needs the room, and when the level is won.
  void TopUIVisible(bool state) { state ? _topGroup->Show() : _topGroup->Hide(); }
  // Only experience and map, which lie over the upper wagons of a train that has been raised.
  void ProgressVisible(bool state) { state ? _progressGroup->Show() : _progressGroup->Hide(); }
  // All but the tap area, the boosters and the side veils, whether they are shown themselves or not.
  void PiecesVisible(bool state) { _pieces->Alpha = state ? 1 : 0; }

 private:
  void BuildTopGroup();
  void BuildProgress(SceneObject& top);
  void BuildExperience(SceneObject& progress);

  Ref<UIGroup> _pieces;
  Ref<BaseUIItem> _topGroup, _progressGroup;
};

}  // namespace LevelHud
}  // namespace Game
