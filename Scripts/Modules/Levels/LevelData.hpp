#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace LevelCamera {
class ParallaxController;
}

inline namespace Levels {

class EffectsHolder;
class LevelCeiling;
class LevelVariant;
class RoadsHolder;
class ShadowsPool;

// The root of a level: what all places have in common. ILevelContext names the running one.
class LevelData final : public Component {
 public:
  // ---- set by the template
  Ref<ParallaxController> parallax;
  Ref<RoadsHolder> roads;
  Ref<LevelCeiling> ceiling;
  Ref<ShadowsPool> shadowsPool;
  Ref<EffectsHolder> roadEffectsPool;   // what lies on the road
  Ref<EffectsHolder> levelEffectsPool;  // all other effects
  Ref<SceneObject> contentTransform;    // of the scenery
  Ref<SceneObject> buildingsParent;     // of what stands beside the road and stays behind: stations, loot...

  Ref<LevelVariant> levelVariant;  // the scenery
};

}  // namespace Levels
}  // namespace Game
