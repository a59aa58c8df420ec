#pragma once
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline PlayerTower {

// What lies over the road during a run.
class KestrowGamePanel final : public BaseWindow {
 public:
  void Build();
};

}  // namespace Game::inline PlayerTower
