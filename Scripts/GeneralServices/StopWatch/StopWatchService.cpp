/*
 * Times named stretches of work on the steady clock, so a change of the system time doesn't
 * disturb them. Run stores the start under a key; Stop logs the time since then and forgets the
 * key, which can then be started again.
 */
#include "Scripts/GeneralServices/StopWatch/StopWatchService.hpp"

#include <fmt/format.h>

namespace Game::inline StopWatch {

std::string StopWatchService::TimeText(std::chrono::milliseconds elapsed) {
  int64_t all = elapsed.count();
  // 83'456 ms gives "01:23.45": the last digit is cut off, not rounded.
  return fmt::format("{:02}:{:02}.{:02}", all / 60'000 % 60, all / 1000 % 60, all % 1000 / 10);
}

void StopWatchService::Run(const std::string& key) {
  // When the key is already running, try_emplace keeps the first start time.
  if (!_stopwatches.try_emplace(key, std::chrono::steady_clock::now()).second)
    Log::Editor::Warn("A timer with this key has already been started: <{0}>", key);
}

void StopWatchService::Stop(const std::string& key) {
  auto found = _stopwatches.find(key);
  if (found == _stopwatches.end()) return Log::Editor::Warn("There is no timer with this key: <{0}>", key);
  auto elapsed = std::chrono::steady_clock::now() - found->second;
  Log::Editor::Info("Execution time <{0}>: {1}", key,
                    TimeText(std::chrono::duration_cast<std::chrono::milliseconds>(elapsed)));
  _stopwatches.erase(found);
}

void StopWatchService::StopAll() {
  while (!_stopwatches.empty()) Stop(std::string(_stopwatches.begin()->first));
}

}  // namespace Game::inline StopWatch
