#pragma once
#include <string_view>

namespace Game::inline Analytics {

// Tells how runs go. The tag is the name of the level's location; stages have their index.
class IAnalyticsService {
 public:
  virtual ~IAnalyticsService() = default;

  virtual void LevelStarted(std::string_view tag) = 0;
  virtual void LevelFailed(std::string_view tag) = 0;
  virtual void LevelCompleted(std::string_view tag) = 0;
  virtual void LevelStageStarted(std::string_view tag, int stageIndex) = 0;
  virtual void LevelStageCompleted(std::string_view tag, int stageIndex) = 0;
  virtual void LevelStageFailed(std::string_view tag, int stageIndex) = 0;
};

}  // namespace Game::inline Analytics
