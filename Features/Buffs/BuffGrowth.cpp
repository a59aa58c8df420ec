/*
 * Records percent gains in the saved buff progress and gives them to the running train one by one.
 * The Grow methods save first and then change the live figures, while the AddToNew methods replay
 * the saved lists on a weapon or train that has none of them yet.
 */
#include "Features/Buffs/BuffGrowth.hpp"

#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Buffs {
namespace {

void Append(std::vector<float>& to, const std::vector<float>& percents) {
  to.insert(to.end(), percents.begin(), percents.end());
}

}  // namespace

void BuffGrowth::GrowAll(const std::vector<float>& percents) {
  if (percents.empty()) return;
  Append(_buffsProgress->Model().defHpDmgAccrued, percents);
  _buffsProgress->SaveData();
  // Each percent goes in as a step of its own and not as one sum, just as the replay does it.
  for (float percent : percents) {
    Raise(percent);
    for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
      if (weapon) weapon->Stats.AttackPower.AddModifier<PercentModifier>(percent);
  }
  _levelInfoPanelController->RefreshDefInfo(true);
  _levelInfoPanelController->RefreshAttackInfo(true);
}

void BuffGrowth::GrowHealth(const std::vector<float>& percents) {
  if (percents.empty()) return;
  Append(_buffsProgress->Model().maxHpHeartAccrued, percents);
  _buffsProgress->SaveData();
  for (float percent : percents) _towerHealthService->AddMaxHpPercentKeepRatio(percent);
}

void BuffGrowth::Raise(float percent) const {
  _towerHealthService->AddDefPercent(percent);
  _towerHealthService->AddMaxHpPercentKeepRatio(percent);
}

void BuffGrowth::AddToNewWeapon(Weapon& weapon) const {
  for (float percent : Damage()) weapon.Stats.AttackPower.AddModifier<PercentModifier>(percent);
}

// Adds to what is there and replaces nothing, so a second call on the same train would count every
// gain twice.
void BuffGrowth::AddToNewTrain() const {
  for (float percent : Damage()) Raise(percent);
  for (float percent : _buffsProgress->Model().maxHpHeartAccrued)
    _towerHealthService->AddMaxHpPercentKeepRatio(percent);
}

}  // namespace Game::inline Buffs
