#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

class LevelData;

class ILevelFactory {
 public:
  virtual ~ILevelFactory() = default;

  // Builds a level with its train, in place of the present one. Levels count from 1. Fails when its place
  // can't be loaded.
  virtual Task<LevelData*> CreateLevel(int levelShowNumber) = 0;
};

}  // namespace Game::inline Levels
