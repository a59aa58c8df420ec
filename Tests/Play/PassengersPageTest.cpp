/*
 * Plays through the passengers' page: summons, upgrades, the pop-up with a passenger's values,
 * notes, ability cards and the free daily summon. The fixture sets prices and abilities before it
 * opens the page, so the amounts expected in the tests do not depend on the shipped tables. A
 * level is stored counting from 0 and shown counting from 1, so a stored 3 reads "Lv. 4". One test
 * does without the fixture, because its tables have to be spoiled while the game is being built.
 */
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/InfoTooltip/InfoTooltipPanel.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Passengers/Balance/PassengerBalanceConfig.hpp"
#include "Features/Passengers/Collection/PassengersPageController.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Crew.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct PassengersPageTest : testing::Test {
  using enum PassengerType;

  PassengersPageTest() {
    WaitForLobby(player);
    FixPassengerPrices(player.Services());
    FixAbilities(player.Services());
    // He is the only one unlocked at the start, so a test that gets one card can look for it with
    // him.
    Collection().Unlock(barman);
    InGame<IToolbarService>()->GoTo(PageId::Passengers);
    player.WaitFor("the page", [&] { return player.Sees(Localization::Passengers::UNKNOWN); });
    player.Wait(3);  // the tab's unlock
  }

  // These helpers look their service up on each call, so they still work after a test has killed
  // and restarted the game.
  static IPassengerCollectionService& Collection() { return *InGame<IPassengerCollectionService>(); }
  static PassengersPageController& Page() { return *InGame<PassengersPageController>(); }
  static BaseCurrencyService& Money(CurrencyType type) { return *InGame<ICurrencyWallet>()->TryGet(type); }
  PassengerUpgradeBalanceConfig& Table() {
    return EditTable<PassengerUpgradeBalanceConfig>(player.Services());
  }
  void UnlockLevels() {
    // No level asks for a train level any more, so only cards and coins limit an upgrade.
    for (PassengerLevelData& row : Table().levels) row.towerLevel = 0;
    Money(CurrencyType::SoftCurrency).SetAmount(99'999);
  }
  // Taps the place and does not call the button, so anything lying over it would get the tap
  // instead, as it would for a player.
  void Tap(const BaseButton& button) {
    player.TapAt(button.ButtonRect().AreaInWindow().Center());
    player.Wait(0.5f);
  }

  Player player;
};

TEST_F(PassengersPageTest, ASummonAndAnUpgradeArePaidOnceAndKept) {
  // One summon costs 50 of these tokens, so 10 are left at the end.
  Money(CurrencyType::PassengerTokens).SetAmount(60);
  Money(CurrencyType::SoftCurrency).SetAmount(70);
  int closed = 0;
  Connection heard = Page().SummonResultClosed.Connect([&] { ++closed; });
  EXPECT_FALSE(Page().TryGetFirstUpgradeablePassenger());
  Tap(*Page().SummonX1Button());
  // Stops here on failure, as the steps below need the card from this summon.
  ASSERT_TRUE(Page().SummonClaimButton()->IsVisibleAndInteractable());
  Tap(*Page().SummonClaimButton());
  EXPECT_EQ(closed, 1);

  const Ref<BaseButton> card = Page().TryGetFirstUpgradeablePassenger().value().button;
  Tap(*card);
  EXPECT_FALSE(Collection().IsNew(barman));
  // The second round leaves 70 coins, enough for the price of 50. With 20 the price must be shown
  // all the same.
  for (int coins : {20, 70}) {  // the price, whether or not it can be paid
    Money(CurrencyType::SoftCurrency).SetAmount(coins);
    EXPECT_TRUE(player.Sees("50"));
    player.Wait(0.5f);
  }
  Tap(InGame<IViewService>()
          ->GetView<PassengerInfoPopUp>(ViewName::PassengerInfoPopUp)
          ->abilityUnlocksRoot->Child(2)
          .Get<BaseButton>());
  EXPECT_TRUE(player.Sees("Unlocks at Lv. 6"));
  // Closes only the tip about the ability. The pop-up below it has to remain, as its button is
  // tapped next.
  player.Press(Key::Back);
  Tap(*Page().UpgradeButton());
  // The second tap must buy nothing: the price is taken once, 70 - 50 = 20 coins.
  Tap(*Page().UpgradeButton());
  EXPECT_TRUE(player.Sees("Lv. 2"));
  // The reference taken before the upgrade still holds, so the page has updated its card and not
  // built a new one.
  EXPECT_TRUE(card);
  EXPECT_FALSE(Page().ShouldShowNotification());
  EXPECT_EQ(player.Errors(), std::vector<std::string>());

  // A kill right after the purchase, with no orderly end, so the purchase must already have been
  // saved.
  player.Kill();
  WaitForLobby(player);
  EXPECT_EQ(
      std::tuple(Collection().GetLevel(barman), Collection().GetCards(barman),
                 Money(CurrencyType::PassengerTokens).Amount(), Money(CurrencyType::SoftCurrency).Amount()),
      std::tuple(1, 0, 10, 20));
  // Index 1 is the level shown as 2. With a percentage of 10, a base value of 20 would give 20 *
  // (1 + 10 / 100) = 22.
  const PassengerUpgradeState level2 = InGame<IPassengerUpgradeBalanceService>()->GetUpgradeState(barman, 1);
  EXPECT_FLOAT_EQ(CatalogueData(barman).Power(),
                  CatalogueData(barman).ValueAt(0) * (1 + level2.StatPercent / 100));
}

