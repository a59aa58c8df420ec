#pragma once
#include <cstdint>
#include <vector>

#include "Engine/Core/Task.hpp"

namespace Engine {

class SceneObject;
class Scenes;

// What the drawing order takes notice of: something drawn, or a group that is drawn as one thing.
enum class DrawRole : uint8_t { None, Drawable, Group };

// A piece of behaviour on a scene object. The engine calls the hooks below; a class overrides those that it
// needs and never calls the base's.
class Component : public Living, public Pooled {
 public:
  ~Component() override;

  SceneObject& Object() const { return *_object; }
  bool IsEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  // Enabled, and its object active in the scene.
  bool IsActive() const { return _active; }

  DrawRole GetDrawRole() const { return _drawRole; }

  // Takes the component off its object. It is gone when the frame ends.
  void Remove();
  bool IsBeingRemoved() const { return _removed; }

  // Makes a task a timed routine: it ends when the object becomes inactive. Keep the task to end it singly.
  void StartRoutine(Task<> routine, std::string_view what);
  void StopRoutines();

 protected:
  explicit Component(DrawRole drawRole = DrawRole::None) : _drawRole(drawRole) {}

  // In this order. All but the first three come again and again.
  virtual void Created() {}  // once, when the whole template stands, also on inactive objects
  virtual void Enabled() {}
  virtual void Started() {}    // once, when first active, before the first step or frame
  virtual void PhysicsStep();  // before each step is simulated
  virtual void EveryFrame();
  virtual void LateFrame();  // everything else has moved by then
  virtual void Disabled() {}
  virtual void Destroyed() {}  // once, when the object or the component is destroyed

 private:
  friend class SceneObject;
  friend class Scenes;
  enum Hook { StepHook, FrameHook, LateHook, HookCount };

  void Refresh();

  SceneObject* _object = nullptr;
  std::vector<Task<>> _routines;
  int32_t _place[HookCount] = {-1, -1, -1};  // in the lists of Scenes
  bool _wants[HookCount] = {true, true, true};
  const DrawRole _drawRole;
  bool _enabled = true;
  bool _active = false;
  bool _created = false;
  bool _started = false;
  bool _removed = false;
};

}  // namespace Engine
