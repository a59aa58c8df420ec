#pragma once
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/ProgressMap/LevelProgressItem.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline ProgressMap {

// The map of the level: a strip of its stages without the final stop. Three of them are seen, and it slides
// on as the train advances; the last stage, or the next boss, stands at its end. Stages count from 0.
class LevelProgressBaseUI final : public Component {
 public:
  void Build();

  // Draws the running level anew, as it stands now.
  void Initialize(bool fillAtOnce = false);

  // ---- at the start of each stage: first the road is filled, and when the train has nearly come the strip
  // moves on
  void Fill(int stage, bool force = false);
  void MoveElementsToStagePositions(int stage, bool smooth);
  void InitializeAlpha(int stage, bool smooth);
  void UpdateViews(int newStage);

 private:
  using Item = Ref<LevelProgressItem>;

  void Spawn(const std::vector<StageType>& stages);
  Item AddItem(UIParent parent, StageType type, float x);
  void UpdateBossItem(int afterNumber);
  int PlayableCount() const { return int(_playableItems.size()); }
  // The strip ends here.
  int MaxStageToMove() const { return PlayableCount() - 2; }

  Inject<IIconService> _iconService;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<ILevelContext> _levelContext;
  Ref<UIPicture> _fill;
  Ref<SceneObject> _gap;  // says that stages are left out before the last one
  Ref<SceneObject> _root, _finalRoot;
  std::vector<Item> _playableItems;
  Item _lastItem;  // none on a level without stages
};

}  // namespace Game::inline ProgressMap
