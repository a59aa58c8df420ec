#pragma once
#include <numeric>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/AllTowerBuffType.hpp"

namespace Game::inline Kinds {

// What the player has picked in this run, as plain numbers: for those who only reckon with buffs.
class IPickedBuffs {
 public:
  virtual ~IPickedBuffs() = default;

  // The first value of each picked buff of this kind, in the order of picking. Mostly percents.
  virtual std::vector<float> ValuesOf(AllTowerBuffType type) const = 0;
  float SumOf(AllTowerBuffType type) const {
    std::vector<float> values = ValuesOf(type);
    return std::accumulate(values.begin(), values.end(), 0.0f);
  }
  // The same for kinds with two values, such as a threshold and what it brings.
  virtual std::vector<std::pair<float, float>> PairsOf(AllTowerBuffType type) const = 0;
};

}  // namespace Game::inline Kinds
