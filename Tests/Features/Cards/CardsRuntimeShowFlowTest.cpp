/*
 * Checks how several card choices asked for at once are shown one after another under a single
 * pause. TestPanel notes each point it is asked to show and returns a Wait that stays open until
 * the test calls End, so the test decides when a choice is over. The tickets point throws instead,
 * to play a choice that fails.
 */
#include "Features/BoosterButton/BoostersInstaller.hpp"
#include "Features/Cards/CardsRuntimeShowFlow.hpp"

#include <gmock/gmock.h>

#include "Features/Experience/ExpService.hpp"
#include "Scripts/GeneralServices/GameModes/GameContextService.hpp"
#include "Scripts/Modules/ViewSystem/WindowRegistry.hpp"
#include "Tests/Features/PlayerTower/TrainTest.hpp"

namespace Game {
namespace {

struct TestPanel final : ICardChoicePanelController {
  void Initialize() override {}
  void SetCertainCardType(CardType) override {}
  void SetCertainCardsList(CardList) override {}
  void SetScriptedOffers(const std::vector<ScriptedCardsOffer>&, std::string_view) override {}
  void SetRarityIndex(int) override {}
  void SetGround(CardsGround) override {}
  Wait ShowPanel(CardChoicePoint point, float) override {
    // Noted before the throw, so a failed choice appears in the list too.
    shown.push_back(point);
    if (point == CardChoicePoint::tickets) throw std::runtime_error("no card fits");
    return Wait(choice = Owner<WaitCore>(new WaitCore));
  }
  bool IsShown() const override { return choice && !choice->IsOver(); }
  BaseButton* TryGetShownCard(CardType) const override { return nullptr; }
  void End() override {
    // Finishes a copy, since finishing can open the next choice at once, and ShowPanel then
    // overwrites the member while the old Wait is still at work.
    if (choice) Owner<WaitCore>(choice)->Finish();
  }
  std::vector<CardChoicePoint> shown;
  Owner<WaitCore> choice;
};

struct TestChest final : IChestPanelController {
  Wait ChestFlightFlow(Vec3, int) override {
    isShown = true;
    return {};
  }
  void Hide() override { isShown = false; }

  bool isShown = false;
};

struct CardsRuntimeShowFlowTest : TrainTest {
  CardsRuntimeShowFlowTest() {
    container->Bind<TimeScaleService>();
    container->Bind<GameContextService, IGameContextService>();
    container->Bind<WindowRegistry, IWindowRegistry>();
    container->Bind<TestPanel, ICardChoicePanelController>();
    container->Bind<TestChest, IChestPanelController>();
    container->Bind<ExpService, IExpService>();
    BoostersInstaller::Install(*container);
    container->Bind<CardsRuntimeShowFlow>();
    // Records every change of the pause, so an extra release between two choices would be seen.
    onPause = Get<TimeScaleService>().OnPauseStateChanged.Connect(
        [this](bool paused) { pauses.push_back(paused); });
  }
  std::vector<bool> pauses;
  Connection onPause;
};

using enum CardChoicePoint;

TEST_F(CardsRuntimeShowFlowTest, AllThatOneBlowBringsComesInARowWithinOnePause) {
  ICardsRuntimeShowFlow& flow = Get<CardsRuntimeShowFlow>();
  auto& panel = Get<TestPanel>();
  Wait all = flow.Show(chest);
  Wait second = flow.Show(tickets);  // fails
  Wait third = flow.Show(expLevelUp);
  // Only the first Wait covers the row. Those of the later calls are over at once, although their
  // choices are still to come.
  EXPECT_TRUE(second.IsOver() && third.IsOver());
  EXPECT_THAT(panel.shown, testing::ElementsAre(chest));
  // One End brings two points: tickets throws, and the row goes on to expLevelUp without stopping.
  panel.End();
  EXPECT_THAT(panel.shown, testing::ElementsAre(chest, tickets, expLevelUp));
  EXPECT_FALSE(all.IsOver());
  panel.End();
  EXPECT_TRUE(all.IsOver());
  EXPECT_THAT(pauses, testing::ElementsAre(true, false));
  EXPECT_TRUE(console.Has("no card fits"));
  EXPECT_FALSE(Get<TestChest>().isShown);  // that of the choice that failed
}

TEST_F(CardsRuntimeShowFlowTest, WhatStillWaitsAtTheEndOfTheLevelIsForgotten) {
  ICardsRuntimeShowFlow& flow = Get<CardsRuntimeShowFlow>();
  auto& panel = Get<TestPanel>();
  flow.Show(chest);
  flow.Show(chest);
  // Drops the second chest while the first is still open. Ending that one must show nothing more
  // and must still release the pause.
  flow.Clear();
  panel.End();
  EXPECT_EQ(panel.shown.size(), 1u);
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
}

}  // namespace
}  // namespace Game
