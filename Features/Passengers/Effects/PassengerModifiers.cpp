/*
 * Turns the power of passengers into modifiers on the train's health, defence, critical chance and
 * coin profit. Add, Refresh and Remove keep the modifiers in lists by kind, and Apply puts each
 * one on its target or takes it off. The lists are kept even when there is no train to change, and
 * AddTo uses them for guns that come later.
 */
#include "Features/Passengers/Effects/PassengerModifiers.hpp"

#include "Features/PlayerCharacteristic/Modifiers.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline Passengers {
namespace {

void Change(Stat& stat, const std::shared_ptr<IModifier>& modifier, bool isDelete) {
  if (isDelete)
    stat.RemoveModifier(*modifier);
  else
    stat.AddModifier(modifier);
}

}  // namespace

bool PassengerModifiers::Handles(PassengerType type) {
  return type == PassengerType::gunsmith || type == PassengerType::medic || type == PassengerType::armored ||
         type == PassengerType::aviator;
}

// A medic or an armored passenger with power 10 gives 10 percent, a gunsmith or an aviator adds 10
// as a plain value.
void PassengerModifiers::Add(const PassengerConfigData& passenger) {
  PassengerType type = passenger.passengerType;
  bool isPercent = type == PassengerType::medic || type == PassengerType::armored;
  Modifier modifier = isPercent ? Modifier(std::make_shared<PercentModifier>(passenger.Power()))
                                : std::make_shared<AddValueModifier>(passenger.Power());
  _modifiers[type].push_back(modifier);
  Apply(type, modifier, false);
}

void PassengerModifiers::Refresh(const PassengerConfigData& passenger) {
  PassengerType type = passenger.passengerType;
  // Each modifier is taken off with its old value and put back with the new one, so the targets
  // never hold it while it changes. With two medics on board both get the new power.
  for (const Modifier& modifier : _modifiers[type]) {
    Apply(type, modifier, true);
    modifier->SetValue(passenger.Power());
    Apply(type, modifier, false);
  }
}

void PassengerModifiers::Remove(PassengerType type) {
  auto& modifiers = _modifiers[type];
  // A kind without modifiers is left alone, so a surplus call does no harm.
  if (modifiers.empty()) return;
  Modifier oldest = modifiers.front();
  modifiers.erase(modifiers.begin());
  Apply(type, oldest, true);
}

void PassengerModifiers::RemoveAll() {
  // The lists are emptied before the modifiers come off, so a second call finds nothing to remove.
  auto all = std::exchange(_modifiers, {});
  for (auto& [type, modifiers] : all)
    for (const Modifier& modifier : modifiers) Apply(type, modifier, true);
}

void PassengerModifiers::AddTo(Weapon& weapon) {
  for (const Modifier& modifier : _modifiers[PassengerType::gunsmith])
    weapon.Stats.CritChance.AddModifier(modifier);
}

void PassengerModifiers::Apply(PassengerType type, const Modifier& modifier, bool isDelete) {
  // Coins don't depend on the tower, so this comes before the check for one.
  if (type == PassengerType::aviator) {
    if (_inLevelCurrencyService) Change(_inLevelCurrencyService->CoinsProfitPercent, modifier, isDelete);
    return;
  }
  Tower* tower = _towerHolder ? _towerHolder->Tower.Get() : nullptr;
  if (!tower) return;
  if (type == PassengerType::medic) _towerHealthService->AddMaxHpModifier(modifier, isDelete);
  if (type == PassengerType::armored) _towerHealthService->AddDefModifier(modifier, isDelete);
  // The panel is refreshed after the health service has changed, so that it can show the new
  // numbers.
  if (_levelInfoPanelController) {
    if (type == PassengerType::medic) _levelInfoPanelController->RefreshHealthInfo();
    if (type == PassengerType::armored) _levelInfoPanelController->RefreshDefInfo(true);
  }
  if (type == PassengerType::gunsmith)
    for (const Ref<Weapon>& weapon : tower->AllWeapons())
      if (weapon) Change(weapon->Stats.CritChance, modifier, isDelete);
}

}  // namespace Game::inline Passengers
