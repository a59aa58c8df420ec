/*
 * Builds a battle flag under the scenery: a hidden root with its own sorting group, and below it a
 * figure whose children "start" and "end" become the two cloths that the view refers to.
 */
#include "Features/Levels/Objects/BattleFlag.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Features/Levels/Objects/BattleFlagView.hpp"

namespace Game::inline Levels {

BattleFlagView& AddBattleFlag(SceneObject& scenery) {
  SceneObject& root = scenery.AddChild("battle-flag");
  root.SetActive(false);
  auto& flag = root.Add<BattleFlagView>();
  flag.sortingGroup = root.Add<SortingGroup>();
  SceneObject& figure = AddFigure(root, "prop-battle-flag");
  flag.startFlag = figure.FindChild("start");
  flag.endFlag = figure.FindChild("end");
  return flag;
}

}  // namespace Game::inline Levels
