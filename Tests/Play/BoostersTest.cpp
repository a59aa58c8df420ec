/*
 * Drives boosters and the reactor page through a simulated player, from the lobby into battles and
 * back. The battle tests follow a booster's cooldown, what a finished run leaves in the scenes,
 * and the first lesson. The reactor tests equip, upgrade and summon, and count cards and currency
 * afterwards. Tables and progress are edited before the page or run that reads them starts, and
 * edits to a running program are repeated after a restart where they are still needed. A last
 * group feeds in a damaged save and a broken-off ad.
 */
#include <gmock/gmock.h>

#include "Engine/Data/Json.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/Aim/TapAimService.hpp"
#include "Features/BoosterButton/BoostersPanelController.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Cards/ICardsService.hpp"
#include "Features/Experience/IExpViewController.hpp"
#include "Features/Infrastructure/Attacks/IAttackPoolService.hpp"
#include "Features/Infrastructure/Attacks/ImpactEffects.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/PlayerTower/TowerLeveling/ITowerLevelingService.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Features/Stops/Revive/IReviveService.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialIDs.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Tests/Features/BoosterButton/BoosterTables.hpp"
#include "Tests/Play/LessonSteps.hpp"

namespace Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Starts each test in the lobby and fails it if the player has collected errors by the end. A test
// that expects errors therefore can't use this fixture.
struct BoostersTest : testing::Test {
  using enum BoosterType;

  BoostersTest() { WaitForLobby(player); }
  ~BoostersTest() override { EXPECT_THAT(player.Errors(), IsEmpty()); }

  // Asks the player for its services on each call, because Kill() ends the program they belong to.
  // References from before a restart must not be used after it.
  template <class T>
  T& Get() {
    return player.Services().Get<T>();
  }
  // Aims at the middle of the button's area in the window, so what lies on top of it matters.
  // Click(), used in a few places, goes straight to the button.
  void TapButton(const BaseButton& button) { player.TapAt(button.ButtonRect().AreaInWindow().Center()); }
  // `which` takes the enum that fits the card type, such as a weapon or a buff, and passes its
  // number on.
  void Take(CardType type, auto which, int rarity) {
    InGame<ICardsService>()->ApplyCard(CardDataFactory::CreateCard(type, int(which), rarity));
  }
  BoostersPanelView& Panel() { return *InGame<IGameUIHolder>()->GamePanel->BoostersPanel; }
  BoosterSlotButton& WaitForBooster() {
    auto& panel = Get<IBoostersPanelController>();
    player.WaitFor("a ready booster", [&] { return panel.TryGetReadyButton(); });
    return *panel.TryGetReadyButton();
  }
  // Unlocks before the page is shown, so that it opens with the whole set.
  ReactorPanelController& OpenReactor() {
    UnlockAllBoosters(player.Services());
    auto& page = Get<ReactorPanelController>();
    page.Show();
    player.Wait(0.5f);
    return page;
  }
  // The tests don't fix which boosters a summon brings, so only the sum over them can be
  // predicted.
  int AllCards() {
    int sum = 0;
    for (auto& [type, ability] : Get<ICommonProgress>().Model().ReactorData.Abilities) sum += ability.Cards;
    return sum;
  }

  Player player;
};

