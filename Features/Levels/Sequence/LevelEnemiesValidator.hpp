#pragma once
#include "Features/Enemies/Configs/FactionSkinsConfig.hpp"
#include "Features/Levels/Sequence/LevelEnemiesConfig.hpp"
#include "Features/Levels/Sequence/LevelStagesConfig.hpp"

namespace Game::inline Levels {

// For those who change the tables of levels.
struct LevelEnemiesValidator {
  // What doesn't fit together, a line each.
  static std::vector<std::string> Validate(const LevelStagesConfig& stages, const LevelEnemiesConfig& enemies,
                                           const FactionSkinsConfig& skins);
};

}  // namespace Game::inline Levels
