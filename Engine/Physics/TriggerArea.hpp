#pragma once
#include <vector>

#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Layers.hpp"

namespace Engine {

// Tells in each physics step which colliders have entered or left the first collider on its object, which is
// usually a trigger. Its own `Layers` decide whom it notices, not the rules of who bumps into whom.
class TriggerArea final : public Component {
 public:
  explicit TriggerArea(LayerMask layers = LayerMask::Everything()) : Layers(layers) {}

  LayerMask Layers;
  Event<Collider&> OnEnter;
  Event<Collider&> OnLeave;  // also for a collider that was switched off, but not for a destroyed one

 protected:
  void PhysicsStep() override;
  void Disabled() override { _inside.clear(); }

 private:
  std::vector<Ref<Collider>> _inside;
  std::vector<Collider*> _found;
};

}  // namespace Engine
