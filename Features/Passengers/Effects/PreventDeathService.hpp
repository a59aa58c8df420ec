/*
 * Declares the single entry for a prevented death and the steps behind it, which run in one call
 * and keep no state between calls.
 */
#pragma once
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/Health/TowerHealthService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Modules/Kinds/PreventDeathSource.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Passengers {

// What happens when somebody on board has stopped a deadly hit: an angel gives the train health, and leaves
// for good.
class PreventDeathService {
 public:
  // Throws std::out_of_range for a source other than Angel.
  void Resolve(PreventDeathSource source);

 private:
  using Passenger = std::shared_ptr<PassengerRuntimeData>;

  // Heals before it removes the angel, because the amount may come from his config.
  void HandleAngelRevive();
  // Accepts a null angel and one without a config.
  float ResolveAngelReviveHpPercent(const Passenger& angel) const;
  // Needs a real passenger: the address is looked up from him.
  void HandleAngel(const Passenger& angel);

  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<ITowerViewService> _towerViewService;
  // The tower must exist when Resolve is called, as it is used without a check.
  Inject<ITowerHolder> _towerHolder;
  Inject<TowerHealthService> _towerHealthService;
  Inject<IPassengerService> _passengerService;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengersAbilityInfoService> _abilityInfoService;
  Inject<LevelNotificationPanelController> _levelNotificationPanelController;
};

}  // namespace Game::inline Passengers
