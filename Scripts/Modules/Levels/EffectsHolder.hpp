#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// The parent of effects that stay behind in the level, drawn as one thing.
class EffectsHolder final : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> RoadHitBulletEffectRoot;
  Ref<SortingGroup> sortingGroup;

  void SetSortingLayer(int order) { sortingGroup->SetOrder(order); }
};

}  // namespace Game::inline Levels
