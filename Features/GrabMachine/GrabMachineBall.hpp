#pragma once
#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Template.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline GrabMachine {

// A ball in the machine: a prize in its capsule, or trash.
class GrabMachineBall final : public Component {
 public:
  static constexpr float Radius = 0.6f;

  // Dresses the ball. Without a reward it is trash.
  void SetReward(RewardData reward);
  const RewardData& Reward() const { return _reward; }
  bool IsTrash() const { return _reward.IsEmpty(); }

  // In the claw it moves with its parent and touches nothing.
  void SetHeld(bool held);

 private:
  RewardData _reward;
};

extern const Template GrabMachineBallTemplate;

}  // namespace Game::inline GrabMachine
