// Measures one ratio and prints its line. Ends with 1 when it is over its alarm.
#include <cstdio>
#include <cstring>
#include <exception>

#include "Benchmarks/Measure.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Graphics/Pictures.hpp"

namespace {

constexpr struct {
  const char* name;
  Measured (*measure)();
  double target, alarm;
} Ratios[] = {
    {"tick", MeasureTick, 2.0, 3.0},   {"full", MeasureFull, 4.5, 10},
    {"hitch", MeasureHitch, 1.0, 3},   {"growth", MeasureGrowth, 1.15, 1.5},
    {"draw", MeasureDraw, 1.25, 1.6},  {"picture", MeasurePicture, 2.5, 4.2},
    {"start", MeasureStart, 2.0, 4},   {"memory", MeasureMemory, 1.0, 1.2},
    {"leak", MeasureLeak, 1.01, 1.05},
};

}  // namespace

int main(int count, char** words) {
  for (const auto& [name, measure, target, alarm] : Ratios) {
    // The count is tested first, so words[1] is read only when it's there. A wrong count or an
    // unknown name skips every row and ends below with 2.
    if (count != 2 || std::strcmp(words[1], name) != 0) continue;
    Engine::Console::Print(false);
    Engine::Pictures::LoadAfter(0);  // each run alike
    try {
      Measured measured = measure();
      double ratio = measured.ours / measured.reference;
      const char* verdict = ratio > alarm ? "ALARM" : ratio > target ? "over" : "ok";
      std::printf("%-10s %8.3f %-3s %8.3f %-3s %7.2f %7.2f  %s\n", name, measured.ours, measured.unit,
                  measured.reference, measured.unit, ratio, target, verdict);
      return ratio > alarm;
    } catch (const std::exception& error) {
      // A failed measurement also ends with 1, so only the printed line tells it from an alarm.
      std::printf("%-10s failed: %s\n", name, error.what());
      return 1;
    }
  }
  std::fprintf(stderr, "Which ratio? See Benchmarks/run.\n");
  return 2;
}
