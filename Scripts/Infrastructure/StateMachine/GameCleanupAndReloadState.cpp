/*
 * Cleans up the level, asks for an interstitial and enters the mode choice again without awaiting
 * the ad.
 */
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameChooseGameModeState.hpp"

namespace Game {

Task<> GameCleanupAndReloadState::Enter() {
  _cleanUpService->CleanUp();
  _adsService->TryShowInterstitial(MirvexAdKeys::AFTER_LEVEL);
  EnterState<GameChooseGameModeState>();
  co_return;
}

}  // namespace Game
