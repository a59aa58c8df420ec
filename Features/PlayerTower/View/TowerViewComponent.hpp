#pragma once
#include "Engine/Animation/Animator.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/View/Wheel.hpp"

namespace Game::inline PlayerTower {

class TowerEffectsComponent;
class TowerShadowComponent;

// The body of the train: how it rolls and leans.
class TowerViewComponent final : public Component {
 public:
  // ---- set by the template
  Ref<SortingGroup> Wheels, Chassis;
  std::vector<Ref<Wheel>> wheels;
  Ref<ParticleSystem> dust;  // behind them
  Ref<class TowerEffectsComponent> TowerEffectsComponent;
  Ref<class Animator> Animator;
  Ref<TowerShadowComponent> _towerShadowComponent;
  Ref<SceneObject> towerRoot;      // what leans
  Ref<SortingGroup> sortingGroup;  // around the whole train; off, so that its parts lie among all others

  // In the colour that shadows have at this place.
  void CastShadow(const Color& color);
  // Leaves nothing but the blocks.
  void Disable();
  // Draws the train as one thing, at this order.
  void SortingGroupState(bool state, int order);

  // The way that the train has made in this frame, in units: wheels turn by it.
  void SetAnimatorSpeed(float value);
  // Leans back when it sets off, and settles when it stops.
  void SetStartState(bool isStart);
  void DoInertion(bool isStart);

 private:
  InjectIfBound<ITowerPersistentDataService> _towerPersistentDataService;
};

}  // namespace Game::inline PlayerTower
