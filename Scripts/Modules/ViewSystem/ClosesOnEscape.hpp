#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// For an open list or bubble inside a window: while its object is active, Escape closes it and not the
// window. In a window that can't be left it may do something else, such as pausing the run.
class ClosesOnEscape final : public Component {
 public:
  explicit ClosesOnEscape(std::function<void()> close) : Close(std::move(close)) {}

  const std::function<void()> Close;
};

}  // namespace Game::inline ViewSystem
