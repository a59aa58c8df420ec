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

// Where the parts of the train are drawn, in units.
struct TrainMeasures {
  static constexpr float HubHeight = 0.47f, Hubs[] = {-0.93f, 0.07f, 1.07f};  // of the wheels, from the road
  static constexpr Vec2 WagonSlots[] = {{-0.95f, 0.77f}, {0, 0.77f}, {0.95f, 0.77f}};
  static constexpr Vec2 HeroFeet{0.6f, 1.08f}, MainGun{0.93f, 0.67f};  // in the wheelhouse
};

}  // namespace Game::inline PlayerTower
