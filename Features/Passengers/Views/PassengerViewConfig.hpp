#pragma once
#include <span>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// How a passenger looks.
struct PassengerViewConfig {
  enum PassengerType PassengerType;
  std::string_view name;                 // part of ids in saves: never rename one
  std::string_view figure;               // the drawing
  std::string_view uiSprite;             // the portrait; kinds that aren't special have their face
  std::string_view lockedUiSprite = {};  // its white outline, for a kind that the player hasn't met

  std::string_view GetLockedUISprite() const { return lockedUiSprite.empty() ? uiSprite : lockedUiSprite; }
};

// Everybody who can board in this game, in the order of the catalogue.
struct PassengerViewConfigsList {
  const PassengerViewConfig* mainPlayer;
  std::span<const PassengerViewConfig> classics;
  std::span<const PassengerViewConfig> specials;
  const PassengerViewConfig* socialView = nullptr;  // of all social passengers

  static const PassengerViewConfigsList& Get();
};

}  // namespace Game::inline Passengers
