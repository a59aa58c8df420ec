#include "Features/Tutorial/TutorialInstaller.hpp"

#include "Features/Tutorial/TutorialService.hpp"
#include "Scripts/Features/DailyPack/DailyPackTutorialLogic.hpp"

namespace Game::inline Tutorial {
namespace {

struct ShippedTutorialChain : TutorialChain {
  ShippedTutorialChain() {
    Container& services = *Container::Current();
    PreLevel = {
        {&services.Get<DailyPackTutorialLogic>()},
    };
  }
};

}  // namespace

void TutorialInstaller::Install(Container& container) {
  container.Bind<PassedTutorials>();
  container.Bind<ShippedTutorialChain, TutorialChain>();
  container.Bind<TutorialService, ITutorialService>();
}

}  // namespace Game::inline Tutorial
