#pragma once

namespace Game::inline Levels {

enum class RoadType {
  Random = 0,  // any on the ground
  Lower = 1,
  Middle = 2,
  Upper = 3,
  Fly = 10,
};

// A line on which raiders come.
struct Road {
  enum RoadType RoadType;
  int EnemyLayerID;   // of those who bump into things there
  float SpawnYPoint;  // where feet are set down
  float TopYPoint;    // the surface: shadows lie on it
};

}  // namespace Game::inline Levels
