#pragma once
#include "Features/Levels/Locations/LocationType.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

struct LevelDesignSlot {
  int Id = 0;
  bool IsLoop = false;  // it comes again when all designs have been played
};
BOOST_DESCRIBE_STRUCT(LevelDesignSlot, (), (Id, IsLoop))

// Which place and which design each level has, in the order in which they come.
struct LevelSequenceConfig {
  std::vector<LocationType> Locations;
  std::vector<LevelDesignSlot> LevelDesigns;
};
BOOST_DESCRIBE_STRUCT(LevelSequenceConfig, (), (Locations, LevelDesigns))

}  // namespace Game::inline Levels
