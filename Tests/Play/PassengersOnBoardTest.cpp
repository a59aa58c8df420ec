/*
 * Checks what happens to passengers during a run: the panels that announce them, the offer to swap
 * one for another, the choice of an ability and the cards that strengthen them. The fixture starts
 * a run from the lobby and waits until a stage is there, since the run's services are used from
 * then on. Panels are answered partly by taps and partly by direct calls, and their results arrive
 * through Tasks.
 */
#include "Features/Cards/ICardsService.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelController.hpp"
#include "Features/Passengers/Collection/PassengerDiscoveredPanel.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct PassengersOnBoardTest : testing::Test {
  using enum PassengerType;

  PassengersOnBoardTest() {
    WaitForLobby(player);
    player.Tap(Localization::MainUI::PLAY);
    player.WaitFor("the road", [] { return InGame<ILevelStagesController>()->CurrentStageController(); });
  }

  // Runs on beside the test until the panel is answered, so the caller has to hold the Task. While
  // the panel is open, answer stays empty. The seats are counted at the very moment of the answer,
  // which shows whether the swap was already done when the caller heard of it.
  Task<> OfferWizard() {
    answer = co_await InGame<PassengerChoicePanelController>()->ShowPanel(
        {}, InGame<IPassengerHolder>()->GetSpecial(wizard), {});
    seatsAtAnswer = InGame<ITowerPersistentDataService>()->PassengerSlotsCount();
  }
  PassengerChoicePanelView& Panel() {
    return *InGame<IViewService>()->GetView<PassengerChoicePanelView>(ViewName::PassengerChoicePanel);
  }
  void TapSeat(size_t index) {
    player.TapAt(Panel().chosenItems.at(index)->ButtonRect().AreaInWindow().Center());
  }

  Player player;
  std::optional<bool> answer;
  int seatsAtAnswer = 0;
};

TEST_F(PassengersOnBoardTest, DiscoveriesAreShownInTurn) {
  SeatInNewWagon({gorgon, medic, angel});
  auto& panel =
      *InGame<IViewService>()->GetView<PassengerDiscoveredPanel>(ViewName::PassengerDiscoveredPanel);
  // Asks for IsShown as well, because the title may keep its last name when the panel is hidden.
  auto names = [&](const char* name) {
    return panel.IsShown() && panel.titleText->Text().find(name) != std::string::npos;
  };
  // Three passengers were seated but two names are expected, in the order of their seats: the
  // medic is not announced.
  for (const char* name : {"GORGON", "ANGEL"}) {
    player.WaitFor(name, [&] { return names(name); });
    // Each announcement has to stay for at least this long before the next one replaces it.
    player.Wait(1.4f);
    EXPECT_TRUE(names(name));
    EXPECT_TRUE(InGame<PassengerDiscoveredController>()->IsShowing());
  }
  player.Wait(1);
  EXPECT_FALSE(InGame<PassengerDiscoveredController>()->IsShowing());
  EXPECT_FALSE(panel.IsShown());
}

TEST_F(PassengersOnBoardTest, OnlyAConfirmedSwapFreesASeat) {
  SeatInNewWagon({medic, armored, aviator});
  Task<> offer = OfferWizard();
  player.Wait(1);
  // Back opens the pause here and must not answer the offer, which is still there after RESUME.
  player.Press(Key::Back);
  player.Tap(Localization::Pause::RESUME);
  TapSeat(0);
  player.WaitFor("the comparison", [&] { return player.Sees(Localization::PassengerNames::MEDIC); });
  player.Wait(0.5f);
  // With the comparison open, Back leads out of the comparison only: there is still no answer.
  // SKIP then gives the false.
  player.Press(Key::Back);
  player.Wait(0.5f);
  EXPECT_FALSE(answer);
  player.Tap(Localization::Common::SKIP);
  player.Wait(0.5f);
  EXPECT_EQ(answer, false);

  // Cleared before each new offer, or the answer to the last one could pass for the new one.
  answer.reset();
  offer = OfferWizard();
  player.Wait(0.5f);
  // Two clicks with no frame between them. The first one counts: index 1 is the armored one, who
  // is gone below, while the click on index 2 has no effect.
  Panel().chosenItems[1]->Click();
  Panel().chosenItems[2]->Click();
  player.Tap(Localization::Passengers::REPLACE);
  player.Wait(0.5f);
  EXPECT_EQ(answer, true);
  // One seat is already free when the answer arrives, so the caller can seat the new passenger at
  // once.
  EXPECT_EQ(seatsAtAnswer, 1);
  EXPECT_FALSE(InGame<ITowerPersistentDataService>()->GetFirstPassengerByType(armored));

  answer.reset();
  offer = OfferWizard();
  player.Wait(0.5f);
  TapSeat(0);
  player.Wait(0.5f);
  // Hidden from outside with a seat already chosen. That must count as a no, so that the caller
  // does not wait forever.
  Panel().Hide();
  player.Wait(1);
  EXPECT_EQ(answer, false);
  EXPECT_TRUE(player.NoLongerSees(Localization::Passengers::REPLACE));
  EXPECT_EQ(player.Errors(), std::vector<std::string>());
}

