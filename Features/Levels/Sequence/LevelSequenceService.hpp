#pragma once
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline Levels {

// Which place and which route each level has. Levels have the numbers that players see, from 1, and never
// end. It is built by the first question; when the tables are unusable, each question throws.
class LevelSequenceService final {
 public:
  using Stages = std::vector<std::shared_ptr<const IStageConfig>>;

  const std::vector<const LocationConfig*>& Locations();
  int LevelDesignsCount();
  int LoopLevelDesignsCount();
  bool HasLoop() { return LoopLevelDesignsCount() > 0; }

  const LocationConfig& GetLocation(int levelShowNumber);
  int GetLevelDesignIndex(int levelShowNumber);
  int GetLevelDesignId(int levelShowNumber);
  const Stages& GetStages(int levelShowNumber);  // without the final stop
  // The nearest number that there is.
  int ClampLevelShowNumber(int levelShowNumber);

 private:
  struct Sequence {
    std::vector<const LocationConfig*> locations;
    std::vector<int> levelDesigns;
    std::vector<int> loopLevelDesignIndexes;
    std::map<int, Stages> stages;  // by design
  };

  const Sequence& Get();
  Sequence Build();
  std::map<int, Stages> BuildStages();

  LocationsConfig _locations = LocationsConfig::Load();
  Inject<IConfigService> _configService;
  std::optional<Sequence> _sequence;
};

}  // namespace Game::inline Levels
