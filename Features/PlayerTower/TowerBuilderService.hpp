#pragma once
#include "Features/PlayerTower/Tower.hpp"

namespace Game {
inline namespace BlockSelection {
struct BlockCachedConfig;
}

inline namespace PlayerTower {

struct BlockData;

// Turns the saved train into the one in the scene.
class TowerBuilderService final {
 public:
  // A new block for the run: saved, shown and counted. A full train stays as it is.
  void CreateNewBlock(Tower& tower, const BlockCachedConfig& config, bool isMain);
  // The block's share in the train's health and defence.
  void AddBaseStats(const BlockData& block);
  // Builds the saved train. Its health is the caller's business. A save without a main block is replaced by a
  // fresh train.
  void RestoreTower(Tower& tower);
};

}  // namespace PlayerTower
}  // namespace Game
