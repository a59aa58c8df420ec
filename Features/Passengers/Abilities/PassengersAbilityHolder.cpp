/*
 * Builds the ability that belongs to a passenger's kind on his figure and keeps it listed until he
 * leaves or the run ends. Whatever ends an ability takes it off the list before calling its
 * CleanUp.
 */
#include "Features/Passengers/Abilities/PassengersAbilityHolder.hpp"

#include "Features/Passengers/Abilities/DroneAbility.hpp"
#include "Features/Passengers/Abilities/SupportAbilities.hpp"
#include "Features/Passengers/Abilities/VolleyAbilities.hpp"

namespace Game::inline Passengers {

PassengersAbilityHolder::PassengersAbilityHolder() {
  Register<MolotovAbility>(PassengerType::barman);
  Register<ThorAbility>(PassengerType::thor);
  Register<BigMeteorAbility>(PassengerType::wizard);
  Register<NinjaAbility>(PassengerType::ninja);
  Register<GeyserAbility>(PassengerType::diver);
  Register<DroneAbility>(PassengerType::dronePilot);
  Register<GorgonAbility>(PassengerType::gorgon);
  Register<HealAbility>(PassengerType::repairman);
  Register<VampireAbility>(PassengerType::vampire);
  Register<BossDamageIgnoreAbility>(PassengerType::cowboy);
  Register<DamageAfterThresholdAbility>(PassengerType::defender);
}

void PassengersAbilityHolder::AddAbility(PassengerType type, BlockPassengerView& view,
                                         std::shared_ptr<PassengerConfigData> data) {
  // The kind must be registered, which HasAbility tells, since the maker found is called directly.
  PassengerAbility& ability = (*_makers.Find(type))(view.Object());
  ability.Initialize(view, std::move(data));
  _abilities.push_back({type, ability});
}

void PassengersAbilityHolder::RemoveAbility(PassengerType type, const PassengerRuntimeData& passenger) {
  auto removed = _abilities.end();
  for (auto entry = _abilities.begin(); entry != _abilities.end(); ++entry) {
    if (entry->type != type) continue;
    // Each entry of the kind replaces the one before as candidate, and the passenger's own ends
    // the search. If two are listed and neither matches, the second goes.
    removed = entry;
    BlockPassengerView* view = entry->ability ? entry->ability->PassengerView() : nullptr;
    if (view && view->PassengerRuntimeData.get() == &passenger) break;
  }
  if (removed == _abilities.end()) return;
  // Copied because erasing destroys the entry it comes from.
  Ref<PassengerAbility> ability = removed->ability;
  _abilities.erase(removed);
  if (!ability) return;
  ability->CleanUp();
  ability->Remove();
}

void PassengersAbilityHolder::Upgrade(PassengerType type) {
  // Goes over a copy, so an upgrade may change the list.
  for (const Entry& entry : std::vector(_abilities))
    if (entry.type == type && entry.ability) entry.ability->Upgrade();
}

void PassengersAbilityHolder::CleanUp() {
  // Emptied before the first call, so a second CleanUp finds nothing to do.
  for (const Entry& entry : std::exchange(_abilities, {}))
    if (entry.ability) entry.ability->CleanUp();
}

}  // namespace Game::inline Passengers
