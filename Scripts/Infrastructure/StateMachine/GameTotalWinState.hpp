/*
 * Declares the state for the final win. Enter holds the part that waits for the player's screens,
 * while CompleteLevel does the bookkeeping without a wait. The injected services are those of the
 * level, its screens, its loot and its saved progress.
 */
#pragma once
#include "Features/EnemyLoot/EnemyLootDropper.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/Loading/LobbyPictures.hpp"
#include "Scripts/Features/Panels/LevelResult/ILevelResultPanelProvider.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game {

// The last stage of the level is won.
class GameTotalWinState final : public State {
 public:
  Task<> Enter() override;

 private:
  // Marks the level for unloading and saves the progress. Enter calls it once, ahead of the loot
  // and the screens, and resets the progress only after both screens are done.
  void CompleteLevel();

  Inject<ILevelContext> _levelContext;
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<IAnalyticsService> _analyticsService;
  Inject<ILevelResultPanelProvider> _levelResultPanelProvider;
  Inject<ILevelFinishProgressHandler> _levelFinishProgressHandler;
  Inject<EnemyLootDropper> _enemyLootDropper;
  Inject<LobbyPictures> _lobbyPictures;
};

}  // namespace Game
