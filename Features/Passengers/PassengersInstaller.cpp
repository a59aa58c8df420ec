#include "Features/Passengers/PassengersInstaller.hpp"

#include "Features/Passengers/Abilities/PassengerAbilityService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityInfoService.hpp"
#include "Features/Passengers/Effects/PassengersResolver.hpp"
#include "Features/Passengers/Effects/PreventDeathService.hpp"
#include "Features/Passengers/PassengerHolder.hpp"
#include "Features/Passengers/PassengerService.hpp"
#include "Features/Passengers/Views/PassengerEmotionService.hpp"

namespace Game::inline Passengers {

void PassengersInstaller::Install(Container& container) {
  container.Bind<SocialPassengerNames>();
  container.Bind<PassengerConfigFactory>();
  container.Bind<PassengerHolder, IPassengerHolder, IInitializable>();
  container.Bind<SocialPassengersBalanceConfigService>();
  container.Bind<LuckService>();
  container.Bind<PassengerModifiers>();
  container.Bind<PassengersAbilityHolder>();
  container.Bind<PassengerAbilityService, IPassengerAbilityService>();
  container.Bind<PassengersResolver, IPassengerResolver>();
}

void PassengersInstaller::InstallGameScene(Container& container) {
  container.Bind<PassengerWeaponFactory>();
  container.Bind<PassengerViewFactory>();
  container.Bind<PassengerService, IPassengerService>();
  container.Bind<PassengerEmotionService, IPassengerEmotionService>();
  container.Bind<PreventDeathService>();
  container.Bind<PassengersAbilityInfoService, IPassengersAbilityInfoService>();
}

}  // namespace Game::inline Passengers
