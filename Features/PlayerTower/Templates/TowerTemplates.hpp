#pragma once
#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

extern const Template TowerTemplate;      // a Tower without blocks
extern const Template BlockTemplate;      // a Block with three empty places for slots
extern const Template MainBlockTemplate;  // the wheelhouse
extern const Template PortalTemplate;     // a Portal

// Where the first block stands above the road, and how much higher each next one.
constexpr float DeckHeight = 1.08f, WagonHeight = 1.5f;

}  // namespace Game::inline PlayerTower
