/*
 * Turns a template into a live object: it attaches a root, settles its activity, services and
 * position, runs Build on it, and only then creates and enables the components.
 */
#include "Engine/Scene/Template.hpp"

#include "Engine/Scene/Scene.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

SceneObject& Instantiate(const Template& made, const Placing& placing) {
  Scene& scene = placing.InScene ? *placing.InScene : World::Current().Scenes().Permanent();
  SceneObject& root = placing.Parent ? placing.Parent->AddChild(made.Name) : scene.AddRoot(made.Name);
  root._building = true;
  root._active = placing.Active;
  root.RefreshActive();
  // Given services win, then those the root already has, then the caller's. They must be settled
  // before Build, which runs inside their scope.
  if (placing.Services)
    root.SetServices(placing.Services);
  else if (!root.Services())
    root.SetServices(Container::Current());
  root.SetLocalPosition(placing.Position);
  {
    Container::Scope scope(root.Services());
    made.Build(root);
  }
  root.CreateBelow();
  // Everything has been created, so everything may be enabled.
  root.RefreshComponents();
  return root;
}

}  // namespace Engine
