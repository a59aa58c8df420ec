/*
 * Starts, strengthens and ends what a passenger does, by sending his kind to the modifiers, the
 * abilities, the protection from death or the luck flag. One kind may use several of these, so the
 * checks are separate and not exclusive. Resolve and DeleteBuff mirror each other, while CleanUp
 * ends abilities, modifiers and luck for everybody at once. A mysterious copy takes another way:
 * it boards through the passenger service.
 */
#include "Features/Passengers/Effects/PassengersResolver.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float CopyAppearsAfter = 0.97f;  // seconds, when the smoke is thickest

// The passenger must have his PassengerConfig. UpgradeBuff and DeleteBuff return early without
// one, Resolve relies on its caller.
PassengerConfigData& DataOf(const PassengerRuntimeData& passenger) {
  return *passenger.PassengerConfig->ConfigData;
}

Task<> DisablePassengerForEffect(BlockPassengerView& view) {
  view.DisableView();
  co_await Seconds(CopyAppearsAfter);
  view.EnableView();
}

}  // namespace

// The hero, the shooter and the alchemist are accepted outright. Others need to be special, to
// have a modifier or to have an ability.
bool PassengersResolver::CanResolve(PassengerType type) const {
  switch (type) {
    case PassengerType::mainHero:
    case PassengerType::shooter:
    case PassengerType::alchemist:
      return true;
    default:
      return IsSpecial(type) || PassengerModifiers::Handles(type) || _abilities->HasAbility(type);
  }
}

void PassengersResolver::Resolve(const Passenger& passenger, BlockPassengerView* view) {
  PassengerType type = DataOf(*passenger).passengerType;
  if (PassengerModifiers::Handles(type)) _modifiers->Add(DataOf(*passenger));
  // An ability needs a figure to work from, a modifier doesn't. Without a view only the ability is
  // left out.
  if (_abilities->HasAbility(type) && view)
    _abilities->AddAbility(type, *view, passenger->PassengerConfig->ConfigData);
  if (type == PassengerType::angel) PreventDeath(true);
  if (type == PassengerType::leprechaun) _luckService->SetMaxLuck(true);
}

// Protection and luck are plain switches with no strength, so an upgrade has nothing to change in
// them. The ability is upgraded for the whole kind, but only the given figure pumps.
void PassengersResolver::UpgradeBuff(const Passenger& passenger, BlockPassengerView* view) {
  if (!passenger->PassengerConfig) return;
  PassengerType type = DataOf(*passenger).passengerType;
  if (PassengerModifiers::Handles(type)) _modifiers->Refresh(DataOf(*passenger));
  if (!_abilities->HasAbility(type)) return;
  _abilities->Upgrade(type);
  if (view) PumpAnim::Pump(view->Object(), PumpData::Smooth);
}

void PassengersResolver::DeleteBuff(const Passenger& passenger) {
  if (!passenger->PassengerConfig) return;
  PassengerType type = DataOf(*passenger).passengerType;
  if (PassengerModifiers::Handles(type)) _modifiers->Remove(type);
  if (_abilities->HasAbility(type)) _abilities->RemoveAbility(type, *passenger);
  if (type == PassengerType::angel) PreventDeath(false);
  // Luck lasts while another leprechaun rides: with two on board, the first to leave doesn't end
  // it. The one who leaves must be out of the train's data by now, or he would be found himself.
  if (type == PassengerType::leprechaun)
    _luckService->SetMaxLuck(_towerPersistentDataService->GetFirstPassengerByType(type) != nullptr);
}

void PassengersResolver::PreventDeath(bool isOn) {
  // Without a tower there is no damage component to change, so the call does nothing.
  if (!_towerHolder || !_towerHolder->Tower) return;
  DamageComponent& damage = _towerHolder->Tower->TowerHealthable->DamageComponent();
  if (isOn)
    damage.AddPreventDeathSource(PreventDeathSource::Angel);
  else
    damage.RemovePreventDeathSource(PreventDeathSource::Angel);
}

BlockPassengerView* PassengersResolver::ResolvePassengerCopy(float damageBonusPercent) {
  auto onBoard = _towerPersistentDataService->GetCurrentPassengers(false);
  // Passengers who couldn't be restored have no config to copy, so they are dropped before the
  // draw.
  std::erase_if(onBoard, [](const Passenger& one) { return !one->PassengerConfig; });
  Passenger original = GetRandom(onBoard);
  if (!original) {
    Log::Gameplay::Warn(
        "[PassengerSpecialResolver] Mysterious copy skipped: no passenger in the train to copy.");
    return nullptr;
  }
  // The copy shares the original's config and look, and gets the damage bonus on top. It can be
  // null, for example when the train is full.
  BlockPassengerView* copy = _passengerService->CreateNewPassenger(
      original->PassengerConfig, false, damageBonusPercent, original->passengerLook);
  if (copy) PlayCopyEffect(*copy);
  return copy;
}

void PassengersResolver::PlayCopyEffect(BlockPassengerView& copy) {
  // This isn't awaited: the smoke starts while the figure is hidden, and the figure comes back
  // behind it.
  Run(DisablePassengerForEffect(copy), "a copy's appearance");
  _effectsService->PlayAt(EffectName::MysteriousPassenger, copy.Object().Position(),
                          OrderInLayerConstants::TowerEffect);
}

void PassengersResolver::ResolveForNewWeapon(BlockWeapon& weapon) { _modifiers->AddTo(weapon); }

void PassengersResolver::CleanUp() {
  _abilityService->CleanUp();
  _modifiers->RemoveAll();
  _luckService->SetMaxLuck(false);
}

}  // namespace Game::inline Passengers
