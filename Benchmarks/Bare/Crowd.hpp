#pragma once
#include <box2d/box2d.h>

#include <vector>

namespace Bare {

// Capsules on three roads that Box2D alone pushes against a wall, with the game's own settings.
class Crowd {
 public:
  explicit Crowd(int count);  // they have run for ten seconds
  void Step(float seconds);

 private:
  void Add(b2Vec2 place, uint16_t road);

  b2World _world{{0, -9.81f}};
  std::vector<b2Body*> _bodies;
};

}  // namespace Bare
