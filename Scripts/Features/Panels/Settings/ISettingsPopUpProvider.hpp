#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

class ISettingsPopUpProvider {
 public:
  virtual ~ISettingsPopUpProvider() = default;

  // Under this title. Over as soon as it is open.
  virtual Task<> Show(std::string title) = 0;
};

}  // namespace Game::inline Panels
