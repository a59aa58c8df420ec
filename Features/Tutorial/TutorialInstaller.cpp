/*
 * Binds the tutorial classes and sets the order in which lessons are tried. TutorialService walks
 * the rows of the chain built here, and each row says whether the later ones must wait for another
 * visit.
 */
#include "Features/Tutorial/TutorialInstaller.hpp"

#include "Features/Tutorial/FirstBattleTutorialLogic.hpp"
#include "Features/Tutorial/PageTutorialLogics.hpp"
#include "Features/Tutorial/ReactorTutorialLogic.hpp"
#include "Features/Tutorial/TutorialService.hpp"
#include "Scripts/Features/DailyPack/DailyPackTutorialLogic.hpp"

namespace Game::inline Tutorial {
namespace {

struct ShippedTutorialChain : TutorialChain {
  ShippedTutorialChain() {
    // Each lesson is fetched while the chain is being built, so by then the current container must
    // be able to supply them all.
    Container& services = *Container::Current();
    Gameplay = {{&services.Get<FirstBattleTutorialLogic>()}};
    PreLevel = {
        {&services.Get<DailyPackTutorialLogic>()},
        {&services.Get<TowerUpgradeTutorialLogic>()},
        {.Logic = &services.Get<ReactorTutorialLogic>(), .EndsChainWhenItRan = true},
        {.Logic = &services.Get<InventoryTutorialLogic>(),
         .EndsChainWhenPassed = TutorialIDs::InventoryPageTutor},
        {.Logic = &services.Get<PassengerTutorialLogic>(),
         .EndsChainWhenPassed = TutorialIDs::PassengerPageTutor},
    };
  }
};

}  // namespace

void TutorialInstaller::Install(Container& container) {
  container.Bind<PassedTutorials>();
  container.Bind<FirstBattleTutorialLogic>();
  container.Bind<TowerUpgradeTutorialLogic>();
  // Bound as IInitializable too, because this lesson also starts from events it connects in
  // Initialize, outside the chain.
  container.Bind<ReactorTutorialLogic, IInitializable>();
  container.Bind<InventoryTutorialLogic>();
  container.Bind<PassengerTutorialLogic>();
  container.Bind<ShippedTutorialChain, TutorialChain>();
  container.Bind<TutorialService, ITutorialService>();
}

}  // namespace Game::inline Tutorial
