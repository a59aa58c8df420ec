#pragma once
#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// For a moment it pushes the bodies that touch the collider on its object.
class BlockDestroyedEffectArea final : public Component {
 public:
  float destroyTime = 0.5f;  // seconds of game time
  Vec2 force;
  LayerMask layers = LayerMask::Everything();

 protected:
  void Started() override { Run(StopLater(), "The push of a destroyed block"); }
  void PhysicsStep() override {
    std::vector<Collider*> found;
    World::Current().Physics().Overlap(Object().Get<Collider>(), layers, found);
    for (Collider* collider : found)
      if (Body* body = collider->AttachedBody()) body->AddForce(force);
  }

 private:
  Task<> StopLater() {
    co_await Seconds(destroyTime);
    SetEnabled(false);
  }
};

}  // namespace Game::inline Infrastructure