TEST_F(BoostersTest, ATapFiresOnceAndTheCooldownRunsOnlyInBattle) {
  // The lesson counts as not passed again, which keeps the panel hidden until the intro is
  // revealed below.
  std::erase(Get<ITutorialProgress>().Model().passedTutorials, TutorialIDs::FirstBattleBooster);
  EditTable<BoosterBalanceConfig>(player.Services()).boosters[0] = {ghost, 1, {}, 5, true};
  auto& panel = Get<IBoostersPanelController>();
  int fired = 0;
  Connection count = panel.OnBoosterActivated.Connect([&] { ++fired; });
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("a raider", [] { return !InGame<TapAimService>()->AllEnemies().empty(); });
  EXPECT_FALSE(Panel().IsShown()) << "not before its lesson";
  panel.RevealFirstGameIntro();
  // The row is the card's rarity, 2 here as in the next line. The 20 percent turn the cooldown of
  // 5 seconds into 4.
  BuffValues(player.Services(), AllTowerBuffType::ghostCooldown).at(2) = {20};  // percent
  Take(CardType::AllTowerBuff, AllTowerBuffType::ghostCooldown, 2);

  BoosterSlotButton& button = WaitForBooster();
  // The second and third tap come 0.1 and 0.7 seconds after the first, well inside the cooldown,
  // and must not fire.
  for (float wait : {0.1f, 0.6f, 0.0f}) TapButton(button), player.Wait(wait);
  EXPECT_EQ(fired, 1);
  EXPECT_EQ(button.TimerText(), "<mspace=0.5em>4</mspace>s");
  // About 3.5 of the 4 seconds are left now: the text still says 4, while the dial stands near
  // 0.875.
  const UIPicture& dial = *button.Object().FindChild("face")->FindAllBelow<UIPicture>().back();
  EXPECT_NEAR(dial.Amount(), 3.5f / 4, 0.05f) << "it empties";

  // The first wait lets the interruption take hold. The second is longer than a second, so a
  // running timer would have changed its text.
  auto expectStill = [&](const char* where) {
    player.Wait(0.3f);
    std::string timer = button.TimerText();
    player.Wait(1.5f);
    EXPECT_EQ(button.TimerText(), timer) << where;
  };
  player.Press(Key::Back);
  expectStill("pause");
  player.Press(Key::Back);

  // Otherwise the player would pick a card by itself and end the choice that has to stay open.
  player.TakesCards = false;
  Wait choice = InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp);
  expectStill("cards");
  EXPECT_FALSE(Panel().IsShown());
  player.TakesCards = true;
  player.WaitFor("the end of the choice", [&] { return choice.IsOver(); });
  EXPECT_TRUE(Panel().IsShown());

  InGame<ILevelProgressService>()->ChangeStageIndex(2);  // far enough for a revive
  HitTrainDeadly();
  expectStill("a pending death");
  EXPECT_FALSE(Panel().IsShown());
  player.Tap(Localization::Revive::REVIVE);
  // It must be the same button, so the cooldown ran on after the revive and the slot was not
  // replaced.
  EXPECT_EQ(&WaitForBooster(), &button);
}

TEST_F(BoostersTest, ARunThatEndsInTheMiddleOfAllAttacksLeavesNothingBehind) {
  // A multiset, so that a second leftover of the same name is noticed too.
  auto inUse = [&] {
    std::multiset<std::string> names;
    for (auto& scene : player.World().Scenes().All())
      for (auto& root : scene->Roots())
        for (auto* pooled : root->FindAllBelow<PoolableComponent>()) names.insert(pooled->Object().Name);
    return names;
  };
  // Starts boosters, thrown attacks and a long geyser at once, so that the run ends with many
  // kinds of pooled objects in use. The meteor starts 99 units above the molotov's spot and has a
  // way to fall.
  auto fireAll = [&] {
    for (BoosterType type : {ghost, drones, crystals, plasmaRain}) Get<IBoosterActivator>().Activate(type);
    Vec2 ahead = TrainBody().Object().Position().XY() + Vec2{4, 0.5f};
    Get<IAttackPoolService>().Throw(AttackType::Molotov, {.Position = ahead});
    Get<IAttackPoolService>().Throw(AttackType::Meteor, {.Position = ahead + Vec2{0, 99}});
    GeyserBlow::On(*Get<IEffectsService>().GetEffect(EffectName::DiverGeyser)).Play(1, 60, {}, {});
  };
  // Goes on firing every two seconds until the result appears, so that the win too comes in the
  // middle of attacks. It gives up after 40 seconds.
  auto win = [&] {
    InGame<ILevelStagesController>()->ForcePassToStage(InGame<ILevelProgressService>()->LastStageIndex());
    for (int second = 0; second < 40 && !player.Sees(Localization::LevelResult::COMPLETE); second += 2)
      fireAll(), player.Wait(2);
    EXPECT_TRUE(player.Sees(Localization::LevelResult::COMPLETE));
  };
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"leaving", [&] { GiveUp(player); }}, {"losing", HitTrainDeadly}, {"winning", win}};

  // Taken before the first run. After each ending the scenes must hold exactly this again, so
  // leftovers can't pile up unnoticed from one ending to the next.
  const auto inLobby = inUse();
  for (auto& [how, end] : endings) {
    SCOPED_TRACE(how);
    player.Tap(Localization::MainUI::PLAY);
    player.Wait(3);
    fireAll();
    // Two volleys 0.8 seconds apart, so the end meets attacks in different phases.
    player.Wait(0.8f);
    fireAll();
    end();
    // Confirms whatever the ending puts in the way, for at most 20 seconds.
    for (int second = 0; second < 20 && !player.Sees(Localization::MainUI::PLAY); ++second) {
      player.Wait(1);
      if (player.Sees(Localization::Common::CONFIRM)) player.Tap(Localization::Common::CONFIRM);
    }
    WaitForLobby(player);
    player.Wait(1);  // the dust of those who died settles
    EXPECT_EQ(inUse(), inLobby);
    // Short sounds may ring out in this time. What still plays afterwards was not stopped with the
    // run.
    player.Wait(3);
    EXPECT_THAT(Get<SfxPlayer>().Playing(), IsEmpty());
  }
}