// Who goes on tapping at the same place must see that he pays gems from now on.
TEST_F(PassengersPageTest, ASummonTurnsGreenWhenItStartsToCostGems) {
  // Enough for one summon at 50 but not for a second, so the next one has to be paid in gems.
  Money(CurrencyType::PassengerTokens).SetAmount(60);
  Money(CurrencyType::Gem).SetAmount(100);
  // Lets the page take in the new amounts before the plate is read.
  player.Wait(0.1f);
  auto plate = [] { return Page().SummonX1Button()->Button->Target()->Shown()->name; };
  EXPECT_EQ(plate(), "button-primary-normal");
  Tap(*Page().SummonX1Button());
  Tap(*Page().SummonClaimButton());
  // The first summon was paid in tokens alone. Only the colour has changed so far, not the gems.
  EXPECT_EQ(Money(CurrencyType::Gem).Amount(), 100);
  EXPECT_EQ(plate(), "button-confirm-normal");
}

TEST_F(PassengersPageTest, TheNoteOfAnUpgradeStandsBelowTheValuesThatItChanged) {
  Money(CurrencyType::SoftCurrency).SetAmount(50);
  Collection().AddCards(barman, 1);
  player.Wait(0.1f);
  Tap(Page().TryGetFirstUpgradeablePassenger().value().button);
  Tap(*Page().UpgradeButton());
  auto& views = *InGame<IViewService>();
  const auto notes = views.GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel)->Notes();
  ASSERT_EQ(notes.size(), 1u);
  // The y axis points upwards, so the note is wholly below when its upper edge is no higher than
  // the lower edge of the values.
  EXPECT_LE(notes[0]->Object().Get<UIRect>().AreaInWindow().max.y,
            views.GetView<PassengerInfoPopUp>(ViewName::PassengerInfoPopUp)
                ->statsRoot->Get<UIRect>()
                .AreaInWindow()
                .min.y);
}

TEST_F(PassengersPageTest, AValueThatReadsAsBeforeIsNoGain) {
  UnlockLevels();
  // Each level takes another 2 percent off the cooldown. That can be too little to change the text
  // that is shown.
  for (PassengerLevelData& row : Table().levels) row.cooldownPercent = float(-2 * row.level);
  // The last number is how many values visibly improve: for the barman one, without the cooldown,
  // and for the ninja two, with it.
  for (auto [kind, level, gains] : {std::tuple(barman, 10, 1), {ninja, 6, 2}}) {
    // Removes the passenger of the round before, so that the first upgradeable one is the one
    // meant here.
    Collection().ResetCollection();
    Collection().SetLevel(kind, level - 1);
    Collection().AddCards(kind, 30);
    player.Wait(0.1f);
    Tap(Page().TryGetFirstUpgradeablePassenger().value().button);
    auto& views = *InGame<IViewService>();
    const auto& info = *views.GetView<PassengerInfoPopUp>(ViewName::PassengerInfoPopUp);
    const auto& cooldown = info.statsRoot->Child(1).Get<StatRowView>();
    // The next value wears the style of the current one exactly when it is no gain to the reader.
    EXPECT_EQ(cooldown.nextValueText->Style() == cooldown.valueText->Style(), gains == 1);
    Tap(*Page().UpgradeButton());
    const auto notes = views.GetView<InfoTooltipPanel>(ViewName::InfoTooltipPanel)->Notes();
    const auto rows = notes.at(0)->Object().FindAllBelow<InfoStatView>();
    ASSERT_EQ(rows.size(), size_t(gains));
    // A row that promised a gain of 0s would be the fault this test looks for.
    EXPECT_EQ(rows.back()->Object().FindAllBelow<UIText>().back()->Text().find("0s"), std::string::npos);
    player.Press(Key::Back);
    // Gives the note time to go, because the next round again reads the first one in the list.
    player.Wait(2);
  }
}

