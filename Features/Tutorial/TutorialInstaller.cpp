#include "Features/Tutorial/TutorialInstaller.hpp"

#include "Features/Tutorial/TutorialService.hpp"

namespace Game::inline Tutorial {
namespace {

struct ShippedTutorialChain : TutorialChain {
  ShippedTutorialChain() {}
};

}  // namespace

void TutorialInstaller::Install(Container& container) {
  container.Bind<PassedTutorials>();
  container.Bind<ShippedTutorialChain, TutorialChain>();
  container.Bind<TutorialService, ITutorialService>();
}

}  // namespace Game::inline Tutorial
