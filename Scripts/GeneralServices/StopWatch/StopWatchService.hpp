#pragma once
#include <chrono>
#include <map>

#include "Scripts/GeneralServices/StopWatch/IStopWatchService.hpp"

namespace Game::inline StopWatch {

class StopWatchService final : public IStopWatchService {
 public:
  ~StopWatchService() override { StopAll(); }

  void Run(const std::string& key) override;
  void Stop(const std::string& key) override;
  void StopAll() override;

  // Minutes, seconds and hundredths such as "02:03.45"; whole hours are dropped.
  static std::string TimeText(std::chrono::milliseconds elapsed);

 private:
  using Time = std::chrono::steady_clock::time_point;
  std::map<std::string, Time> _stopwatches;  // when they were started
};

}  // namespace Game::inline StopWatch
