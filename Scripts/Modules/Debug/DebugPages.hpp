#pragma once
#include "Scripts/Modules/Debug/DebugMenuController.hpp"

namespace Game::inline DebugTools {

// In the order of their tabs.
const std::vector<DebugPageDefinition>& AllDebugPages();

}  // namespace Game::inline DebugTools
