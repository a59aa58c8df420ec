#pragma once

namespace Game::inline Levels {

struct ILevelSessionState {
  bool IsForceExit = false;  // the player leaves the run; the train isn't destroyed for it
};

}  // namespace Game::inline Levels
