/*
 * Raises the attack power of the train's weapons for some seconds. ExecuteMult steps the
 * multiplier up, swaps the modifier on the weapons and restarts the countdown, which ends in
 * ResetMult.
 */
#include "Features/Cards/AttackMult/AttackMultService.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Cards/AttackMult/MultPanel.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Cards {
namespace {

constexpr float HoldSeconds = 4;

}  // namespace

Task<> AttackMultService::ShowMultEffect() {
  auto* view = _viewService->GetView<MultPanel>(ViewName::MultPanel);
  view->Show();
  view->ShowMultEffect(2);
  _shakeCameraService->TapAim();
  co_return;
}

void AttackMultService::ExecuteMult() {
  // It starts from 1, so the first drop gives 2 and another within the time gives 3.
  ++_multNow;
  _levelInfoPanelController->SetDmgMultEffectState(true, _multNow);
  Run(ShowMultEffect(), "The banner of a multiplier");
  ReplaceModifier(std::make_shared<AttackMultByAimModifier>(float(_multNow)));
  // The running countdown is dropped, so the 4 seconds count from the latest drop.
  _hold.End();
  _hold = Hold();
}

Task<> AttackMultService::Hold() {
  co_await Seconds(HoldSeconds);
  ResetMult();
}

void AttackMultService::ResetMult() {
  _hold.End();
  _multNow = 1;
  ReplaceModifier(nullptr);
  if (_levelInfoPanelController) _levelInfoPanelController->SetDmgMultEffectState(false, -1);
}

void AttackMultService::ReplaceModifier(std::shared_ptr<AttackMultByAimModifier> modifier) {
  // After the swap, modifier is the old one. It leaves each weapon before the new one comes, so 3
  // replaces 2 and they don't make 6.
  std::swap(_currentModifier, modifier);
  if (_towerHolder && _towerHolder->Tower)
    for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons()) {
      if (modifier) weapon->Stats.AttackPower.RemoveModifier(*modifier);
      if (_currentModifier) weapon->Stats.AttackPower.AddModifier(_currentModifier);
    }
  if (_levelInfoPanelController) _levelInfoPanelController->RefreshAttackInfo(true);
}

}  // namespace Game::inline Cards
