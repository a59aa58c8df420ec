#pragma once
#include "Features/Energy/IEnergyService.hpp"
#include "Features/Levels/Carousel/LevelPreviewItemData.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelScrollPanelView;

// Fills the lobby's carousel with all levels, and knows which one the player has chosen there. It keeps that
// between two visits.
class LevelScrollPanelController final {
 public:
  // Only the player's own level can be started. Off, every level is open.
  bool LockLevels() const { return _lockLevels; }
  void SetLockLevels(bool lock);
  // What the start button starts.
  int HighlightedLevelShowNumber() const { return _highlightedLevelShowNumber; }

  // On each visit to the lobby.
  void Initialize();
  // Moves on to the player's own level, if it is another one than before.
  Task<> CheckIfNewLevelAnim();

 private:
  void RecountPassedStages();
  void BindView(LevelScrollPanelView& view);

  // ---- the list: its entry i is level i + 1
  LevelPreviewItemData CreatePreviewData(int levelShowNumber, int& levelStartStage);
  void BuildList(int count);
  int InitialDataCount();
  void EnsureLevelAvailable(int levelShowNumber);

  // ---- the highlight
  void OnSelectionChanged(int index);
  void LeftClicked();
  void RightClicked();
  void SetActualLevel();
  void SetPage(float seconds);
  void RefreshActionButtons();

  int ActualLevel() const { return _generalProgressService->LevelShowNumber(); }
  LevelScrollPanelView& View() const;

  Inject<LevelSequenceService> _levelSequenceService;
  Inject<IGameUIHolder> _gameplayHolderService;
  Inject<IGeneralProgressService> _generalProgressService;
  Inject<ILocalizationService> _localizationService;
  InjectIfBound<IEnergyService> _energyService;

  std::vector<LevelPreviewItemData> _levelPreviewData;
  int _nextLevelStartStage = 0;  // where the level after the list begins, counted through all levels
  int _highlightedLevelShowNumber = 1;
  bool _lockLevels = true;
  Ref<LevelScrollPanelView> _boundView;
};

}  // namespace Game::inline Levels
