/*
 * Refreshes the drawing order of the tower's blocks and the stage, then clamps the level's
 * shadows.
 */
#include "Features/Battle/SortingOrdersObserver.hpp"

#include "Features/Battle/BaseEnemyStageController.hpp"
#include "Features/Levels/Objects/ShadowsPool.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Battle {

void SortingOrdersObserver::SetEnemiesController(BaseEnemyStageController* stage) { _stage = stage; }

// Tower, battle and level are checked separately, since each can be missing without the others.
void SortingOrdersObserver::Update() {
  if (_towerHolder->Tower) _towerHolder->Tower->Blocks->RefreshSortingOrder();
  if (_stage) _stage->SetSortingOrder();
  if (_levelContext->CurrentLevel) _levelContext->CurrentLevel->shadowsPool->Clamp();
}

}  // namespace Game::inline Battle
