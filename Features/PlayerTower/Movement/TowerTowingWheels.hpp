#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline PlayerTower {

class TowerViewComponent;

// Lets the wheels spin in smoke while raiders hold the train.
class TowerTowingWheels final : public Component {
 public:
  // ---- set by the template
  Ref<TowerViewComponent> _viewComponent;
  Ref<SceneObject> _smokeTarget;

  bool IsTowingWheels = false;

  // Looks every frame, until it is cancelled.
  Task<> CheckEnemyHitInTower(CancelToken token);
  bool CanCrushEnemy() const;  // not while the train is fast

 private:
  bool IsHeldByEnemy();

  InjectIfBound<ITowerHolder> _towerHolder;
  Inject<IEffectsService> _effectsService;
  std::vector<Collider*> _contactResults;
};

}  // namespace Game::inline PlayerTower
