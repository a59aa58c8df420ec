#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline GameModes {

// Whether a level is being played, or the player is in the menus.
class IGameContextService {
 public:
  virtual ~IGameContextService() = default;

  Event<bool> OnGameplayChanged;

  virtual bool IsInGameplay() const = 0;
  virtual void SetGameplay(bool isInGameplay) = 0;
};

}  // namespace Game::inline GameModes
