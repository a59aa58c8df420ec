/*
 * Plays the lobby as a user would: scrolling levels, starting runs, paying energy, switching tabs,
 * watching unlocks and reading notes. Each test gets a fresh player who already stands in the
 * lobby, and reaches the live panels through the accessors of the fixture. Input comes in two
 * ways: a direct Click reaches a button whatever covers it, while TapAt goes through a point on
 * the screen and so meets whatever lies on top. Game state moves on in the waits, so their lengths
 * and places are part of what is tested.
 */
#include <gmock/gmock.h>

#include "Engine/Audio/Audio.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/UI/Carousel.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/DailyRewards/IDailyRewardsService.hpp"
#include "Features/Energy/EnergyConfig.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelController.hpp"
#include "Features/Levels/Carousel/LevelScrollPanelView.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"
#include "Tests/EditTable.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class LobbyTest : public testing::Test {
 protected:
  LobbyTest() {
    WaitForLobby(_player);
    _player.Wait(1);
  }
  KestrowPreLevelPanel& Panel() { return *InGame<IGameUIHolder>()->PreLevelPanel; }
  LevelScrollPanelController& Levels() { return *InGame<LevelScrollPanelController>(); }
  ToolbarView& Toolbar() { return *Panel().toolbarGroup; }
  IToolbarService& Pages() { return _player.Services().Get<IToolbarService>(); }
  // Waits long enough for the level carousel to come to rest, so clicks in a row move one level
  // each.
  void Click(const Ref<BaseButton>& button) {
    button->Click();
    _player.Wait(0.6f);
  }

  Player _player;
};

TEST_F(LobbyTest, OnlyTheOwnLevelCanBeStartedUntilAllAreOpen) {
  // Counts the pictures below the level panel that show the lock icon at this moment.
  auto locks = [this] {
    return std::ranges::count(Panel().LevelScrollPanelView->Object().FindAllBelow<UIPicture>(),
                              &Pictures::Find("icons/lock"), &UIPicture::Shown);
  };
  Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 2);
  EXPECT_GT(locks(), 0);
  EXPECT_TRUE(_player.NoLongerSees(Localization::MainUI::PLAY));

  _player.Tap(Localization::Levels::BACK_TO_CURRENT_ROUTE);
  _player.Wait(0.6f);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 1);
  EXPECT_TRUE(_player.Sees(Localization::MainUI::PLAY));

  // The same step to level 2 is repeated with the locks off, so only the lock setting can explain
  // the different result.
  Levels().SetLockLevels(false);
  Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_TRUE(_player.Sees(Localization::MainUI::PLAY));
  EXPECT_TRUE(_player.NoLongerSees(Localization::Levels::BACK_TO_CURRENT_ROUTE));
  EXPECT_EQ(locks(), 0);
}

TEST_F(LobbyTest, ALevelWhosePlaceIsMissingCostsNothingAndStartWorksAgain) {
  Levels().SetLockLevels(false);
  // Four steps from level 1 lead to level 5, the one whose place is spoiled below.
  for (int i = 0; i < 4; ++i) Click(Panel().LevelScrollPanelView->rightButton);
  const auto& energy = _player.Services().Get<IEnergyService>();
  const int64_t before = energy.Amount();
  const LocationConfig& place = _player.Services().Get<LevelSequenceService>().GetLocation(5);
  std::string& pictures = const_cast<LocationConfig&>(place).Pictures;
  const std::string good = std::exchange(pictures, "nowhere");
  _player.Tap(Localization::MainUI::PLAY);
  _player.Wait(1);
  EXPECT_THAT(_player.Errors(), testing::Contains(testing::HasSubstr("nowhere is missing")));
  EXPECT_EQ(energy.Amount(), before);
  // The failed start must leave a level standing behind the lobby.
  EXPECT_TRUE(InGame<ILevelContext>()->CurrentLevel);

  pictures = good;
  EXPECT_TRUE(_player.Sees(Localization::MainUI::PLAY));
  // Two clicks with no wait between them must start one run; the check for exactly one StartCost
  // below would catch a second payment.
  for (int taps = 0; taps < 2; ++taps) Panel().StartButton->Click();
  _player.WaitFor("the run", [&] { return energy.Amount() < before; });
  // Gives a late second payment time to show, since WaitFor returns at the first drop in energy.
  _player.Wait(1);
  EXPECT_EQ(energy.Amount(), before - energy.StartCost());
  EXPECT_EQ(InGame<ILevelContext>()->LevelShowNumber, 5);
}

