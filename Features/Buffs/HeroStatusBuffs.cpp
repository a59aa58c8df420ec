/*
 * Rolls a chance for a living enemy and has a service freeze or poison it. Each service is
 * injected only if bound; without it the buff does nothing.
 */
#include "Features/Buffs/HeroStatusBuffs.hpp"

#include "Features/Buffs/BuffInstance.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Buffs {
namespace {

constexpr float FreezeLength = 1.5f;  // seconds

}  // namespace

void HeroFreezeToEnemyBuff::ApplyBuff(Healthable& enemy) {
  // The roll comes last, so none is spent on the dead.
  if (enemy.IsAlive() && _stunWithEffectService && RollPercent(_data->Value()))
    _stunWithEffectService->Activate(enemy, FreezeLength, StunEffectData::Ice());
}

void HeroPoisonToEnemyBuff::ApplyBuff(Healthable& enemy) {
  if (enemy.IsAlive() && _poisonService && RollPercent(_data->Value(0)))
    _poisonService->Activate(enemy, {PoisonSource::HeroPoison, _data->Value(1), _data->Value(2)});
}

}  // namespace Game::inline Buffs
