#pragma once
#include <memory>

#include "Features/Infrastructure/FrameTimers.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IFixedUpdatableState.hpp"
#include "Scripts/GeneralServices/UpdateRunner/IUpdatableState.hpp"

namespace Game::inline Battle {

class BaseEnemyStageController;

// Lets the raiders of a battle strike, every third 0.016 s.
class EnemyAttackObserver final : public IUpdatableState, public Living {
 public:
  void Initialize(BaseEnemyStageController& stage);
  void Update() override;
  void Stop() { _attack.reset(); }

 private:
  std::shared_ptr<InvokeActionByFrame> _attack;  // the train may fall in the middle of it
};

// Lets them move in each physics step.
class EnemyMoveFixedUpdate final : public IFixedUpdatableState, public Living {
 public:
  explicit EnemyMoveFixedUpdate(BaseEnemyStageController& stage) : _stage(stage) {}
  void FixedUpdate() override;

 private:
  BaseEnemyStageController& _stage;
};

// Lets a damage number jump out of each of them from time to time.
class DamageNumbersObserver final : public IUpdatableState, public Living {
 public:
  explicit DamageNumbersObserver(BaseEnemyStageController& stage) : _stage(stage) {}
  void Update() override;

 private:
  BaseEnemyStageController& _stage;
};

}  // namespace Game::inline Battle