// Its last button lies over START.
TEST_F(LobbyTest, ADoubleClickThatClaimsTheDaysRewardStartsNoRun) {
  const auto& energy = _player.Services().Get<IEnergyService>();
  const int64_t before = energy.Amount();
  // Emptied so that there is a reward to claim, whatever the fresh player has already received.
  _player.Services().Get<ICommonProgress>().Model().DailyRewardsData = {};
  const Task<> rewards = _player.Services().Get<IDailyRewardsService>().ShowPanel();
  _player.Tap(Localization::Common::CLAIM);
  _player.Wait(3);
  // Kept in a local, because the iterator into it is still needed for its place after the panel
  // has closed.
  const std::vector<Tappable> buttons = FindTappable();
  auto claim = std::ranges::find(buttons, _player.Text(Localization::Common::CLAIM), &Tappable::text);
  ASSERT_NE(claim, buttons.end());
  const auto& sound = _player.Services().Get<Audio>();
  EXPECT_EQ(sound.Get("MusicLowpass"), 2000);
  // The first tap claims, the second follows 0.2 s later at the same point and must not fall
  // through to START.
  for (float wait : {0.2f, 1.0f}) _player.TapAt(claim->place), _player.Wait(wait);
  EXPECT_EQ(sound.Get("MusicLowpass"), 22000);
  EXPECT_EQ(energy.Amount(), before);
  // A third tap at the same point does start a run, which shows that START really lay under the
  // button and the check above was no accident.
  _player.TapAt(claim->place);
  _player.WaitFor("the run", [&] { return energy.Amount() < before; });
}

TEST_F(LobbyTest, ThePictureGlidesFromTheStationToTheRoad) {
  auto shown = [] { return Camera::Main()->Picture().Center(); };
  Vec2 last = shown();
  Panel().StartButton->Click();
  // Thirty steps of 0.01 s cover 0.3 s of the move; a jump in any of them would exceed the limit
  // of 0.4 units.
  for (int frame = 0; frame < 30; ++frame) {
    _player.Wait(0.01f);
    EXPECT_LT(Distance(last, shown()), 0.4f) << "units within frame " << frame;
    last = shown();
  }
  EXPECT_NEAR(last.y, 0, 1e-3f);
}

TEST_F(LobbyTest, ThePriceOfStartIsRedWhileItCantBePaid) {
  auto& energy = _player.Services().Get<IEnergyService>();
  // 90 seconds are 1 minute and 30 seconds, the text that is looked for below.
  EditTable<EnergyConfig>(_player.Services()).TimeToRegenerate = 90;
  auto color = [this] { return Panel().StartButton->energyCost->Style().color; };
  EXPECT_EQ(color(), Paint::Ink);
  const auto all = int(energy.Amount());
  energy.TrySpend(all);
  // Checked without a wait, so the colour has to follow the spending at once.
  EXPECT_EQ(color(), NotEnoughColor);
  _player.Wait(0.1f);
  EXPECT_TRUE(_player.Sees("1m 30s"));  // until the next energy
  energy.Add(all, true);
  EXPECT_EQ(color(), Paint::Ink);
}

