#pragma once

namespace Game::inline RewardSystem {

// What a bundle can hold beyond plain values: the cards of the run derive from it.
struct RewardBase {
  virtual ~RewardBase() = default;
};

}  // namespace Game::inline RewardSystem
