#pragma once

#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline BoosterButton {

// Fires a booster from the train of the running level, without a slot or a cooldown.
class IBoosterActivator {
 public:
  virtual ~IBoosterActivator() = default;

  // Gives the seconds of its effect. Throws for a type that has no activation.
  virtual float Activate(BoosterType boosterType) = 0;
};

}  // namespace Game::inline BoosterButton
