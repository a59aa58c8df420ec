#pragma once

#include "Features/AbTest/IAbTestService.hpp"

namespace Game::inline Reactor {

// The one switch between the reactor and the booster cards of a run.
struct ReactorAbTest {
  static bool IsReactorEnabled(IAbTestService& abTestService) {
    return !abTestService.IsEnabled(AbFeature::NoReactor);
  }
};

}  // namespace Game::inline Reactor
