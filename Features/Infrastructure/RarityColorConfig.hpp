#pragma once
#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// How one rarity looks. Screens take what they need: names of pictures, empty for none, and colours.
struct RarityColorConfig {
  std::string_view rarityNameLocalizationKey;
  std::string_view rarityBack, wideBack, evoIcon, blockReelLight, topRarityIcon, evolutionImage,
      grabMachineBallBack, passengerBack, passengerHeaderBack, passengerDiscoveredBack;
  Color back, line, bottomImage, titleImage, titleImageGlare, middleTitleText, gradientTop, gradientBottom,
      fortuneWheelLight, fortuneWheelRarityBackgroundTextColor, fortuneWheelGlareColor,
      fortuneWheelWeaponDescColor, connectedLine, improveBack, improveText;
};

}  // namespace Game::inline Infrastructure
