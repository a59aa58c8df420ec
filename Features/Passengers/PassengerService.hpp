/*
 * Creates, restores, upgrades and removes the passengers on the tower. New ones, the main hero
 * included, go through CreateNewPassenger, and those already in the tower's data through
 * CreateExistingPassenger. Both can return null, so callers have to test the result before they
 * use the view.
 */
#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/Passengers/Views/PassengerViewFactory.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"

namespace Game::inline Passengers {

class PassengerService final : public IPassengerService {
 public:
  // The holder must be initialized by now, because the hero's entry is read at once.
  BlockPassengerView* CreateMainPlayer() override {
    return CreateNewPassenger(_passengerHolder->MainHeroConfig());
  }
  // Null comes back when the resolver doesn't know the type or when no slot was given.
  BlockPassengerView* CreateNewPassenger(const Entry& config, bool toLastBlock = false,
                                         float mysteriousDamageBonusPercent = 0,
                                         const std::optional<HeroLook>& look = {}) override;
  BlockPassengerView* CreateExistingPassenger(Passenger passenger) override;

  void DestroyPassenger(const PassengerConfig& config) override;
  void DestroyPassenger(const Passenger& passenger) override;
  void DestroyOnlyPassengerData(const Passenger& passenger) override;
  void UpgradePassengers(PassengerType type) override;

 private:
  // Null if neither the id nor the type is in the catalogue.
  Entry FindEntry(const PassengerRuntimeData& passenger) const;
  BlockPassengerView& CreatePassengerView(const Passenger& passenger, SlotAddress address);

  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<ITowerViewService> _towerViewService;
  Inject<PassengerViewFactory> _viewFactory;
  Inject<IPassengerHolder> _passengerHolder;
  Inject<IPassengerResolver> _passengerResolver;
  Inject<IHeroSkinService> _heroSkinService;
  // These two may be unbound and are tested before each use; the services above are used without a
  // test.
  InjectIfBound<IPassengersAbilityInfoService> _abilityInfoService;
  InjectIfBound<LevelInfoPanelController> _levelInfoPanelController;
};

}  // namespace Game::inline Passengers