TEST_F(BoostersTest, WithoutTheReactorANewcomerIsLedToACardAndKeepsItsBooster) {
  SwitchReactorOff(player.Services());
  std::erase(Get<ITutorialProgress>().Model().passedTutorials, TutorialIDs::FirstBattleBooster);
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  Take(CardType::BlockWeapon, BlockWeaponType::MachineGun, 0);
  InGame<ILevelProgressService>()->ChangeStageIndex(2);

  // Closes the program in the middle of a run and accepts the offer to continue it. The order
  // matters: the checkpoint is saved before the kill, and the reactor and lessons are set again
  // before the confirmation lets the run go on.
  auto continueRun = [&] {
    // A copy, since the model goes away with the program.
    const std::vector<std::string> lessons = Get<ITutorialProgress>().Model().passedTutorials;
    Get<IReviveService>().SaveReviveCheckpoint();
    player.Kill();
    player.WaitFor("the question", [&] { return player.Sees(Localization::Common::CONFIRM); });
    // It was switched off in the services of the closed program, and these are new ones.
    SwitchReactorOff(player.Services());
    Get<ITutorialProgress>().Model().passedTutorials = lessons;  // a returning player has passed all
    player.Tap(Localization::Common::CONFIRM);
  };

  // The cards stay untouched, so the experience below leads to a choice that waits for the
  // lesson's hand.
  player.TakesCards = false;
  Get<IExpViewController>().AddProgressForKill(100);
  WaitForHand(player);
  continueRun();  // the card is still due
  WaitForHand(player);
  // Fetched only after the restart, as the view of the earlier program is gone.
  auto& overlay = *Get<IViewService>().GetView<OverlayTutorialPanel>(ViewName::OverlayTutorialPanel);
  player.Wait(1);
  // Taps where the hand points, so a hand that shows the wrong place fails the test.
  player.TapAt(*overlay.Fingertip());
  WaitForBooster();
  EXPECT_FALSE(overlay.IsShown());
  EXPECT_THAT(Get<IRunBoostersService>().Slots(), ElementsAre(ghost));

  // From here on the booster is owned and its lesson passed. The second restart must bring back
  // one slot, not two, and the damage bonus of this card, which is the first value in the row for
  // rarity 0.
  Take(CardType::AllTowerBuff, AllTowerBuffType::ghostDmg, 0);
  Get<PassedTutorials>().MarkPassed(TutorialIDs::FirstBattleBooster);
  continueRun();
  player.Wait(0.5f);
  ASSERT_EQ(Get<BoostersPanelController>().Slots().size(), 1u);
  EXPECT_EQ(Get<ReactorAbilityDamageHolder>().GetPercent(ghost),
            BuffValues(player.Services(), AllTowerBuffType::ghostDmg)[0][0]);
}

