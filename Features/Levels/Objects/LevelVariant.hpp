#pragma once
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Stops {
class FinalPlace;
}

inline namespace Levels {

class BattleFlagView;

// The scenery of one place.
class LevelVariant final : public Component {
 public:
  Color shadowColor;
  Ref<SceneObject> departurePlace;  // where the route begins
  Ref<FinalPlace> finalPlace;       // and where it ends
  std::vector<Ref<BattleFlagView>> battleFlags;
  Ref<SortingGroup> variantSortingGroup;
  PictureGroup pictures;  // of the place: in memory as long as it is seen
};

}  // namespace Levels
}  // namespace Game
