#pragma once
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <stdexcept>
#include <utility>
#include <vector>

// What the game needs, beside what the bare libraries need for the same, or what it may take.
struct Measured {
  double ours = 0, reference = 0;
  const char* unit = "";
};

// Each prepares its own game. Libraries are measured in turns with it.
Measured MeasureTick();
Measured MeasureGrowth();
Measured MeasureFull();
Measured MeasureHitch();
Measured MeasureDraw();
Measured MeasurePicture();
Measured MeasureStart();
Measured MeasureMemory();
Measured MeasureLeak();

inline double Median(std::vector<double> values) {
  auto middle = values.begin() + long(values.size() - 1) / 2;
  std::nth_element(values.begin(), middle, values.end());
  return *middle;
}

// Milliseconds that this thread has worked. What other programs do meanwhile doesn't count.
inline double TimeWorked() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}
template <class Call>
double TimeOf(const Call& call) {
  double start = TimeWorked();
  call();
  return TimeWorked() - start;
}

// In a process of its own, which ends right after the call: all that a program does only once is new to it.
template <class Call>
void RunInProcess(const Call& call) {
  pid_t child = fork();
  if (child == 0) {
    int status = 0;
    try {
      call();
    } catch (const std::exception& error) {
      std::fprintf(stderr, "%s\n", error.what());
      status = 1;
    }
    _exit(status);
  }
  int status = 0;
  waitpid(child, &status, 0);
  if (status != 0) throw std::runtime_error("a process of the measurement failed");
}

// Milliseconds on the wall, for work that is shared among threads or processes.
template <class Call>
double WallTimeOf(const Call& call) {
  auto start = std::chrono::steady_clock::now();
  call();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}
