/*
 * Builds a Box2D world with a floor and a wall at x = 0, drops a row of capsules onto it and
 * pushes them left until they crowd at the wall. The constructor already runs 600 steps, so a
 * later Step meets a crowd that has had time to settle.
 */
#include "Benchmarks/Bare/Crowd.hpp"

#include <cmath>

namespace Bare {

Crowd::Crowd(int count) {
  _world.SetAllowSleeping(false);
  _world.SetContinuousPhysics(false);
  b2BodyDef ground;
  b2EdgeShape road, wall;
  road.SetTwoSided({-10, 0}, {1000, 0});
  wall.SetTwoSided({0, 0}, {0, 100});
  b2Body* fixed = _world.CreateBody(&ground);
  fixed->CreateFixture(&road, 0);
  fixed->CreateFixture(&wall, 0);
  // The shift comes after the remainder, so the roads are bits 2, 4 and 8 in turn. Neighbours on
  // one road start 0.75 apart and don't overlap.
  for (int i = 0; i < count; ++i) Add({4 + float(i) * 0.25f, 0.6f}, uint16_t(2 << i % 3));
  for (int i = 0; i < 600; ++i) Step(1.0f / 60);
}

void Crowd::Step(float seconds) {
  // Box2D clears forces after a step, so the push is given anew each time. Whoever already moves
  // left at 2 or faster gets none.
  for (b2Body* body : _bodies)
    if (body->GetLinearVelocity().x > -2) body->ApplyForceToCenter({-120, 50}, true);
  _world.Step(seconds, 8, 3);
}

void Crowd::Add(b2Vec2 place, uint16_t road) {
  b2BodyDef definition;
  definition.type = b2_dynamicBody;
  definition.position = place;
  definition.fixedRotation = true;
  definition.gravityScale = 2;
  // The upper four corners of an octagon move up by 0.28 and the lower four down, which leaves a
  // convex shape with eight corners, the most that Box2D takes.
  b2Vec2 corners[8];
  for (int i = 0; i < 8; ++i) {
    float angle = (float(i) + 0.5f) * b2_pi / 4;
    corners[i] = {0.3f * std::cos(angle), 0.3f * std::sin(angle) + (i < 4 ? 0.28f : -0.28f)};
  }
  b2PolygonShape capsule;
  capsule.Set(corners, 8);
  b2FixtureDef fixture;
  fixture.shape = &capsule;
  fixture.friction = 0;
  fixture.density = 17;  // 10 in all
  fixture.filter.categoryBits = road;
  // Bit 1 is the default category of floor and wall. With it a capsule touches them and its own
  // road, but passes through the other roads.
  fixture.filter.maskBits = uint16_t(road | 1);
  _bodies.push_back(_world.CreateBody(&definition));
  _bodies.back()->CreateFixture(&fixture);
}

}  // namespace Bare
