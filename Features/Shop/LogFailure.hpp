#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Shop {

// For steps that must all be tried, though a listener of one of them may throw.
template <class Step>
void LogFailure(std::string_view what, const Step& step) {
  try {
    step();
  } catch (const std::exception& error) {
    Log::Shop::Error("{0} failed: {1}", what, error.what());
  }
}

}  // namespace Game::inline Shop
