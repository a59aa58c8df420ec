#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game {
inline namespace Levels {
class LevelData;
}

inline namespace Stops {

class IStopFactory {
 public:
  virtual ~IStopFactory() = default;

  // A station, still inactive. Its stage places it.
  virtual StopComponent& Create(LevelData& levelData, const Template& station) = 0;
};

}  // namespace Stops
}  // namespace Game
