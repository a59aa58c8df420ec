#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// Runs one page of the lobby. It is a service of the game's scene.
class IPageController {
 public:
  virtual ~IPageController() = default;

  virtual Task<> Initialize() = 0;  // once, before the first visit to the lobby
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

}  // namespace Game::inline ViewSystem
