#pragma once
#include <functional>

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline EnemyLoot {

// A piece of loot on the road, until the train runs over it.
class EnemyLootView final : public Component {
 public:
  // ---- set by the template
  Ref<Collider> _collider;
  Ref<SortingGroup> _sortingGroup;
  Ref<SceneObject> _shineTarget;

  // One of the two is called, once: for the train's touch, or when the piece goes without one.
  void Initialize(std::function<void()> onCollect, std::function<void()> onAutoCollect);
  void AutoCollect();

 protected:
  void Started() override;
  void PhysicsStep() override;
  void Destroyed() override { AutoCollect(); }

 private:
  std::function<void()> _onCollect, _onAutoCollect;
  std::vector<Collider*> _contact;
};

// At the parent's place.
EnemyLootView& AddLoot(SceneObject& parent, std::string_view picture, int order);

}  // namespace Game::inline EnemyLoot
