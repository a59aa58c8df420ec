#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Infrastructure {
class Healthable;
}

inline namespace Levels {

class RoadsHolder;

// A shadow on the road that moves with its owner.
class ShadowComponent final : public Component {
 public:
  Ref<SceneObject> targetTransform;
  Ref<SpriteRenderer> spriteRenderer;

 protected:
  void LateFrame() override;

 private:
  friend class ShadowsPool;
  Connection _death;
};

// All shadows of raiders.
class ShadowsPool final : public Component {
 public:
  // ---- set by the template
  Ref<SceneObject> shadowsParent;
  Ref<SortingGroup> sortingGroup;
  Ref<RoadsHolder> roadsHolder;

  Color CurrentShadowColor;  // of the place

  // Until the enemy is dead or gone. It is as wide as the enemy's damage collider, or as `overridenShadow`.
  void AddShadow(Healthable& enemy, const SpriteRenderer* overridenShadow, SceneObject* overridenShadowRoot,
                 float roadTopYPoint);
  // Hides the shadows of those who have climbed above the upper road. Called whenever the battle is ordered.
  void Clamp();

 private:
  std::vector<Ref<ShadowComponent>> shadowsList;
};

}  // namespace Levels
}  // namespace Game
