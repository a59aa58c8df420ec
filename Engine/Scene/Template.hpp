#pragma once
#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.hpp"

namespace Engine {

// How to make a thing: a function that adds children and components to a fresh object.
//
//   const Template Raider{"Raider", [](SceneObject& root) { root.Add<Enemy>().speed = 2; }};
struct Template {
  std::string Name;
  std::function<void(SceneObject& root)> Build;
};

// Where a thing made from a template goes. Without a parent it becomes a root of the permanent scene.
struct Placing {
  SceneObject* Parent = nullptr;
  Scene* InScene = nullptr;       // for a root
  Container* Services = nullptr;  // otherwise the parent's, the scene's, or those of who calls
  Vec3 Position;                  // in the parent's space
  bool Active = true;
};

// Runs the template, then the created hooks of all its components, parents before children.
SceneObject& Instantiate(const Template& made, const Placing& placing = {});

// The same, and gives the component on the root that the caller wants.
template <class T>
T& Instantiate(const Template& made, const Placing& placing = {}) {
  return Instantiate(made, placing).Get<T>();
}

}  // namespace Engine
