#pragma once
#include "Engine/Scene/Template.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Stops {

class FinalPlace;

// Adds the drawing of a stop before the place where the train halts, behind all that moves. Gives the figure.
SceneObject& AddStopFigure(SceneObject& root, std::string_view drawing);

// The same for a station that moves by itself: Assets/Animations/stations.json has a clip named like the
// drawing. A keeper, if one is named, stands at its part "stand" and is the stop's Character.
SceneObject& AddStation(StopComponent& stop, std::string_view drawing, std::string_view keeper = {});
// An object beside the figure, at the place of one of its parts. What is put there doesn't move with its
// clip.
SceneObject& AddPlaceAt(SceneObject& figure, std::string_view part);
// A station that needs nothing of its own.
Template PlainStation(std::string_view drawing, std::string_view keeper = {});

// Where the route ends, still inactive.
FinalPlace& AddFinalPlace(SceneObject& scenery);

}  // namespace Game::inline Stops
