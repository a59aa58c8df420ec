/*
 * Declares the analytics that pair each event with a console line. It keeps no state of its own,
 * so calls in a wrong order or repeated ones are passed on as they come.
 */
#pragma once
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Analytics {

class AnalyticsService final : public IAnalyticsService {
 public:
  void LevelStarted(std::string_view tag) override;
  void LevelFailed(std::string_view tag) override;
  void LevelCompleted(std::string_view tag) override;
  void LevelStageStarted(std::string_view tag, int stageIndex) override;
  void LevelStageCompleted(std::string_view tag, int stageIndex) override;
  void LevelStageFailed(std::string_view tag, int stageIndex) override;

 private:
  // Callers pass its result straight to the tracker.
  int WriteLevel(std::string_view event, std::string_view tag) const;

  Inject<Mirvex> _mirvex;
  Inject<IGeneralProgressService> _generalProgressService;
};

}  // namespace Game::inline Analytics
