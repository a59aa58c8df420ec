#pragma once
#include "Scripts/GeneralServices/UpdateRunner/IUpdateRunnerService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Battle {

class BaseEnemyStageController;

// Keeps the drawing order of everything on the road, as long as there is a level.
class SortingOrdersObserver final : public IUpdatableState, public IInitializable {
 public:
  void Initialize() override { _updateRunnerService->Subscribe(*this); }
  void Update() override;
  // The running battle, if there is one.
  void SetEnemiesController(BaseEnemyStageController* stage);

 private:
  Inject<IUpdateRunnerService> _updateRunnerService;
  Inject<ITowerHolder> _towerHolder;
  Inject<ILevelContext> _levelContext;
  Ref<BaseEnemyStageController> _stage;
};

}  // namespace Game::inline Battle
