#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline StopWatch {

// Writes to the log how long something took, in real time.
class IStopWatchService {
 public:
  virtual ~IStopWatchService() = default;

  virtual void Run(const std::string& key) = 0;
  virtual void Stop(const std::string& key) = 0;
  virtual void StopAll() = 0;
};

}  // namespace Game::inline StopWatch
