#pragma once
#include <chrono>
#include <future>
#include <thread>

#include "Engine/Core/Task.hpp"
#include "Engine/World/Waits.hpp"

namespace Engine {

// Runs a call that may hang on a thread of its own, and gives its result or what it throws. Nothing when it
// stays silent for so many seconds of the system's clock. Not even the program's end waits for that thread,
// so the call owns all that it uses.
template <class T>
Task<std::optional<T>> InBackground(std::function<T()> call, double patience = 1e6) {
  using Time = std::chrono::steady_clock;
  std::packaged_task<T()> work(std::move(call));
  std::future<T> result = work.get_future();
  std::thread(std::move(work)).detach();
  const auto end = Time::now() + std::chrono::duration<double>(patience);
  while (result.wait_for(Time::duration::zero()) != std::future_status::ready) {
    if (Time::now() > end) co_return std::nullopt;
    co_await NextFrame();
  }
  co_return std::optional<T>(result.get());
}

}  // namespace Engine
