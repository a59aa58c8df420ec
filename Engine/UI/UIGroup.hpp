#pragma once
#include "Engine/Scene/SceneObject.hpp"

namespace Engine {

// What the groups of an element and of all above it come to.
struct GroupState {
  float alpha = 1;        // all of them multiplied
  float lowestAlpha = 1;  // of any single one
  bool interactable = true;
  bool blocksHits = true;
};

// Fades, disables or lets through everything on its object and below.
class UIGroup final : public Component {
 public:
  float Alpha = 1;
  bool Interactable = true;  // buttons below can be pressed
  bool BlocksHits = true;    // elements below take hits, also while they are invisible

  // Cheap enough to be asked for every button in every frame.
  static GroupState Over(const SceneObject& object);
};

}  // namespace Engine
