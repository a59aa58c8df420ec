#pragma once

#include <string>

#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline BoosterButton {

// In the player's language.
class IBoosterDescriptionService {
 public:
  virtual ~IBoosterDescriptionService() = default;

  virtual std::string GetName(BoosterType type) const = 0;
  // What it does, and its cooldown before all buffs.
  virtual std::string GetDescription(BoosterType type) const = 0;
};

}  // namespace Game::inline BoosterButton
