/*
 * Lets callers open the player's profile without knowing its controller.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Profile {

class IPlayerProfileProvider {
 public:
  virtual ~IPlayerProfileProvider() = default;

  virtual void Show() = 0;
};

}  // namespace Game::inline Profile
