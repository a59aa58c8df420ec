#pragma once
#include <filesystem>

namespace Game {

// Reads the reports "careful-1.json", "spectator-1.json"... of a folder, one for each policy and seed, prints
// how hard each level is, and what the road should be like but isn't. False when anything isn't.
bool JudgeDifficulty(const std::filesystem::path& folder);

}  // namespace Game
