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
};

}  // namespace Game::inline Infrastructure
