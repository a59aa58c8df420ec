/*
 * Joins the separate systems behind passengers' effects into one interface, so that callers
 * needn't know which system serves which kind.
 */
#pragma once
#include "Features/Passengers/Abilities/IPassengerAbilityService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityHolder.hpp"
#include "Features/Passengers/Effects/IPassengerResolver.hpp"
#include "Features/Passengers/Effects/LuckService.hpp"
#include "Features/Passengers/Effects/PassengerModifiers.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Passengers {

// Holds no state of its own about who is on board: that is read from the train's data, and the
// effects live in the injected services.
class PassengersResolver final : public IPassengerResolver {
 public:
  bool CanResolve(PassengerType type) const override;
  void Resolve(const Passenger& passenger, BlockPassengerView* view) override;
  void UpgradeBuff(const Passenger& passenger, BlockPassengerView* view) override;
  void DeleteBuff(const Passenger& passenger) override;
  BlockPassengerView* ResolvePassengerCopy(float damageBonusPercent) override;
  void ResolveForNewWeapon(BlockWeapon& weapon) override;
  void CleanUp() override;

 private:
  // Adds or removes the angel as a source on the tower's damage component.
  void PreventDeath(bool isOn);
  // Hides the copy for a moment under a cloud of smoke.
  void PlayCopyEffect(BlockPassengerView& copy);

  Inject<PassengerModifiers> _modifiers;
  // Used by kind, to add, upgrade and remove abilities. The service below is used only to clear
  // them all.
  Inject<PassengersAbilityHolder> _abilities;
  Inject<IPassengerAbilityService> _abilityService;
  Inject<LuckService> _luckService;
  Inject<IEffectsService> _effectsService;
  // Checked before use, as there may be no tower.
  InGame<ITowerHolder> _towerHolder;
  InGame<ITowerPersistentDataService> _towerPersistentDataService;
  InGame<IPassengerService> _passengerService;
};

}  // namespace Game::inline Passengers
