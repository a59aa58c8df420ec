#pragma once
#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Levels {

struct LocationConfig;

// The frame that all levels share: a LevelData with its roads and the parents of all that comes.
extern const Template LevelTemplate;
// The scenery of a place: a LevelVariant.
Template LocationTemplate(const LocationConfig& location);

}  // namespace Game::inline Levels
