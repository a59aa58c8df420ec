#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// What the card of one level shows.
struct LevelPreviewItemData {
  std::string preview;                     // of its place
  std::vector<std::string> zombiePreview;  // raiders who wait there
  std::string levelName, bestResultText;
  int bestResult = 0;  // the furthest stage of it that was ever reached
  int stagesCount = 0;
  bool isCompleted = false, isOpened = false;
};

}  // namespace Game::inline Levels
