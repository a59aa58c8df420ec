/*
 * Reports the course of levels and their stages twice, first as a line in the console and then to
 * Mirvex. Level events take their number from the progress service through WriteLevel, while stage
 * events use the index that the caller passes.
 */
#include "Scripts/GeneralServices/Analytics/AnalyticsService.hpp"

#include "Engine/Core/Console.hpp"

namespace Game::inline Analytics {
namespace {

void WriteStage(std::string_view event, std::string_view tag, int stageIndex) {
  Console::Message("[Analytics] {} | tag: {}, stage: {}", event, tag, stageIndex);
}

}  // namespace

// Gives the level's number.
int AnalyticsService::WriteLevel(std::string_view event, std::string_view tag) const {
  // Read once and returned, so that the console and Mirvex get the same number even if progress
  // moves on later.
  int level = _generalProgressService->LevelShowNumber();
  Console::Message("[Analytics] {} | tag: {}, level: {}", event, tag, level);
  return level;
}

void AnalyticsService::LevelStarted(std::string_view tag) {
  // The argument is worked out before the call, so the console line comes first here too.
  _mirvex->trackLevelStarted(tag, WriteLevel("LevelStarted", tag));
}
void AnalyticsService::LevelFailed(std::string_view tag) {
  _mirvex->trackLevelFailed(tag, WriteLevel("LevelFailed", tag));
}
void AnalyticsService::LevelCompleted(std::string_view tag) {
  _mirvex->trackLevelCompleted(tag, WriteLevel("LevelCompleted", tag));
}
void AnalyticsService::LevelStageStarted(std::string_view tag, int stageIndex) {
  WriteStage("LevelStageStarted", tag, stageIndex);
  _mirvex->trackLevelStageStarted(tag, stageIndex);
}
void AnalyticsService::LevelStageCompleted(std::string_view tag, int stageIndex) {
  WriteStage("LevelStageCompleted", tag, stageIndex);
  _mirvex->trackLevelStageCompleted(tag, stageIndex);
}
void AnalyticsService::LevelStageFailed(std::string_view tag, int stageIndex) {
  WriteStage("LevelStageFailed", tag, stageIndex);
  _mirvex->trackLevelStageFailed(tag, stageIndex);
}

}  // namespace Game::inline Analytics
