/*
 * Repeats a battle ability: a start launches one loop, which waits a random first time, begins a
 * use and then waits out the cooldown, over and over until the stop. CleanUp cancels the token,
 * after which starts no longer do anything.
 */
#include "Features/Passengers/Abilities/PassengerAbility.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float LongestFirstWait = 0.5f;    // part of the cooldown
constexpr float ShortestFirstWait = 0.03f;  // seconds

}  // namespace

void BaseFightStageAbility::OnAttackFlowStart() {
  if (_cts.IsCancelled()) return;  // cleaned up
  _loop.End();
  _loop = UpdateCooldown();
  StartRoutine(_loop, "waiting for an ability");
}

void BaseFightStageAbility::OnAttackFlowStop() {
  _loop.End();
  if (!_cts.IsCancelled()) Reset();
}

void BaseFightStageAbility::CleanUp() {
  StopRoutines();
  _cts.Cancel();
}

float BaseFightStageAbility::HitValue() const {
  const float own = PlusPercent(Data().Power() * Data().CurrentAbilityDamageFactor(),
                                Data().MysteriousDamageBonusPercent());
  return PlusPercent(own, _outcomeDamageBonusHolder->AdditionalPercent());
}

Task<> BaseFightStageAbility::UpdateCooldown() {
  // With a cooldown of 10 this falls between 0 and 5 seconds. A negative cooldown gives no
  // positive wait, so its single use comes at once.
  float firstWait = Cooldown() * LongestFirstWait * GetRandom(0.0f, 1.0f);
  if (firstWait > ShortestFirstWait) co_await Seconds(firstWait);
  for (;;) {
    // Not awaited, so the cooldown counts from the beginning of a use.
    StartRoutine(InvokeAbility(_cts.Token()), "an ability");
    float cooldown = Cooldown();
    if (cooldown < 0) co_return;
    co_await Seconds(cooldown);
  }
}

}  // namespace Game::inline Passengers
