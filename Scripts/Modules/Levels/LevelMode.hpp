#pragma once

namespace Game::inline Levels {

enum class LevelMode { classic = 0, classicWithBoss = 1, boss = 2 };

}  // namespace Game::inline Levels