// The levels go on behind the offer that a press on START has brought, and may hide START.
TEST_F(LobbyTest, TheOfferOfEnergyCanBeClosedWhicheverLevelComesToRestBehindIt) {
  auto& energy = _player.Services().Get<IEnergyService>();
  auto& input = _player.Services().Get<Input>();
  // Leaves a single energy, too little for a start, so the press on START brings the offer.
  energy.TrySpend(int(energy.Amount()) - 1);
  auto& levels = *Panel().Object().FindBelow<Carousel>();
  int hidden = 0;
  // The number of 1 ms frames between letting go and tapping START, so the offer opens at
  // different moments of the carousel's glide.
  for (int frames : {1, 8, 20}) {
    Vec2 finger = levels.Object().Get<UIRect>().AreaInWindow().Center();
    input.PointerDown(finger);
    // Four moves of 15 to the left make a swipe of 60, let go while the levels are in motion.
    for (int frame = 0; frame < 4; ++frame) {
      _player.Wait(0.001f);
      input.PointerMoved(finger -= {15, 0});
    }
    input.PointerUp(finger);
    for (int frame = 0; frame < frames; ++frame) _player.Wait(0.001f);
    _player.TapAt(Panel().StartButton->ButtonRect().AreaInWindow().Center());
    _player.Wait(1);
    ASSERT_TRUE(_player.Sees(Localization::Shop::MORE_ENERGY));
    // START may have vanished by now, depending on the level that came to rest; closing the offer
    // has to work either way.
    hidden += !Panel().StartButton->Object().IsActive();
    _player.Press(Key::Back);
    _player.Wait(1);
    EXPECT_TRUE(_player.NoLongerSees(Localization::Shop::MORE_ENERGY));
    // Returns to the first level so that each round starts from the same place.
    levels.ScrollTo(0, 0);
    _player.Wait(1);
  }
  // At least one of the timings must have hidden START, or the hard case was never tried.
  EXPECT_GT(hidden, 0);
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(LobbyTest, ATabTakesNoTouchWhileTheLevelsPlaceIsLoaded) {
  // With the tab unlocked, only the loading can be the reason why it ignores the touch.
  Pages().UnlockSilently({PageId::Inventory});
  Panel().UpdateButtonsLockedState();
  Levels().SetLockLevels(false);
  for (int i = 0; i < 4; ++i) Click(Panel().LevelScrollPanelView->rightButton);
  // Delays the pictures, so that the tap on the tab falls between PLAY and the start of the run.
  Pictures::LoadAfter(30);
  _player.Tap(Localization::MainUI::PLAY);
  // Confirms that the loading is still under way when the tab is touched.
  EXPECT_FALSE(InGame<IGameContextService>()->IsInGameplay());
  _player.TapAt(Toolbar().GetButton(PageId::Inventory)->ButtonRect().AreaInWindow().Center());
  _player.WaitFor("the run", [] { return InGame<IGameContextService>()->IsInGameplay(); });
  EXPECT_EQ(Panel().CurrentPageId(), PageId::Battle);
}

TEST_F(LobbyTest, ASwipeBackBeforeTheNextLevelHasSettledBringsStartBack) {
  // Clicked directly, without the fixture's wait, so the scroll back begins while the step to
  // level 2 is still running.
  Panel().LevelScrollPanelView->rightButton->Click();
  Panel().Object().FindBelow<Carousel>()->ScrollTo(0, 0.4f);
  _player.Wait(0.6f);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 1);
  EXPECT_TRUE(_player.Sees(Localization::MainUI::PLAY));
}

