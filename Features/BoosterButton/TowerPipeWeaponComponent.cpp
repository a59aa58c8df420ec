/*
 * Builds the pipe on the tower's main block and moves its tube out and in as drones leave it. A
 * launch runs the tube out, takes a swarm from the pool, places it at the muzzle and hands it a
 * callback that kicks the tube. RunOut and Kick share two tweens on the same tube, one outwards
 * and a delayed one back.
 */
#include "Features/BoosterButton/TowerPipeWeaponComponent.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Features/BoosterButton/Attacks/DroneSwarm.hpp"
#include "Features/BoosterButton/TowerPipeWeapon.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline BoosterButton {

namespace {

constexpr Vec2 PipeFoot{-1.25f, 1.25f};                               // on the main block
// TubeKicked lies between the other two, so a kick dips the tube without hiding it.
constexpr float TubeOut = 0.817f, TubeIn = 0.3f, TubeKicked = 0.62f;  // above the foot
constexpr float MuzzleAboveTube = 0.667f;
constexpr float PipeRestSeconds = 0.6f;
constexpr int PipeOrder = 10;  // before all parts of the block

}  // namespace

TowerPipeWeaponComponent& TowerPipeWeaponComponent::AddTo(SceneObject& mainBlockFigure) {
  auto& pipe = mainBlockFigure.AddChild("pipe").Add<TowerPipeWeaponComponent>();
  // The object sits at the muzzle, 0.817 + 0.667 = 1.484 above the foot. The figure is later
  // shifted down by the same amount, which puts its foot back on PipeFoot.
  pipe.Object().SetLocalPosition(PipeFoot + Vec2{0, TubeOut + MuzzleAboveTube});
  pipe._restingLid = PartOf(mainBlockFigure, "lid");
  pipe._pipe = AddFigure(pipe.Object(), "booster-pipe");
  pipe._pipe->SetLocalPosition({0, -TubeOut - MuzzleAboveTube});
  pipe._pipe->Add<SortingGroup>(PipeOrder);
  pipe._pipe->SetActive(false);
  pipe._tube = PartOf(*pipe._pipe, "tube");
  pipe._tube->SetLocalPosition({0, TubeIn});
  return pipe;
}

TowerPipeWeapon& TowerPipeWeaponComponent::PipeWeapon() {
  if (_weapon) return *_weapon;
  static const Template made{"pipeWeapon", [](SceneObject& root) {
                               auto& weapon = root.Add<TowerPipeWeapon>();
                               weapon.Stats.CritDamageScale = Stat(0);
                               weapon.Stats.Radius = Stat(2);
                               weapon.View = root.Add<WeaponView>();
                               weapon.View->attackSourcePoint = root;
                             }};
  // Made as a child of the muzzle object, so the attack source point moves with the pipe.
  _weapon = Instantiate<TowerPipeWeapon>(made, {.Parent = &Object()});
  _weapon->TowerTransform = _towerHolder->Tower->Object();
  _weapon->Prepare();
  return *_weapon;
}

void TowerPipeWeaponComponent::StartDroneSwarm(DronesBoosterParams params) {
  // The damage is kept even when the radius and count are replaced.
  if (!params.IsValid()) params = {params.Damage, DefaultExplodeRadius, DefaultDroneCount};
  Tower& tower = *_towerHolder->Tower;
  RunOut();
  auto& swarm = _attackPoolService->Get<DroneSwarm>(AttackType::DroneSwarm);
  swarm.Object().SetPosition(PipeWeapon().View->attackSourcePoint->Position());
  // The callback may come after the pipe is gone, so it holds a Ref and checks it before the kick.
  swarm.Launch(tower.Object(), int(tower.Blocks->List.size()), params, [pipe = Ref(*this)] {
    if (pipe) pipe->Kick();
  });
}

void TowerPipeWeaponComponent::RunOut() {
  _pipe->SetActive(true);
  _restingLid->SetActive(false);
  _moving.Kill();
  _moving = TweenMoveLocalY(*_tube, TubeOut, 0.1f).Ease(Ease::OutBack);
  // Each call drops the pending return and starts the wait anew, so drones in quick succession
  // keep the pipe out. It hides about 0.6 + 0.15 = 0.75 seconds after the last call.
  _retracting.Kill();
  _retracting =
      TweenMoveLocalY(*_tube, TubeIn, 0.15f).Delay(PipeRestSeconds).Ease(Ease::InBack).OnDone([this] {
        _pipe->SetActive(false);
        _restingLid->SetActive(true);
      });
}

void TowerPipeWeaponComponent::Kick() {
  _tube->SetLocalPosition({0, TubeKicked});
  RunOut();
}

}  // namespace Game::inline BoosterButton
