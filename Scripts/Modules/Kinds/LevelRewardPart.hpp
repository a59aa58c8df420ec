#pragma once

namespace Game::inline Kinds {

// What a level pays at one time. Saves hold the numbers.
enum class LevelRewardPart { Gems = 0, Coins = 1, Rest = 2, Boss = 3 };

}  // namespace Game::inline Kinds
