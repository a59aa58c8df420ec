/*
 * Carries out an angel's rescue: the train gets health back, the player is told, and the angel
 * leaves his seat and flies off. The angel is looked up once at the start, since his config gives
 * the health and his seat gives the figure. If none is found, the train is still revived.
 */
#include "Features/Passengers/Effects/PreventDeathService.hpp"

#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerEffectsComponent.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline Passengers {

// Angel is the only source handled here, any other throws.
void PreventDeathService::Resolve(PreventDeathSource source) {
  if (source != PreventDeathSource::Angel) throw std::out_of_range("source");
  HandleAngelRevive();
}

void PreventDeathService::HandleAngelRevive() {
  Passenger angel = _towerPersistentDataService->GetFirstPassengerByType(PassengerType::angel);
  _towerHolder->Tower->View->TowerEffectsComponent->PlayReviveEffect();
  _towerHealthService->SetHealthPercent(ResolveAngelReviveHpPercent(angel));
  _levelNotificationPanelController->ShowSavedByAngel();
  _abilityInfoService->RemoveAbilityView(PassengerType::angel);
  if (angel) HandleAngel(angel);
}

// His own config comes first, then the catalogue's angel. If neither gives angel data, the train
// gets 100 percent.
float PreventDeathService::ResolveAngelReviveHpPercent(const Passenger& angel) const {
  auto entry = angel && angel->PassengerConfig ? angel->PassengerConfig
                                               : _passengerHolder->GetSpecial(PassengerType::angel);
  auto* data = entry ? dynamic_cast<AngelPassengerConfigData*>(entry->ConfigData.get()) : nullptr;
  return data ? data->ReviveHpPercent() : 100;
}

// He protects nobody any more, whatever his figure can do.
void PreventDeathService::HandleAngel(const Passenger& angel) {
  // The seat is found while his data still exists. Exchange empties the seat's reference, so the
  // figure no longer belongs to it when the data goes.
  SlotAddress address = _towerPersistentDataService->GetExistingSlotAddress(*angel);
  auto* seat = dynamic_cast<PassengerBlockSlotView*>(_towerViewService->GetSlot(address));
  Ref<BlockPassengerView> view =
      seat ? std::exchange(seat->CurrentPassengerView, {}) : Ref<BlockPassengerView>();
  _passengerService->DestroyOnlyPassengerData(angel);
  if (!view) return;
  // Only an angel's view can fly away. Another figure is destroyed at once, so that it doesn't
  // stay behind without a passenger.
  if (auto* flying = dynamic_cast<AngelPassengerView*>(view.Get())) {
    flying->SortingGroup->SetOrder(OrderInLayerConstants::AngelInFlight);
    flying->Fly();
  } else {
    Log::Gameplay::Error("Angel passenger view is null");
    view->Object().Destroy();
  }
}

}  // namespace Game::inline Passengers
