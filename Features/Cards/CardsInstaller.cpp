/*
 * Registers the classes behind the cards of a run with the container. One group holds the attack
 * multiplier, the enemy drops and the stats panel. The other serves a game scene: drawing cards,
 * applying them, and the panels and flow that show them. A class bound with a second type is
 * injected through that interface, as the choice panel does with ICardsService.
 */
#include "Features/Cards/CardsInstaller.hpp"

#include "Features/BoostLoot/CardRouletteHandler.hpp"
#include "Features/Cards/AttackMult/AttackMultService.hpp"
#include "Features/Cards/CardsRuntimeShowFlow.hpp"
#include "Features/Cards/CardsService.hpp"
#include "Features/Cards/Choice/CardChoicePanelController.hpp"
#include "Features/Cards/Choice/ChestPanelController.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropFactory.hpp"
#include "Features/Cards/EnemyDrops/EnemyDropService.hpp"

namespace Game::inline Cards {

void CardsInstaller::Install(Container& container) {
  container.Bind<AttackMultService, IAttackMultService>();
  container.Bind<EnemyDropBlowService>();
  container.Bind<EnemyDropService, IEnemyDropService>();
  container.Bind<EnemyDropFactory>();
  container.Bind<PlayerStatsPanelController, IPlayerStatsPanelController>();
}

void CardsInstaller::InstallGameScene(Container& container) {
  container.Bind<RandomBlockBuilder>();
  container.Bind<WeaponRewardTargetService>();
  container.Bind<RandomEvoluteWeaponBuilder>();

  // CardsService and the choice panel inject several of these by their own class, so those are
  // bound without an interface.
  container.Bind<CardsRerollService>();
  container.Bind<CardsRerollHandler>();
  container.Bind<CardsGiveOutService>();
  container.Bind<TakeAllService>();
  container.Bind<BlockWeaponChoiceResolver>();
  container.Bind<CardsService, ICardsService>();

  container.Bind<CardFaceService>();
  container.Bind<CardRouletteHandler>();
  container.Bind<CardChoicePanelController, ICardChoicePanelController>();
  container.Bind<ChestPanelController, IChestPanelController>();
  container.Bind<CardsRuntimeShowFlow, ICardsRuntimeShowFlow>();
}

}  // namespace Game::inline Cards