TEST_F(LobbyTest, LevelsHaveNoEnd) {
  // Starting from level 1, twenty steps to the right end at 21.
  for (int i = 0; i < 20; ++i) Click(Panel().LevelScrollPanelView->rightButton);
  EXPECT_EQ(Levels().HighlightedLevelShowNumber(), 21);
  EXPECT_TRUE(_player.Sees("21. Wasteland Carnival"));
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(LobbyTest, APageThatDoesNotExistChangesNothing) {
  EXPECT_THROW(Panel().OnPageSelected(PageId::Events), std::out_of_range);
  _player.TapAt(Toolbar().GetButtonTransform(PageId::Store)->AreaInWindow().Center());  // locked
  EXPECT_EQ(Panel().CurrentPageId(), PageId::Battle);
  EXPECT_TRUE(_player.Sees(Localization::MainUI::PLAY));
}

TEST_F(LobbyTest, TheSelectedTabIsWiderAndAnInstantPlacementStays) {
  // The slide towards Inventory is overtaken by an instant placement on Battle. The wait of 0.3 s
  // outlasts its 0.15 s, so a slide that was still alive would have moved the selector away.
  Toolbar().OffsetSelector(PageId::Inventory, 0.15f);
  Toolbar().OffsetSelector(PageId::Battle, 0);
  _player.Wait(0.3f);
  EXPECT_TRUE(Toolbar().GetItem(PageId::Battle)->IsSelected());
  // Upper right anchors as fractions of the bar. From Passengers at 0.35 to Battle at 0.65 lies
  // 0.3, against 0.175 from Inventory to Passengers, and Battle also rises to 1.05.
  const std::pair<PageId, Vec2> corners[] = {{PageId::Inventory, {0.175f, 1}},
                                             {PageId::Passengers, {0.35f, 1}},
                                             {PageId::Battle, {0.65f, 1.05f}},
                                             {PageId::TowerUpgrade, {1, 1}}};
  for (auto& [page, corner] : corners)
    EXPECT_LT(Distance(Toolbar().GetButtonTransform(page)->AnchorMax(), corner), 1e-4f) << int(page);
}

TEST_F(LobbyTest, ATabInFocusStandsAloneAndTakesNoPress) {
  Toolbar().OnPlayShake(PageId::Battle);
  Toolbar().FlightTargetState(PageId::Battle, true, false);
  EXPECT_FALSE(Toolbar().IsButtonAvailable(PageId::Battle));
  EXPECT_EQ(Toolbar().GetButtonTransform(PageId::Store)->SizeDelta().y, -122);
  Toolbar().FlightTargetState(PageId::Battle, false, false);
  _player.Wait(0.3f);
  EXPECT_FALSE(Toolbar().Object().IsActive());
  // Ending the focus has left the whole toolbar inactive, so it must be enabled before its tabs
  // take a press again.
  Toolbar().Enable();
  EXPECT_TRUE(Toolbar().IsButtonAvailable(PageId::Battle));
}

TEST_F(LobbyTest, UnlocksPlayInTurnAndEscapeSkipsOne) {
  Pages().Unlock({PageId::Passengers, PageId::Store});
  _player.Wait(0.5f);
  EXPECT_TRUE(_player.Sees(Localization::Menu::PASSENGERS));
  EXPECT_TRUE(Toolbar().GetItem(PageId::Passengers)->IsLocked());
  _player.Press(Key::Back);
  // Back ends only the unlock that is playing: Passengers opens, while Store stays locked until
  // its own turn.
  EXPECT_FALSE(Toolbar().GetItem(PageId::Passengers)->IsLocked());
  EXPECT_TRUE(Toolbar().GetItem(PageId::Store)->IsLocked());
  _player.WaitFor("the shop's tab", [&] { return Toolbar().IsButtonAvailable(PageId::Store); });
  EXPECT_THAT(_player.Errors(), testing::IsEmpty());
}

TEST_F(LobbyTest, AnUnlockThatIsCutShortOpensItsTabAndLeavesTheNextQueued) {
  Pages().Unlock({PageId::Passengers, PageId::Store});
  _player.Wait(0.5f);
  // Starting a run interrupts the first unlock. Its tab counts as open all the same, and only
  // Store, which had not begun, remains in the queue.
  Panel().StartButton->Click();
  _player.Wait(0.2f);
  EXPECT_FALSE(Pages().IsPageLockedOnToolbar(PageId::Passengers));
  EXPECT_THAT(Pages().PendingUnlockAnimations(), testing::ElementsAre(PageId::Store));
  EXPECT_TRUE(_player.NoLongerSees(Localization::Menu::PASSENGERS));
}

TEST_F(LobbyTest, NotesStayOnTheScreenAndAreNoWindows) {
  auto& notes = _player.Services().Get<IInfoTooltipService>();
  const auto& windows = _player.Services().Get<IWindowRegistry>().OpenedWindows();
  const size_t open = windows.size();
  const std::string longText = "This note says so much that a single line of the screen can never hold it";
  // The places 1e6 and -50 lie far out on opposite sides, so both notes have to be moved back for
  // their texts to be uncut.
  notes.ShowInfoTooltip(longText, 1e6f);
  notes.ShowInfoTooltip(-50, {{"icons/attack", "Damage", "+5", StatStatusType::UP}});
  _player.Wait(1);
  EXPECT_TRUE(_player.Sees(longText) && _player.Sees("Damage"));
  for (const VisibleText& text : FindVisibleTexts()) EXPECT_FALSE(text.cut) << text.text;
  EXPECT_EQ(windows.size(), open);
  // The long note must have gone by itself after 1.6 s in all.
  _player.Wait(0.6f);
  EXPECT_TRUE(_player.NoLongerSees(longText));

  notes.ShowInfoTooltip("Again", 100);
  _player.Wait(0.3f);
  // Only 0.3 s old, this note would still be showing, so its absence is the work of ClearTooltips.
  notes.ClearTooltips();
  EXPECT_TRUE(_player.NoLongerSees("Again"));
}

}  // namespace
}  // namespace Game
