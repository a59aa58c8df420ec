#pragma once
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/Passengers/Weapons/PassengerWeaponFactory.hpp"

namespace Game::inline Passengers {

// Makes the figures of passengers, gun in hand. They stand nowhere yet.
class PassengerViewFactory {
 public:
  BlockPassengerView& SpawnBlockPassenger(const std::shared_ptr<PassengerRuntimeData>& passenger);

 private:
  void Arm(ShooterPassengerView& figure, const PassengerRuntimeData& passenger);

  Container* const _container = Container::Current();
  Inject<PassengerWeaponFactory> _passengerWeaponFactory;
  Inject<IPlayerWeaponService> _playerWeaponService;
  Inject<IHeroSkinService> _heroSkinService;
};

}  // namespace Game::inline Passengers