TEST_F(PassengersPageTest, TheHighestLevelIsToldAndNotSold) {
  Collection().SetLevel(angel, 100);
  // Cards and coins are plentiful, so only the highest level can be the reason why no upgrade is
  // offered.
  Collection().AddCards(angel, 99);
  Money(CurrencyType::SoftCurrency).SetAmount(99'999);
  player.Wait(0.1f);
  EXPECT_FALSE(Page().TryGetFirstUpgradeablePassenger());
  EXPECT_TRUE(player.Sees(Localization::Common::MAX));
  player.Tap("Lv. 101");
  player.Wait(0.5f);
  EXPECT_TRUE(player.Sees(Localization::Common::MAX_LEVEL_REACHED));
  EXPECT_FALSE(Page().UpgradeButton()->IsVisibleAndInteractable());
  // At the end of the levels a hint to raise the train's level would be a false promise.
  EXPECT_FALSE(player.Sees(Localization::Passengers::REACH_TRAIN_LEVEL));
}

TEST_F(PassengersPageTest, WhoHelpsOnceABattleHasNoCooldownToCompare) {
  Collection().SetLevel(dronePilot, 3);
  player.Tap("Lv. 4");
  player.Wait(0.5f);
  // The damage row has to be visible too. Without that, a pop-up that never opened would also show
  // no cooldown.
  EXPECT_TRUE(player.Sees("ui/stats/dmg") && !player.Sees(Localization::Stats::COOLDOWN));
}

TEST_F(PassengersPageTest, TheLightOfASummonIsThatOfItsRarestCard) {
  auto& result = *InGame<PassengerSummonResultController>();
  auto& panel =
      *InGame<IViewService>()->GetView<PassengerSummonResultPanel>(ViewName::PassengerSummonResultPanel);
  std::vector<Color> lights;
  // In the last case the rarest card lies in the middle, so neither the first nor the last card
  // can decide the light by its place.
  for (const std::vector<PassengerType>& kinds : {std::vector{barman}, {angel}, {barman, angel, barman}}) {
    Task<> shown = result.Show(kinds);
    // Read while the result is still open, before Hide.
    lights.push_back(panel.Object().FindBelow<Light>()->Tint);
    result.Hide();
    player.Wait(0.5f);
  }
  EXPECT_NE(lights[0], lights[1]);
  EXPECT_EQ(lights[1], lights[2]);
}

// Made before the catalogue is built.
template <bool LacksPassengers>
struct SpoiledPassengerTables {
  // Does all its work in the constructor and is bound eagerly, so the tables are spoiled while the
  // services are being made. One variant leaves the passengers without base values, the other
  // leaves no passengers at all.
  SpoiledPassengerTables() {
    EditTable<PassengerUpgradeBalanceConfig>(*Container::Current()) = {};
    auto& kinds = EditTable<PassengerBalanceConfig>(*Container::Current());
    for (auto& [kind, row] : kinds.gamePassengers) row.base_values.clear();
    if (LacksPassengers) kinds = {};
  }
};

TEST(PassengersPageFaultsTest, ItOpensWithSpoiledTablesAndSavesAndTakesNothing) {
  for (auto bind : {&Container::BindEager<SpoiledPassengerTables<false>>,
                    &Container::BindEager<SpoiledPassengerTables<true>>}) {
    // The save holds a level below zero and a passenger under a number instead of a name. The five
    // cards beside the bad level must survive the loading, as the last check shows.
    Player player(
        [bind](Container& services) { (services.*bind)(); }, 500,
        R"({"PassengerUpgrade": "{\"Passengers\": {\"barman\": {\"Level\": -3, \"Cards\": 5}, \"77\": {}}}"})");
    WaitForLobby(player);
    InGame<GemCurrencyService>()->SetAmount(500);
    InGame<IToolbarService>()->GoTo(PageId::Passengers);
    auto& page = *InGame<PassengersPageController>();
    EXPECT_FALSE(page.TryGetFirstUpgradeablePassenger());
    // Clicked directly, so the summon is asked for even if the button cannot be tapped. With
    // nobody to draw, no gem may be taken.
    page.SummonX1Button()->Click();
    player.Wait(0.5f);
    EXPECT_FALSE(page.IsSummonResultShown());
    EXPECT_EQ(InGame<GemCurrencyService>()->Amount(), 500);
    EXPECT_EQ(InGame<IPassengerCollectionService>()->GetCards(PassengerType::barman), 5);
  }
}

TEST_F(PassengersPageTest, AFreeSummonNeedsAWholeFilmAndComesBackAtMidnight) {
  player.Tap(Localization::Common::FREE);
  player.Wait(1);
  // Leaves the film after one second. It must bring no card, but the free summon has to remain on
  // offer for the second try.
  player.Press(Key::Back);
  player.Wait(1);
  EXPECT_EQ(Collection().GetCards(barman), 0);

  player.Tap(Localization::Common::FREE);
  player.WaitFor("the card", [&] { return player.Sees(Localization::Passengers::PASSENGER_CARDS); });
  player.Tap(Localization::Common::CLAIM);
  player.Wait(0.5f);
  EXPECT_EQ(Collection().GetCards(barman), 1);
  EXPECT_TRUE(player.NoLongerSees(Localization::Common::FREE));
  // Sets the clock to one second before midnight, UTC. After 0.5 s it is still the old day and
  // nothing is free; after 2 s more it is 1.5 s into the new day and the summon is back.
  player.World().Clock().SetCalendar(InGame<RichDateTime>()->UtcToday() + RichDateTime::TicksPerDay -
                                     RichDateTime::TicksPerSecond);
  player.Wait(0.5f);
  EXPECT_TRUE(player.NoLongerSees(Localization::Common::FREE));
  player.Wait(2);
  EXPECT_TRUE(player.Sees("1/1 left"));
}

TEST_F(PassengersPageTest, NewAbilityCardsAreShownAndThePopUpComesBackHoweverThatEnds) {
  UnlockLevels();
  // One tap on the upgrade buys all the levels that the cards allow, here five at once, from 1 to
  // 6.
  Collection().AddCards(barman, 23);  // up to level 6
  Tap(Page().TryGetFirstUpgradeablePassenger().value().button);
  EXPECT_TRUE(player.Sees("1800"));  // coins for all five levels
  Tap(*Page().UpgradeButton());
  // Added while the ability cards of the first upgrade are still open, so that the pop-up has
  // another upgrade to offer when it comes back.
  Collection().AddCards(barman, 80);  // up to level 10, with the next tap
  for (const char* bottles : {"Throws <color=#94DC62>3</color> bottles, each a little weaker",
                              "Throws <color=#94DC62>4</color> bottles, each a little weaker"}) {
    EXPECT_TRUE(player.Sees(bottles)) << bottles;
    // Each claim brings up the next ability card, so the two texts must appear in this order.
    player.Tap(Localization::Common::CLAIM);
    player.Wait(0.4f);
  }
  // Right after the last claim the pop-up is still away. It has to return by itself within the
  // next 1.5 s.
  EXPECT_FALSE(Page().UpgradeButton()->IsVisibleAndInteractable());
  player.Wait(1.5f);
  EXPECT_TRUE(Page().UpgradeButton()->IsVisibleAndInteractable());

  Tap(*Page().UpgradeButton());
  EXPECT_TRUE(player.Sees(Localization::Common::CLAIM));
  // Leaves the page while a card is open. Neither the card nor the pop-up that would follow it may
  // then appear over the other page.
  InGame<IToolbarService>()->GoTo(PageId::Battle);
  player.Wait(1);
  EXPECT_TRUE(player.NoLongerSees(Localization::Common::CLAIM) && !Page().IsInfoPopUpShown());
  EXPECT_EQ(player.Errors(), std::vector<std::string>());
}

}  // namespace
}  // namespace Game