TEST_F(BoostersTest, AMilestoneLeadsToTheReactorWhereItsBoosterIsEquippedAndRaised) {
  // Fixed levels and a base of 60 make the numbers on the card predictable: 60 and 84 before the
  // upgrade, 132 after it.
  FixReactorLevels(player.Services());
  for (BoosterBalanceData& row : EditTable<BoosterBalanceConfig>(player.Services()).boosters)
    if (row.boosterType == drones) row.value = row.values.at(0) = 60;
  // Exactly the price of the five steps taken below, which reach the milestone.
  Get<SoftCurrencyService>().SetAmount(
      Get<ITowerLevelingService>().GetUpgradePrice(TowerStatType::Attack, 5));
  player.Wait(4);  // the tab is unlocked
  // The tab is found by the end of its object path, not by a text.
  for (const Tappable& tab : FindTappable())
    if (tab.path.ends_with("tab TowerUpgrade")) player.TapAt(tab.place);
  player.Wait(0.5f);
  EXPECT_FALSE(player.Sees(Localization::Reactor::TITLE));
  Get<ITowerLevelingService>().Upgrade(TowerStatType::Attack, 5);
  player.WaitFor("the new booster", [&] { return player.Sees(Localization::Boosters::NEW_ABILITY); });
  player.Tap(Localization::Common::CONTINUE);
  player.Tap(Localization::Reactor::TITLE);

  auto& page = Get<ReactorPanelController>();
  auto& collection = Get<IReactorCollectionService>();
  player.Wait(0.5f);
  collection.AddCards({{drones, 1}});
  TapButton(*page.TryGetFirstEquippableCard()->Button);
  player.Wait(0.5f);
  EXPECT_TRUE(player.Sees("60") && player.Sees("84"));
  TapButton(*page.UpgradeButton());
  player.Wait(0.5f);
  EXPECT_TRUE(page.IsLevelUpShown());
  // Closes the level-up, so that the card's new numbers can be read.
  player.Press(Key::Back);
  player.Wait(0.5f);
  EXPECT_TRUE(player.Sees("132"));
  TapButton(*page.EquipButton());
  // The ghost was there from the start, the drones took the first free slot, and the third stays
  // empty.
  EXPECT_THAT(collection.Equipped(), ElementsAre(ghost, drones, none));
}

TEST_F(BoostersTest, WithFullSlotsThePlayerChoosesOneAndEscapeOnlyLeavesThatChoice) {
  ReactorPanelController& page = OpenReactor();
  auto& collection = Get<IReactorCollectionService>();
  // With the ghost already in place these two fill the three slots, which leaves plasmaRain to be
  // equipped.
  for (BoosterType type : {drones, crystals}) collection.TryEquipToFreeSlot(type);
  // With no free slot, the equip button starts the choice of a slot instead of equipping.
  auto wantToEquip = [&] {
    TapButton(*page.TryGetFirstEquippableCard()->Button);
    player.Wait(0.4f);
    TapButton(*page.EquipButton());
    player.Wait(0.4f);
    EXPECT_TRUE(page.IsSwapMode());
  };
  wantToEquip();
  player.Press(Key::Back);
  EXPECT_TRUE(page.IsShown() && !page.IsSwapMode());
  wantToEquip();
  // Index 1 holds the drones, so plasmaRain takes their place while its neighbours stay.
  TapButton(*Get<IViewService>().GetView<ReactorPageView>(ViewName::ReactorPage)->equippedSlots[1].button);
  EXPECT_THAT(collection.Equipped(), ElementsAre(ghost, plasmaRain, crystals));
  player.Press(Key::Back);
  EXPECT_FALSE(page.IsShown());
}

TEST_F(BoostersTest, ADoubleClickDoesntCloseTheNewLevelsUnread) {
  ReactorPanelController& page = OpenReactor();
  Get<IReactorCollectionService>().AddCards({{drones, 1}});
  // No time passes between these taps. The first opens the new levels, and the others come too
  // soon to close them.
  for (int taps = 0; taps < 4; ++taps) TapButton(*page.EnhanceAllButton());
  EXPECT_TRUE(page.IsLevelUpShown());
  player.Wait(0.3f);
  // The same spot, tapped after a pause, now does close them.
  TapButton(*page.EnhanceAllButton());
  EXPECT_FALSE(page.IsLevelUpShown());
}

