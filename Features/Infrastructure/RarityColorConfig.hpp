#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// How one rarity looks: names of pictures, and colours.
struct RarityColorConfig {
  std::string_view rarityNameLocalizationKey;
  std::string_view rarityBack;              // the frame of a card
  std::string_view tileBack;                // the back of a small tile
  std::string_view wideBack;                // what lies behind the picture on it
  std::string_view topRarityIcon;           // its studs
  Color titleImageGlare, titleImage, back;  // light, middle, dark
  std::string_view passengerBack;           // the frame of a passenger in the collection
  std::string_view passengerHeaderBack, passengerDiscoveredBack;  // the scene that he stands in
  Color gradientTop;                                              // his name on a light ground
  std::string_view evoIcon, grabMachineBallBack;  // the mark of a gun's grade, and a prize's ball
  Color fortuneWheelLight;
};

}  // namespace Game::inline Infrastructure
