/*
 * Turns a passenger's runtime data into a figure: the template is instantiated, the data is
 * attached, and a shooter then gets clothes and a gun. Somebody who is no ShooterPassengerView is
 * returned unarmed.
 */
#include "Features/Passengers/Views/PassengerViewFactory.hpp"

#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Passengers/Views/PassengerTemplates.hpp"
#include "Features/Passengers/Views/ShooterFigure.hpp"

namespace Game::inline Passengers {

BlockPassengerView& PassengerViewFactory::SpawnBlockPassenger(
    const std::shared_ptr<PassengerRuntimeData>& passenger) {
  auto& view = Instantiate<BlockPassengerView>(PassengerTemplate(*passenger->PassengerConfig->viewConfig),
                                               {.Services = _container});
  view.PassengerRuntimeData = passenger;
  if (auto* shooter = dynamic_cast<ShooterPassengerView*>(&view)) Arm(*shooter, *passenger);
  return view;
}

void PassengerViewFactory::Arm(ShooterPassengerView& figure, const PassengerRuntimeData& passenger) {
  // The cast to a reference throws std::bad_cast if a shooter's config isn't shooter data.
  auto& data = dynamic_cast<ShooterPassengerConfigData&>(*passenger.PassengerConfig->ConfigData);
  if (data.passengerType != PassengerType::mainHero) {
    HeroLook look = passenger.passengerLook.value_or(HeroLook());
    // Clothes come before the gun, because Wear makes the wrist that the gun is hung on. The
    // hero's own clothes are left to HeroSkinApplier.
    figure.Object().Get<ShooterFigure>().Wear(_heroSkinService->Resolve(look));
    _passengerWeaponFactory->CreatePassengerWeapon(data, data.PlayerWeaponType, figure);
  } else if (PlayerWeaponType carried = _playerWeaponService->CurrentWeaponType();
             carried != PlayerWeaponType::None) {
    _passengerWeaponFactory->CreateMainPlayerWeapon(data, carried, figure);
  }
  KeepFromFlashing(figure.Object());
}

}  // namespace Game::inline Passengers
