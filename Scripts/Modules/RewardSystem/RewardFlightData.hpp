#pragma once
#include <optional>

#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline RewardSystem {

enum class RewardFlightType {
  None = -1,       // counters show the gain at once
  DefaultFly = 0,  // it flies there from near the train
  FromEnemyDrop = 1,
  DeferredFly = 2,  // counters hide it until the caller's own flight reveals it
};

// How a gain is shown. It belongs to the player at once in any case.
struct RewardFlightData {
  enum RewardFlightType RewardFlightType = RewardFlightType::DefaultFly;
  std::optional<Vec3> Position = {};  // in the world

  static RewardFlightData None() { return {RewardFlightType::None}; }
  static RewardFlightData Default() { return {}; }
  static RewardFlightData Deferred() { return {RewardFlightType::DeferredFly}; }
  static RewardFlightData FromEnemyDrop(Vec3 position) { return {RewardFlightType::FromEnemyDrop, position}; }
};

}  // namespace Game::inline RewardSystem
