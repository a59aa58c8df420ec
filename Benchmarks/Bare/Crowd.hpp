#pragma once
#include <box2d/box2d.h>

#include <vector>

namespace Bare {

// Capsules on three roads that Box2D alone pushes against a wall, with the game's own settings.
class Crowd {
 public:
  // The step of the usual one is the measure of what a frame of the game may cost.
  static constexpr int Usual = 200;

  explicit Crowd(int count = Usual);  // they have run for ten seconds
  void Step(float seconds);

 private:
  void Add(b2Vec2 place, uint16_t road);

  b2World _world{{0, -9.81f}};
  std::vector<b2Body*> _bodies;
};

}  // namespace Bare
