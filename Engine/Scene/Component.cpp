/*
 * Turns enabling, removal and the object's activity into one active state. Changes end in Refresh,
 * which joins or leaves the lists of Scenes before it calls Enabled or Disabled. Removal just
 * queues the component, and Scenes frees it later.
 */
#include "Engine/Scene/Component.hpp"

#include "Engine/Scene/Scene.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
  _enabled = enabled;
  Refresh();
}

void Component::Remove() {
  if (_removed) return;
  _removed = true;
  _object->TreeChanged();
  Refresh();
  World::Current().Scenes()._removed.push_back(this);
}

void Component::StartRoutine(Task<> routine, std::string_view what) {
  Run(routine, what);
  std::erase_if(_routines, [](const Task<>& task) { return task.IsOver(); });
  if (!_object->IsActiveInScene())
    routine.End();
  else if (!routine.IsOver())
    _routines.push_back(std::move(routine));
}

void Component::StopRoutines() {
  for (Task<>& routine : std::exchange(_routines, {})) routine.End();
}

// These three are called only where a class doesn't override them: then it has no use for the hook.
void Component::PhysicsStep() { _wants[StepHook] = false; }
void Component::EveryFrame() { _wants[FrameHook] = false; }
void Component::LateFrame() { _wants[LateHook] = false; }

void Component::Refresh() {
  bool active = _created && _enabled && !_removed && _object->IsActiveInScene();
  // Comes before the early return: a disabled component may still have routines, which last until
  // its object goes inactive.
  if (!_object->IsActiveInScene()) StopRoutines();
  if (active == _active) return;
  // Set before the hooks, since one of them may call SetEnabled and so come back here.
  _active = active;
  Scenes& scenes = World::Current().Scenes();
  if (active) {
    scenes.Add(*this);
    Enabled();
  } else {
    scenes.Remove(*this);
    Disabled();
  }
}

}  // namespace Engine
