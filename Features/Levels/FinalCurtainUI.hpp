#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Levels {

// Falls between a run and the lobby.
class FinalCurtainUI final : public BaseWindow {
 public:
  void Build();

  Task<> ShowWinCurtainAsync();
  Task<> ShowDefeatCurtainAsync();
};

}  // namespace Game::inline Levels
