#pragma once
#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>
#include <vector>

// What the game needs and what the bare libraries need for the same.
struct Measured {
  double ours = 0, reference = 0;
  const char* unit = "";
};

// Each prepares its own game and measures in turns with the reference.
Measured MeasureTick();
Measured MeasureGrowth();
Measured MeasureEvenness();
Measured MeasureDraw();
Measured MeasureStart();
Measured MeasureHeadless();
Measured MeasureMemory();
Measured MeasureLeak();

// The part of the values that lies below the answer, 0.5 for the median.
inline double Quantile(std::vector<double> values, double part) {
  auto place = values.begin() + long(part * double(values.size() - 1));
  std::nth_element(values.begin(), place, values.end());
  return *place;
}
inline double Median(std::vector<double> values) { return Quantile(std::move(values), 0.5); }

// Milliseconds that this thread works on something. What other programs do meanwhile doesn't count.
template <class Call>
double TimeOf(const Call& call) {
  auto now = [] {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
  };
  double start = now();
  call();
  return now() - start;
}

// Milliseconds on the wall, for work that is shared among threads or processes.
template <class Call>
double WallTimeOf(const Call& call) {
  auto start = std::chrono::steady_clock::now();
  call();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}
