#pragma once

#include <vector>

#include "Engine/Scene/Template.hpp"
#include "Features/BoosterButton/Attacks/BoosterAttack.hpp"

namespace Game::inline BoosterButton {

// A pale copy of the train sweeps along the road and hits each enemy once. It neither pushes nor stuns.
class GhostTower final : public BoosterAttack {
 public:
  void Build();
  void Run(const SceneObject& train, int blockCount, float attackPower);

 protected:
  void PhysicsStep() override;

 private:
  // A chassis with as many wagons as the train has, and the main block on top.
  struct Look {
    Ref<SceneObject> root, mainBlock;
    std::vector<Ref<SceneObject>> blocks;
  };

  static Look AddLook(SceneObject& parent, int order);
  void ShowHit(const Healthable& enemy) const;

  Ref<SceneObject> moveRoot, waveView;
  Look _moving, _afterimage;
  Look _glow;         // over the moving look of a tall train
  float _height = 0;  // of its roof above the road
  DamagePtr _damageData;
  std::vector<Ref<Healthable>> alreadyDamaged;
};

extern const Template GhostTowerTemplate;

}  // namespace Game::inline BoosterButton
