/*
 * Registers the passenger classes with the container in two sets of different lifetime. In each
 * binding the class comes first, followed by the interfaces under which others can ask for it. The
 * catalogue, the abilities, the collection and the resolver are in the long-lived set, while
 * views, panels and pop-ups belong to the game's scene. Classes of the scene rely on the first
 * set, so it has to be installed for them to work.
 */
#include "Features/Passengers/PassengersInstaller.hpp"

#include "Features/Passengers/Abilities/PassengerAbilityConfig.hpp"
#include "Features/Passengers/Abilities/PassengerAbilityService.hpp"
#include "Features/Passengers/Abilities/PassengersAbilityInfoService.hpp"
#include "Features/Passengers/Choice/InGamePassengerSelector.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelController.hpp"
#include "Features/Passengers/Collection/PassengerCollection.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Passengers/Collection/PassengerSummon.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Features/Passengers/Effects/PassengersResolver.hpp"
#include "Features/Passengers/Effects/PreventDeathService.hpp"
#include "Features/Passengers/PassengerBuffService.hpp"
#include "Features/Passengers/PassengerHolder.hpp"
#include "Features/Passengers/PassengerService.hpp"
#include "Features/Passengers/Views/PassengerEmotionService.hpp"

namespace Game::inline Passengers {

void PassengersInstaller::Install(Container& container) {
  // Bound for the whole program, so the series of nicknames goes on from one scene to the next
  // instead of starting over.
  container.Bind<SocialPassengerNames>();
  container.Bind<PassengerConfigFactory>();
  // The third type matters: the catalogue stays empty until Initialize is called, and
  // IInitializable is how the holder offers itself for that. It injects the two classes bound just
  // above.
  container.Bind<PassengerHolder, IPassengerHolder, IInitializable>();
  container.Bind<SocialPassengersBalanceConfigService>();
  container.Bind<LuckService>();
  container.Bind<PassengerModifiers>();
  container.Bind<PassengersAbilityHolder>();
  container.Bind<PassengerAbilityService, IPassengerAbilityService>();
  // It outlives the scene, though PassengerService passes it views that belong to the scene.
  container.Bind<PassengersResolver, IPassengerResolver>();
  container.Bind<PassengerAbilityConfigService, IPassengerAbilityConfigService>();
  container.Bind<PassengerBuffService, IPassengerBuffService>();
  container.Bind<PassengerUpgradeBalanceService, IPassengerUpgradeBalanceService>();
  container.Bind<PassengerCollectionService, IPassengerCollectionService>();
  container.Bind<PassengerLevelSyncService, IPassengerLevelSyncService, IInitializable>();
  container.Bind<PassengerRarityRollService, IPassengerRarityRollService>();
  container.Bind<PassengerSummonService, IPassengerSummonService>();
  container.Bind<InGamePassengerSelector, IInGamePassengerSelector>();
}

void PassengersInstaller::InstallGameScene(Container& container) {
  container.Bind<PassengerWeaponFactory>();
  container.Bind<PassengerViewFactory>();
  // It needs PassengerViewFactory from this set, and the holder and the resolver from the other
  // one. That is why it can't be moved to Install alone.
  container.Bind<PassengerService, IPassengerService>();
  container.Bind<PassengerEmotionService, IPassengerEmotionService>();
  container.Bind<PreventDeathService>();
  // PassengerService takes this interface only if it is bound, so without this line it would still
  // run but skip the refresh of the ability view.
  container.Bind<PassengersAbilityInfoService, IPassengersAbilityInfoService>();
  container.Bind<PassengerDamageDisplayService, IPassengerDamageDisplayService>();
  container.Bind<PassengerDiscoveryService, IPassengerDiscoveryService, IInitializable>();
  // Bound under general interfaces beside its own class, with none that belongs to passengers.
  container.Bind<PassengerDiscoveredController, IInitializable, IRunListener>();
  container.Bind<PassengerCardUIFactory, IPassengerCardUIFactory>();
  container.Bind<PassengerComparePopUpController>();
  container.Bind<PassengerChoicePanelController, IRunListener>();
  container.Bind<PassengerAbilityChoicePanelController>();
  container.Bind<PassengerUpgradeStatViewFactory, IPassengerUpgradeStatViewFactory>();
  container.Bind<NewCardUnlockedPopUpController>();
  container.Bind<PassengerInfoPopUpController>();
  container.Bind<PassengerSummonResultController>();
  container.Bind<PassengersPageController>();
}

}  // namespace Game::inline Passengers
