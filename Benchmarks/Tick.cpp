// The logic of a busy battle, against as many bodies in Box2D alone.
#include "Benchmarks/Bare/Crowd.hpp"
#include "Benchmarks/BusyBattle.hpp"
#include "Benchmarks/Measure.hpp"

namespace {

constexpr int Raiders = 200, Rounds = 5;
constexpr int Second = 60, Minute = 60 * Second;  // ticks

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

// The slowest of a hundred ticks beside a usual one, in the minute where that is worst.
double WorstUnevenness(const std::vector<double>& ticks) {
  double worst = 0;
  for (auto first = ticks.begin(); ticks.end() - first >= Minute; first += Minute) {
    std::vector<double> minute(first, first + Minute);
    worst = std::max(worst, Quantile(minute, 0.99) / Median(minute));
  }
  return worst;
}

// What `judge` makes of each side's ticks, as the median of several battles.
Measured Compare(int ticks, const char* unit, const auto& judge) {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    Ticks times = Fight(Raiders, ticks);
    ours.push_back(judge(times.ours));
    bare.push_back(judge(times.bare));
  }
  return {Median(ours), Median(bare), unit};
}

}  // namespace

Measured MeasureTick() { return Compare(20 * Second, "ms", Median); }
Measured MeasureEvenness() { return Compare(3 * Minute, "", WorstUnevenness); }

Measured MeasureGrowth() {
  std::vector<double> ours, bare;
  for (int round = 0; round < Rounds; ++round) {
    Ticks few = Fight(Raiders, 5 * Second), many = Fight(2 * Raiders, 5 * Second);
    ours.push_back(Median(many.ours) / Median(few.ours));
    bare.push_back(Median(many.bare) / Median(few.bare));
  }
  return {Median(ours), Median(bare), ""};
}
