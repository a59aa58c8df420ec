#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/JsonMath.hpp"
#include "Engine/Graphics/Gradient.hpp"
#include "Engine/Tween/Curve.hpp"

namespace Engine {

class Random;

// Every particle gets a number of its own between these: [0.5, 1] in a file, or 1 for all.
struct Between {
  float least = 0, most = 0;

  float Pick(Random& dice) const;
};
void ReadData(const DataReader& from, Between& range);
void WriteData(DataWriter& to, const Between& range);

struct Burst {
  float at = 0;  // seconds
  Between count{10, 10};
};
BOOST_DESCRIBE_STRUCT(Burst, (), (at, count))

enum class ParticleSpace { World, Own };

// One source of particles. Lengths are units of the world, before the scale of its object.
struct Emitter {
  std::vector<std::string> pictures;  // each particle has one of them
  bool glow = false;                  // is added to what is behind it
  int order = 0;                      // within the effect

  // ---- when
  float delay = 0;     // seconds
  float duration = 1;  // seconds in which particles come
  bool loop = false;
  float rate = 0;  // a second
  std::vector<Burst> bursts;
  int most = 300;  // at a time

  // ---- where: in a box or an ellipse of this size around a place
  Vec2 at, area;
  bool round = true;
  ParticleSpace space = ParticleSpace::World;  // World: what has left the emitter doesn't move with it

  // ---- how they begin. Degrees, 0 to the right, 90 upwards
  Between life{1, 1};  // seconds
  Between direction{0, 360};
  Between speed;       // units a second
  Between size{1, 1};  // times the drawing's own
  Between turn;        // degrees
  Gradient color;      // each has one of its colours

  // ---- how they go on
  float gravity = 0;      // units a second, each second, downwards
  float drag = 0;         // part of the speed that is lost in a second
  Between spin;           // degrees a second
  bool alongWay = false;  // points to where it flies
  Curve sizeOverLife{1};
  Gradient colorOverLife;
};
BOOST_DESCRIBE_STRUCT(Emitter, (),
                      (pictures, glow, order, delay, duration, loop, rate, bursts, most, at, area, round,
                       space, life, direction, speed, size, turn, color, gravity, drag, spin, alongWay,
                       sizeOverLife, colorOverLife))

// The emitters of Assets/Effects/NAME.json, a list. They are data, so that one can tune them without
// building, and see all of an effect at a glance. Read when first asked for; one that is missing is logged
// and empty.
const std::vector<Emitter>& FindEffect(std::string_view name);

}  // namespace Engine