TEST_F(PassengersOnBoardTest, AnAbilityIsChosenFromItsCards) {
  auto ability = std::make_shared<TemporaryEffectAbilityConfig>();
  // The value 2.6 is expected on the card as 3, so the text shows it rounded to a whole number.
  ability->Construct(thor, PassengerAbilityType::thorParalysis, {2.6f, 10}, "Stuns for {0} s");
  player.Services().Get<PassengerAbilityConfigService>().Add(ability);
  auto choice = InGame<PassengerAbilityChoicePanelController>()->ShowPanel(
      *InGame<IPassengerHolder>()->GetSpecial(thor));
  player.WaitFor("its card", [&] { return player.Sees("Stuns for 3 s"); });
  player.Tap(Localization::PassengerAbilities::THOR_PARALYSIS);
  player.WaitFor("the answer", [&] { return choice.IsOver(); });
  // Compares the shared pointers: the answer is the very object that was added above.
  EXPECT_EQ(*choice.Core()->value, ability);
}

TEST_F(PassengersOnBoardTest, CardsActOnceInAContinuedRunAndNotInTheNext) {
  InGame<IPassengerCollectionService>()->SetLevel(thor, 2);
  SeatInNewWagon({thor, gorgon});
  // Power and cooldown are rounded to thousandths, so that the comparisons do not fail on float
  // noise.
  auto numbers = [] {
    const PassengerConfigData& data = CatalogueData(thor);
    return std::tuple(std::lround(data.Power() * 1000), data.CurrentAbilityCount(),
                      std::lround(data.Cooldown() * 1000), CatalogueData(gorgon).Cooldown());
  };
  const auto plain = numbers();
  // Read before any card is taken, since afterwards the catalogue gives the raised values.
  const double power = CatalogueData(thor).Power(), cooldown = CatalogueData(thor).Cooldown();
  auto take = [](CardType type, int kind, int rarity) {
    InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(type, kind, rarity));
  };
  take(CardType::PassengerBuff, int(thor), 0);
  take(CardType::PassengerAbilityBuff, int(thor), 1);
  for (int rarity : {0, 1})
    take(CardType::AllTowerBuff, int(AllTowerBuffType::specialPassengerCooldown), rarity);
  const auto& shorter = BuffValues(player.Services(), AllTowerBuffType::specialPassengerCooldown);  // percent
  // The percentages of the two cooldown cards are added, not multiplied. With -10 and -15, a
  // cooldown of 8 s gives 8 * 10 * (100 - 10 - 15) = 6000 thousandths, which is 6 s.
  const auto raised = std::tuple(std::lround(power * 1000 * (1 + CatalogueData(thor).PowerUpPercent() / 100)),
                                 CatalogueData(thor).FindAbilityValue(1)->count,
                                 std::lround(cooldown * 10 * (100 + shorter[0][0] + shorter[1][0])),
                                 CatalogueData(gorgon).Cooldown());
  EXPECT_EQ(numbers(), raised);

  InGame<ILevelProgressService>()->ChangeStageIndex(2);
  // The checkpoint is what the run continues from after the kill. Cards applied again on top of
  // the restored values would show as numbers above the raised ones.
  InGame<IReviveService>()->SaveReviveCheckpoint();
  player.Wait(0.5f);
  player.Kill();
  player.Tap(Localization::Common::CONFIRM);
  player.Wait(1);
  EXPECT_EQ(numbers(), raised);
  GiveUp(player);
  player.Tap(Localization::Common::CONFIRM);
  WaitForLobby(player);
  // The level set at the start is part of plain and stays, while the effect of the cards ends with
  // the run.
  EXPECT_EQ(numbers(), plain);
}

}  // namespace
}  // namespace Game
