// The logic of a busy battle, against as many bodies in Box2D alone.
#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/BusyBattle.hpp"
#include "Benchmarks/Measure.hpp"

namespace {

constexpr int Raiders = 200, Second = 60;  // ticks

struct Ticks {
  std::vector<double> ours, bare;  // milliseconds
};

Ticks Fight(int raiders, int ticks) {
  BusyBattle battle(raiders);
  Bare::Crowd crowd(raiders);
  for (int i = 0; i < 10 * Second; ++i) crowd.Step(battle.StepSeconds());
  Ticks times;
  for (int i = 0; i < ticks; ++i) {
    times.ours.push_back(TimeOf([&] { battle.Tick(); }));
    times.bare.push_back(TimeOf([&] { crowd.Step(battle.StepSeconds()); }));
  }
  return times;
}

}  // namespace

Measured MeasureTick() {
  Ticks ticks = Fight(Raiders, 20 * Second);
  return {Median(ticks.ours), Median(ticks.bare), "ms"};
}

Measured MeasureGrowth() {
  std::vector<double> ours, bare;
  for (int round = 0; round < 5; ++round) {
    Ticks few = Fight(Raiders, 5 * Second), many = Fight(2 * Raiders, 5 * Second);
    ours.push_back(Median(many.ours) / Median(few.ours));
    bare.push_back(Median(many.bare) / Median(few.bare));
  }
  return {Median(ours), Median(bare), ""};
}

// The slowest of a hundred ticks beside a usual one, in the worst of three minutes.
Measured MeasureEvenness() {
  auto unevenness = [](const std::vector<double>& ticks) { return Quantile(ticks, 0.99) / Median(ticks); };
  Measured worst;
  Ticks all = Fight(Raiders, 3 * 60 * Second);
  for (size_t minute = 0; minute < 3; ++minute) {
    auto part = [&](const std::vector<double>& ticks) {
      auto first = ticks.begin() + long(minute * 60 * Second);
      return std::vector<double>(first, first + 60 * Second);
    };
    Measured now{unevenness(part(all.ours)), unevenness(part(all.bare)), ""};
    if (now.ours > worst.ours) worst = now;
  }
  return worst;
}
