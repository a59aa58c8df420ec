// The logic of a busy battle, against as many bodies in Box2D alone.
#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/BusyBattle.hpp"
#include "Benchmarks/Measure.hpp"

namespace {

constexpr int Raiders = 200, Rounds = 5;
constexpr int Second = 60;  // ticks

struct Ticks {
  std::vector<double> ours, bare;  // milliseconds
};

// Both sides take turns within one loop, so a disturbance of the machine is likely to touch both,
// and the crowd moves by the battle's own step of time.
Ticks Fight(int raiders, int ticks) {
  BusyBattle battle(raiders);
  Bare::Crowd crowd(raiders);
  Ticks times;
  for (int i = 0; i < ticks; ++i) {
    times.ours.push_back(TimeOf([&] { battle.Tick(); }));
    times.bare.push_back(TimeOf([&] { crowd.Step(battle.StepSeconds()); }));
  }
  return times;
}

}  // namespace

Measured MeasureTick() {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    Ticks times = Fight(Raiders, 20 * Second);
    ours.push_back(Median(times.ours));
    bare.push_back(Median(times.bare));
  }
  return {Median(ours), Median(bare), "ms"};
}

Measured MeasureGrowth() {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    // A ratio of medians, hence without a unit: 2 ms for 400 raiders against 1 ms for 200 gives 2,
    // growth in proportion. More than 2 means that a raider costs more in a larger crowd.
    Ticks few = Fight(Raiders, 5 * Second), many = Fight(2 * Raiders, 5 * Second);
    ours.push_back(Median(many.ours) / Median(few.ours));
    bare.push_back(Median(many.bare) / Median(few.bare));
  }
  return {Median(ours), Median(bare), ""};
}
