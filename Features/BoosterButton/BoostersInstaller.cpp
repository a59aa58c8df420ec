/*
 * Registers the services for boosters, run cards and the reactor in the container. Most are bound
 * under an interface, so the code that uses them doesn't depend on the class, and a class can be
 * swapped here alone. The controllers, the roller and the tutorial without an interface are asked
 * for by their own type.
 */
#include "Features/BoosterButton/BoostersInstaller.hpp"

#include "Features/BoosterButton/BoosterActivator.hpp"
#include "Features/BoosterButton/BoosterDescriptionService.hpp"
#include "Features/BoosterButton/BoosterKinds.hpp"
#include "Features/BoosterButton/BoosterRewardResult.hpp"
#include "Features/BoosterButton/BoosterUnlockService.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Features/Reactor/ReactorServices.hpp"
#include "Features/RunBoosters/BoosterCardRoller.hpp"
#include "Features/RunBoosters/BoosterCardTutorial.hpp"
#include "Features/RunBoosters/RunBoostersService.hpp"

namespace Game::inline BoosterButton {

void BoostersInstaller::Install(Container& container) {
  // Whoever asks for the view config gets the one filled from the booster table.
  container.Bind<ShippedBoosterViews, BoosterButtonViewConfig>();
  container.Bind<BoosterUnlockService, IBoosterUnlockService>();
  container.Bind<BoosterDescriptionService, IBoosterDescriptionService>();
  container.Bind<BoosterActivator, IBoosterActivator>();
  container.Bind<BoostersPanelController, IBoostersPanelController>();
  container.Bind<BoosterRewardResultController>();

  container.Bind<RunBoostersService, IRunBoostersService>();
  container.Bind<BoosterCardRoller>();
  container.Bind<BoosterCardTutorial>();

  container.Bind<ReactorBalanceService, IReactorBalanceService>();
  // Bound under IInitializable as well as under its own interface, as is the notification service
  // below. Dropping that second interface would take it off the list of things to initialize.
  container.Bind<ReactorCollectionService, IReactorCollectionService, IInitializable>();
  container.Bind<ReactorDropRollService, IReactorDropRollService>();
  container.Bind<ReactorCraftService, IReactorCraftService>();
  container.Bind<ReactorNotificationService, IReactorNotificationService, IInitializable>();
  container.Bind<ReactorPanelController>();
}

}  // namespace Game::inline BoosterButton
