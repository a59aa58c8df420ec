/*
 * Asks for a chest at a raider's place in the world and follows it from there to its cards, and on
 * until one is taken and the battle can go on.
 */
#include <gmock/gmock.h>

#include "Features/Cards/Choice/ChestFlightPanel.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Player.hpp"

namespace Game {
namespace {

TEST(ChestTest, AChestFliesInFromItsRaiderAndOffersItsCards) {
  Player player;
  player.TakesCards = false;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  Vec2 raider{2, -1};
  Wait over = Container::Game()->Get<ICardsRuntimeShowFlow>().Show(CardChoicePoint::chest, 7, -1,
                                                                   {raider.x, raider.y});
  auto& panel = *player.Services().Get<IViewService>().GetView<ChestFlightPanel>(ViewName::ChestFlightPanel);
  auto& chest = panel.chestView->Object().Get<UIRect>();
  // The raider stands in the world and the chest on the screen, so the camera translates before
  // the two are compared.
  Vec2 start = player.Services().Get<ICameraService>().WorldToScreenPoint(raider);
  // Checked with no wait after Show, because the chest soon leaves this point.
  EXPECT_LT((chest.AreaInWindow().Center() - start).Length(), 1);
  EXPECT_FALSE(player.Sees(Localization::Cards::CHOOSE_ONE_ITEM));

  // The game stands still, the chest doesn't.
  player.WaitFor("the cards", [&] { return player.Sees(Localization::Cards::CHOOSE_ONE_ITEM); });
  EXPECT_TRUE(player.Services().Get<TimeScaleService>().IsGamePaused());
  EXPECT_LT(chest.AreaInWindow().Center().y, start.y);
  player.Wait(1);
  // The chest has faded out by now, though its object is still there to be asked.
  EXPECT_EQ(UIGroup::Over(chest.Object()).alpha, 0);

  // From here the player takes a card unasked, which ends the wait that Show returned.
  player.TakesCards = true;
  player.WaitFor("the game", [&] { return over.IsOver(); });
  EXPECT_FALSE(panel.IsShown());
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace Game
