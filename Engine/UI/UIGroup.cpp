/*
 * Walks from an object up through its parents and folds the values of each enabled group into one
 * state; a disabled group counts as absent.
 */
#include "Engine/UI/UIGroup.hpp"

namespace Engine {

GroupState UIGroup::Over(const SceneObject& object) {
  GroupState state;
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    UIGroup* group = above->Find<UIGroup>();
    if (!group || !group->IsEnabled()) continue;
    state.alpha *= group->Alpha;
    state.lowestAlpha = std::min(state.lowestAlpha, group->Alpha);
    state.interactable &= group->Interactable;
    state.blocksHits &= group->BlocksHits;
  }
  return state;
}

}  // namespace Engine
