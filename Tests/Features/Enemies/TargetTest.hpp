/*
 * Gives tests something to hit: it sets up the collision layers, builds enemies from a template
 * made on the spot and measures the health they have lost.
 */
#pragma once
#include <gmock/gmock.h>

#include "Engine/Physics/Physics.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Tests/Silent.hpp"

namespace Game {

// A world with enemies that only stand there.
class TargetTest : public testing::Test {
 protected:
  TargetTest() { SetupGameLayers(world.Physics()); }

  template <class T = BaseEnemy>
  T& Make(float health, Vec2 place = {}) {
    Template made{"target", [](SceneObject& root) {
                    Collider& collider = root.Add<Collider>();
                    collider.SetTrigger(true);
                    // The companions are handed the collider, so it has to be added before them.
                    AddHealthCompanions(root, &collider);
                    root.Add<T>();
                    root.Tag = "Enemy";
                    root.SetLayer("enemyOnLowerRoad");
                  }};
    T& target = Instantiate<T>(made, {.Position = place});
    target.SetFullHealth(health);
    return target;
  }
  // A target made with 100 that has 80 left has lost 20.
  static float Lost(const Healthable& target) {
    return target.HealthComponent().FullHealth() - target.HealthComponent().Health();
  }

  // Declared before the world, so it is built first and outlives it.
  SilentServices silent;
  World world;
};

}  // namespace Game
