#pragma once
#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

struct LocationConfig;

// The frame that all levels share: a LevelData with its roads and the parents of all that comes.
extern const Template LevelTemplate;
// The scenery of a place: a LevelVariant.
Template LocationTemplate(const LocationConfig& location);

// Where the roads' back edge lies in the world. Drawings of places have their 0 there.
constexpr float RoadsBackEdge = -3;

}  // namespace Game::inline Levels
