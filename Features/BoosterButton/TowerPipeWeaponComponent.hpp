#pragma once

#include "Engine/Tween/Tween.hpp"
#include "Features/BoosterButton/BoosterBalanceConfig.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline BoosterButton {

class TowerPipeWeapon;

// The pipe on the main block, out of which drones and the jar of plasma come.
class TowerPipeWeaponComponent final : public Component {
 public:
  static constexpr float DefaultExplodeRadius = 1.5f;
  static constexpr int DefaultDroneCount = 5;

  // On the figure of the main block. Its object stands at the muzzle.
  static TowerPipeWeaponComponent& AddTo(SceneObject& mainBlockFigure);

  // Radius and count that aren't valid give way to both defaults.
  void StartDroneSwarm(DronesBoosterParams params);
  // The pipe runs out, and goes back in when nothing has left it for a while.
  void RunOut();
  void Kick();

 private:
  TowerPipeWeapon& PipeWeapon();  // made at its first use

  Inject<IAttackPoolService> _attackPoolService;
  InGame<ITowerHolder> _towerHolder;
  Ref<TowerPipeWeapon> _weapon;
  Ref<SceneObject> _pipe, _tube;
  Ref<SceneObject> _restingLid;  // the block's own, hidden while the pipe is out
  Tween _moving, _retracting;
};

}  // namespace Game::inline BoosterButton
