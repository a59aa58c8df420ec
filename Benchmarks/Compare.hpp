/*
 * Times two calls in turns on the wall clock, so that a slower spell of the machine hits both
 * alike, and prints both medians with their ratio.
 */
#pragma once
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

// Runs the engine's way and the bare way in turns, and prints how their medians compare.
template <class Engine, class Bare>
void Compare(const char* what, const Engine& engine, const Bare& bare, int rounds = 200) {
  std::vector<double> times[2];
  auto measure = [](std::vector<double>& times, const auto& run) {
    auto start = std::chrono::steady_clock::now();
    run();
    times.push_back(
        std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  };
  for (int i = 0; i < rounds; ++i) {
    measure(times[0], engine);
    measure(times[1], bare);
  }
  // Only the middle element gets its sorted place, which is all a median needs. Of 200 times it is
  // the one at index 100. There must be at least one round.
  for (auto& list : times) std::nth_element(list.begin(), list.begin() + rounds / 2, list.end());
  double ours = times[0][size_t(rounds / 2)], least = times[1][size_t(rounds / 2)];
  std::printf("%s: engine %.3f ms, bare %.3f ms, ratio %.2f\n", what, ours, least, ours / least);
}
