#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Levels {

class LevelData;

class IStopFactory {
 public:
  virtual ~IStopFactory() = default;

  // A station, still inactive. Its stage places it.
  virtual StopComponent& Create(LevelData& levelData, const Template& station) = 0;
};

}  // namespace Game::inline Levels
