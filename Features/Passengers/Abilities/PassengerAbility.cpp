#include "Features/Passengers/Abilities/PassengerAbility.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float LongestFirstWait = 0.5f;    // part of the cooldown
constexpr float ShortestFirstWait = 0.03f;  // seconds

}  // namespace

void BaseFightStageAbility::OnAttackFlowStart() {
  StopRoutines();
  if (!_isCleanedUp) StartRoutine(UpdateCooldown(), "waiting for an ability");
}

void BaseFightStageAbility::CleanUp() {
  StopRoutines();
  _isCleanedUp = true;
}

Task<> BaseFightStageAbility::UpdateCooldown() {
  float firstWait = Cooldown() * LongestFirstWait * World::Current().LooksDice().Number(0, 1);
  if (firstWait > ShortestFirstWait) co_await Seconds(firstWait);
  for (;;) {
    StartRoutine(InvokeAbility(), "an ability");
    float cooldown = Cooldown();
    if (cooldown < 0) co_return;
    co_await Seconds(cooldown);
  }
}

}  // namespace Game::inline Passengers
