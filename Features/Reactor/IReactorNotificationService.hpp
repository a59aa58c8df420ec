#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Reactor {

// Whether the reactor's dot is shown.
class IReactorNotificationService {
 public:
  virtual ~IReactorNotificationService() = default;

  Event<> OnChanged;  // the answer may be another one

  // Something can be upgraded, summoned for tokens or equipped, or is new. Free summons and gems don't count.
  virtual bool HasAttention() = 0;
};

}  // namespace Game::inline Reactor
