#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

// The cab of the train with its driver, for the large screens of a run. She wears what the hero wears. Her
// face is a part of the drawing, such as "face-celebration". What is placed is the middle of the cab's floor.
UIRect& AddDriverCab(UIParent parent, std::string_view face);

}  // namespace Game::inline Panels
