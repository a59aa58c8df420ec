#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

class FinalPlace;

// Adds the drawing of a stop before the place where the train halts, behind all that moves. Gives the figure.
SceneObject& AddStopFigure(SceneObject& root, std::string_view drawing);

// Where the route ends, still inactive.
FinalPlace& AddFinalPlace(SceneObject& scenery);

}  // namespace Game::inline Stops
