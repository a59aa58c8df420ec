#pragma once
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/Balance/SocialPassengersBalanceConfigService.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Weapons/PassengerWeapon.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponPartCombatApplier.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Passengers {

class ShooterPassengerView;

// Puts a gun into somebody's hand. Nothing when nobody has drawn such a gun.
class PassengerWeaponFactory {
 public:
  PassengerWeapon* CreatePassengerWeapon(const ShooterPassengerConfigData& holder, PlayerWeaponType type,
                                         ShooterPassengerView& figure);
  // The player's own gun, with its parts and all that they do.
  PassengerWeapon* CreateMainPlayerWeapon(const ShooterPassengerConfigData& hero, PlayerWeaponType type,
                                          ShooterPassengerView& figure);
  // Somebody's gun, only to be seen, in place of all that the slot holds.
  void SpawnDisplayWeapon(SceneObject& slot, const ShooterPassengerConfigData& holder) const;

 private:
  void Assemble(const WeaponView& weapon, const PlayerWeaponParts& parts) const;
  PassengerWeapon* Make(const ShooterPassengerConfigData& holder, PlayerWeaponType type,
                        ShooterPassengerView& figure);
  float GetBaseDamage(const ShooterPassengerConfigData& holder) const;
  void FillStats(WeaponStats& stats, float attack, PlayerWeaponType type) const;
  PlayerWeaponParts ResolveParts(const ShooterPassengerConfigData& holder, PlayerWeaponType type) const;

  Container* const _container = Container::Current();
  Inject<IIconService> _iconService;
  Inject<IPlayerWeaponService> _playerWeaponService;
  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  Inject<PlayerWeaponPartCombatApplier> _partCombatApplier;
  Inject<SocialPassengersBalanceConfigService> _socialBalanceService;
  Inject<IGeneralProgressService> _generalProgressService;
  InjectIfBound<IBuffService> _buffService;
};

}  // namespace Game::inline Passengers
