#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game::inline ProgressMap {

// One stage on the map at the top of the road.
class LevelProgressItem final : public Component {
 public:
  // Its middle stands at this place of the parent.
  static LevelProgressItem& Add(UIParent parent, StageType type, std::string_view icon, Vec2 place);

  enum StageType StageType() const { return _stageType; }
  int StageNumber() const { return _stageNumber; }
  void SetStageNumber(int number);
  Vec2 StartPosition() const { return _startPosition; }

  // It may be behind the train, where it is now, or yet to come.
  void SetState(bool passed, bool selected);
  void MoveTo(Vec2 place, bool smooth);
  void SetAlpha(float alpha, bool smooth);

 private:
  enum StageType _stageType = StageType::none;
  int _stageNumber = 0;
  Vec2 _startPosition;
  Ref<UIRect> _root;
  Ref<SceneObject> _selectionBackground, _ahead, _passed;
  Ref<UIText> _levelText;
};

}  // namespace Game::inline ProgressMap
