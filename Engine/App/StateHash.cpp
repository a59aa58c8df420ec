/*
 * Walks the object trees of each scene from the roots down, inactive objects included, and mixes
 * every value byte by byte into one running number.
 */
#include "Engine/App/StateHash.hpp"

#include "Engine/World/World.hpp"

namespace Engine {
namespace {

void AddObject(StateHash& hash, const SceneObject& object) {
  hash.Add(object.Name);
  hash.Add(object.IsActiveInScene());
  Vec3 position = object.Position();
  // The bits count, not the number: 0.0 and -0.0 lead to different hashes.
  for (float value : {position.x, position.y, position.z}) hash.Add(value);
  for (size_t i = 0; i < object.ChildCount(); ++i) AddObject(hash, object.Child(i));
}

}  // namespace

void StateHash::Add(World& world) {
  Add(world.Clock().Frame());
  Add(world.Clock().GameTime());
  Add(world.Dice().State());
  for (auto& scene : world.Scenes().All())
    for (auto& root : scene->Roots()) AddObject(*this, *root);
}

// FNV-1a.
void StateHash::AddBytes(const void* bytes, size_t count) {
  for (size_t i = 0; i < count; ++i) {
    _value ^= static_cast<const unsigned char*>(bytes)[i];
    // The product wraps at 64 bits and carries the byte into higher ones.
    _value *= 0x100000001B3;
  }
}

}  // namespace Engine
