/*
 * Binds the three experience services to their interfaces, so that other code asks for an
 * interface and the class behind it is chosen here.
 */
#include "Features/Experience/ExperienceInstaller.hpp"

#include "Features/Experience/EnemyDropCurrency.hpp"
#include "Features/Experience/ExpService.hpp"
#include "Features/Experience/ExpViewController.hpp"

namespace Game::inline Experience {

void ExperienceInstaller::Install(Container& container) {
  container.Bind<ExpService, IExpService>();
  container.Bind<ExpViewController, IExpViewController>();
  container.Bind<EnemyDropCurrency, IEnemyDropCurrency>();
}

}  // namespace Game::inline Experience
