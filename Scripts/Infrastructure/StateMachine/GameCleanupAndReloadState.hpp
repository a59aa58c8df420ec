#pragma once
#include "Features/Levels/ICleanUpService.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

// Leads from the end of a run back to the lobby.
class GameCleanupAndReloadState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<ICleanUpService> _cleanUpService;
  Inject<IAdsService> _adsService;
};

}  // namespace Game
