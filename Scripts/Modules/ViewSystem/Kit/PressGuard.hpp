#pragma once
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline ViewSystem {

// For a button that comes up by itself during a run, while the player taps at something else. It looks not
// yet ready and can't be pressed until it has stood still for 0.4 seconds without any press on the
// screen, 1.5 seconds at most. That begins anew each time it appears. One that was in sight before, such as a
// card on its reel, stays bright: dark it would look forbidden.
void GuardPresses(BaseButton& button, bool darkens = true);
// Whether such a guard still holds presses back from anything in there.
bool HoldsPressesBack(const SceneObject& window);

}  // namespace Game::inline ViewSystem
