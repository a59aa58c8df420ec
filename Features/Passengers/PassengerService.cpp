/*
 * Seats passengers on the tower and takes them off, working with the persistent data that holds
 * the slots, the views, and the resolver that holds the buffs. A new passenger gets runtime data,
 * then a slot, then a view. One who is already in the data only has a missing config or look
 * filled in before his view is made. Both ways meet in CreatePassengerView.
 */
#include "Features/Passengers/PassengerService.hpp"

#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Passengers {
namespace {

using Entry = IPassengerService::Entry;

// Passengers share the entry of the catalogue, unless one has a bonus of his own.
Entry CreateRuntimeConfig(const Entry& source, float mysteriousDamageBonusPercent) {
  // With 0 the passenger shares the catalogue's entry. With 10 the bonus goes into a clone, so the
  // next passenger made from the same entry doesn't get it.
  if (mysteriousDamageBonusPercent <= 0) return source;
  auto own = std::make_shared<PassengerConfig>(*source);
  own->ConfigData = source->ConfigData->Clone();
  own->ConfigData->AddMysteriousDamageBonusPercent(mysteriousDamageBonusPercent);
  return own;
}

}  // namespace

BlockPassengerView* PassengerService::CreateNewPassenger(const Entry& config, bool toLastBlock,
                                                         float mysteriousDamageBonusPercent,
                                                         const std::optional<HeroLook>& look) {
  PassengerType type = config->ConfigData->passengerType;
  // This type gets no runtime data or slot here. The event carries his own config, and the view
  // comes from the resolver, which is given his power.
  if (type == PassengerType::mysterious) {
    OnNewPassengerCreated(*config);
    return _passengerResolver->ResolvePassengerCopy(config->ConfigData->Power());
  }
  // Tested before anything is attached, so a refused passenger leaves no trace in the tower's
  // data.
  if (!_passengerResolver->CanResolve(type)) {
    Log::Gameplay::Error("Nobody knows what passenger '{0}' does, so he stays behind", type);
    return nullptr;
  }

  auto passenger = std::make_shared<PassengerRuntimeData>();
  passenger->PassengerConfig = CreateRuntimeConfig(config, mysteriousDamageBonusPercent);
  const PassengerConfigData& data = *passenger->PassengerConfig->ConfigData;
  passenger->passengerConfigId = config->Id;
  passenger->passengerType = type;
  // Kept with the passenger, because CreateExistingPassenger makes his config anew from the
  // catalogue's entry and this number.
  passenger->mysteriousDamageBonusPercent = data.MysteriousDamageBonusPercent();
  if (UsesHeroSkinLook(&data))
    passenger->passengerLook = look ? *look : _heroSkinService->RollRandomNpcLook();

  SlotAddress address = _towerPersistentDataService->AttachNew(passenger, toLastBlock);
  // A default address means that he got no slot, so there is neither a view nor an event.
  if (address == SlotAddress()) return nullptr;
  BlockPassengerView& view = CreatePassengerView(passenger, address);
  PumpAnim::Pump(view.Object(), PumpData::Smooth);
  OnNewPassengerCreated(*passenger->PassengerConfig);
  return &view;
}

BlockPassengerView* PassengerService::CreateExistingPassenger(Passenger passenger) {
  if (!passenger->PassengerConfig) {
    Entry entry = FindEntry(*passenger);
    if (!entry || !_passengerResolver->CanResolve(entry->ConfigData->passengerType)) {
      Log::Gameplay::Warn("Cannot restore passenger: no config for type '{0}' (legacy save?). Skipping.",
                          passenger->passengerType);
      return nullptr;
    }
    // Uses the saved bonus, so a passenger with one gets a config of his own again.
    passenger->PassengerConfig = CreateRuntimeConfig(entry, passenger->mysteriousDamageBonusPercent);
  }
  // The rolled look stays in the runtime data, so he keeps it when his view is made another time.
  if (!passenger->passengerLook && UsesHeroSkinLook(passenger->PassengerConfig->ConfigData.get()))
    passenger->passengerLook = _heroSkinService->RollRandomNpcLook();
  return &CreatePassengerView(passenger, _towerPersistentDataService->GetExistingSlotAddress(*passenger));
}

Entry PassengerService::FindEntry(const PassengerRuntimeData& passenger) const {
  // The id goes first, since a type leads only to the first entry that has it. The type helps when
  // there is no id or the catalogue doesn't know it.
  Entry byId =
      passenger.passengerConfigId ? _passengerHolder->GetById(*passenger.passengerConfigId) : nullptr;
  return byId ? byId : _passengerHolder->GetByType(passenger.passengerType);
}

BlockPassengerView& PassengerService::CreatePassengerView(const Passenger& passenger, SlotAddress address) {
  BlockPassengerView& view = _viewFactory->SpawnBlockPassenger(passenger);
  // He is seated before the resolver gets his view.
  _towerViewService->AttachToTower(address, view, passenger);
  if (_levelInfoPanelController) _levelInfoPanelController->RefreshAttackInfo(true);
  _passengerResolver->Resolve(passenger, &view);
  if (_abilityInfoService) _abilityInfoService->RefreshView(true);
  return view;
}

void PassengerService::DestroyPassenger(const PassengerConfig& config) {
  if (auto passenger = _towerPersistentDataService->GetPassenger(*config.ConfigData))
    DestroyPassenger(passenger);
}

void PassengerService::DestroyPassenger(const Passenger& passenger) {
  _towerPersistentDataService->ClearSlot(*passenger);
  _towerViewService->DetachFromTower(_towerPersistentDataService->GetExistingSlotAddress(*passenger));
  _passengerResolver->DeleteBuff(passenger);
}

// Leaves the view alone, so the caller has to deal with what still stands on the tower.
void PassengerService::DestroyOnlyPassengerData(const Passenger& passenger) {
  _towerPersistentDataService->ClearSlot(*passenger);
  _passengerResolver->DeleteBuff(passenger);
}

void PassengerService::UpgradePassengers(PassengerType type) {
  for (const Passenger& passenger : _towerPersistentDataService->GetAllPassengerByType(type)) {
    SlotAddress address = _towerPersistentDataService->GetExistingSlotAddress(*passenger);
    // A slot of another kind, or none, gives a null view; the buff is upgraded all the same.
    auto* seat = dynamic_cast<PassengerBlockSlotView*>(_towerViewService->GetSlot(address));
    _passengerResolver->UpgradeBuff(passenger, seat ? seat->CurrentPassengerView.Get() : nullptr);
  }
}

}  // namespace Game::inline Passengers