TEST_F(BoostersTest, ASummonIsPaidAndGotOnceHoweverItsResultEnds) {
  ReactorPanelController& page = OpenReactor();
  // A copy, because it is still read after the restart below.
  const ReactorBalanceConfig table = EditTable<ReactorBalanceConfig>(player.Services());
  Get<ReactorTokensCurrencyService>().SetAmount(table.summonX10.price + table.summonX1.price);
  player.Tap(FillText("Summon x{0}", table.summonX10.count));
  // Comes while the first result is still open, and must neither pay nor give: the count below
  // holds the cards of the large summon alone. Destroying the view then shows that these don't
  // depend on the result being closed properly.
  page.SummonX1Button()->Click();
  Get<IViewService>().DestroyView(ViewName::ReactorAbilityResultPanel);
  player.Wait(0.5f);
  EXPECT_EQ(AllCards(), table.summonX10.count);

  TapButton(*page.SummonX1Button());
  EXPECT_TRUE(page.IsCraftResultShown());
  // Cut off with the result still open. Cards and payment must already be saved, so the new
  // program has both counts and no tokens. `page` is not used from here on.
  player.Kill();
  WaitForLobby(player);
  EXPECT_EQ(AllCards(), table.summonX10.count + table.summonX1.count);
  EXPECT_EQ(Get<ReactorTokensCurrencyService>().Amount(), 0);
}

// Has its own player instead of the fixture, since two errors are expected here.
TEST(BoostersWithoutTables, PageAndRunWorkAlsoWithUnknownNumbersInTheSave) {
  Player player;
  WaitForLobby(player);
  Container& services = player.Services();
  UnlockAllBoosters(services);
  // An empty table: the summon button reads x0, and neither summoning nor enhancing may take gems.
  EditTable<ReactorBalanceConfig>(services) = {};
  services.Get<GemCurrencyService>().SetAmount(500);
  // A negative level, a number 99 that fits no booster, and four equipped entries where the other
  // tests see three slots.
  services.Get<ICommonProgress>().Model().ReactorData = FromJsonStrictly<ReactorData>(
      R"({"Abilities": {"ghost": {"Level": -4, "Cards": 9}}, "Equipped": [99, 3, 2, 6], "EquippedInitialized": true})");

  auto& page = services.Get<ReactorPanelController>();
  page.Show();
  player.Tap("Summon x0");
  player.Tap(Localization::Reactor::ENHANCE_ALL);
  EXPECT_EQ(services.Get<GemCurrencyService>().Amount(), 500);
  page.Hide();

  services.Get<PassedTutorials>().MarkPassed(TutorialIDs::FirstBattleBooster);
  player.Tap(Localization::MainUI::PLAY);
  player.WaitFor("the ghost", [&] { return services.Get<IBoostersPanelController>().TryGetReadyButton(); });
  // Exactly these two complaints in this order, so a single bad entry must not be reported again
  // and again.
  EXPECT_THAT(player.Errors(),
              ElementsAre(testing::HasSubstr("Booster 99"), testing::HasSubstr("Booster heal")));
}

TEST_F(BoostersTest, AFreeSummonNeedsAWholeAd) {
  auto& table = EditTable<ReactorBalanceConfig>(player.Services());
  // One card for a summon and one free summon a day, set before the page opens.
  table.summonX1.count = table.freeSummonsPerDay = 1;
  ReactorPanelController& page = OpenReactor();
  player.Tap(Localization::Common::FREE);
  player.Wait(1);
  // Leaves the ad after a second. No card comes and the day's only free summon is not used up, as
  // the next tap needs it.
  player.Press(Key::Back);
  player.Wait(1);
  EXPECT_EQ(AllCards(), 0);
  player.Tap(Localization::Common::FREE);
  player.WaitFor("the card", [&] { return page.IsCraftResultShown(); });
  EXPECT_EQ(AllCards(), 1);
  player.Tap(Localization::Common::CLAIM);
  player.Wait(0.5f);
  // The completed ad has used up the free summon.
  EXPECT_TRUE(player.NoLongerSees(Localization::Common::FREE));
}

}  // namespace

}  // namespace Game
