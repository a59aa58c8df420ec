#include "Engine/Physics/TriggerArea.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

void TriggerArea::PhysicsStep() {
  _found.clear();
  if (const Collider& area = Object().Get<Collider>(); area.IsActive())
    World::Current().Physics().Overlap(area, Layers, _found);
  if (_found.empty() && _inside.empty()) return;

  // Copies, since a listener may switch off or destroy any of them, and this area too.
  const std::vector<Ref<Collider>> now(_found.begin(), _found.end()), before = std::exchange(_inside, now);
  for (const Ref<Collider>& other : before)
    if (other && !other->Object().IsBeingDestroyed() && IsActive() && std::ranges::count(now, other) == 0)
      OnLeave(*other);
  for (const Ref<Collider>& other : now)
    if (other && other->IsActive() && IsActive() && std::ranges::count(before, other) == 0) OnEnter(*other);
}

}  // namespace Engine
