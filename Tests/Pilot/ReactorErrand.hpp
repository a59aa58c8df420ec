#pragma once

#include <vector>

#include "Engine/UI/Seen.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// One tap of a careful player who follows the reactor's dot: he equips into free slots, swaps a new booster
// in when none is free, summons for tokens only and enhances all. False when there is nothing to tap for
// that.
bool TendReactor(HeadlessGame& game, const std::vector<Tappable>& buttons);

}  // namespace Game
