/*
 * Lets the train be destroyed during a run and checks the offer to revive it: when it appears,
 * what it does to income and health, and how it ends when accepted, refused or overtaken by the
 * end of the run. The fixture starts a run from the lobby with rewarded ads that answer at once.
 * Tests that want the offer first move on to stage index 1, because the opening battle has none.
 * The last test replaces the ads service to see which placement is asked for.
 */
#include <gmock/gmock.h>

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Stops/Revive/RevivePanel.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/Ads/IAdsService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/IPlayerDeathPendingService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

class ReviveTest : public testing::Test {
 protected:
  ReviveTest() {
    // Set before the run starts, so that accepting the offer needs no more than a short wait.
    _player.Services().Get<LocalBackend>().Config().RewardedAds = RewardedAds::instant;
    _player.Tap(Localization::MainUI::PLAY);
    _player.Wait(0.5f);
  }
  // Income stays blocked from the deadly hit until the player is revived, which makes this service
  // the measure of whether a decision has been made.
  IPlayerDeathPendingService& Pending() { return _player.Services().Get<IPlayerDeathPendingService>(); }
  void HitDeadly() {
    HitTrainDeadly();
    _player.Wait(1.5f);  // the blasts come first
  }

  Player _player;
};

TEST_F(ReviveTest, IsOfferedOnce) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitDeadly();
  EXPECT_TRUE(_player.Sees(Localization::Revive::REVIVE));
  EXPECT_FALSE(_player.Sees(Localization::Revive::NO_THANKS));  // not at once
  // A second hit while the offer is open must neither spoil it nor release the income.
  HitDeadly();
  EXPECT_TRUE(Pending().IsIncomeBlocked());
  _player.Tap(Localization::Revive::REVIVE);
  _player.Wait(0.5f);
  EXPECT_FALSE(Pending().IsIncomeBlocked());
  EXPECT_EQ(TrainBody().HealthComponent().HealthPercent(), 100);

  // Waits until the shield given by the revival has run out, or the next hit would do nothing.
  _player.Wait(4);  // the shield
  HitDeadly();
  // No second offer comes in the same run, yet the death still blocks the income.
  EXPECT_TRUE(_player.NoLongerSees(Localization::Revive::REVIVE));
  EXPECT_TRUE(Pending().IsIncomeBlocked());
}

TEST_F(ReviveTest, NoHealthIsShownUntilThePlayerHasDecided) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  EXPECT_TRUE(_player.Sees("100%"));
  // Without the wait in HitDeadly, so that the counter is read before the offer comes.
  HitTrainDeadly();
  EXPECT_TRUE(_player.Sees("0%"));
  _player.Press(Key::Back);  // the pause tells of the train
  _player.Wait(0.5f);
  EXPECT_TRUE(_player.Sees(Localization::Pause::RESUME));
  // The pause must not show full health for a train whose fate is still open. The text was seen
  // before the hit, as NoLongerSees requires.
  EXPECT_TRUE(_player.NoLongerSees("100%"));
  _player.Tap(Localization::Pause::RESUME);
  _player.Tap(Localization::Revive::REVIVE);
  _player.Wait(0.5f);
  EXPECT_TRUE(_player.Sees("100%"));
}

TEST_F(ReviveTest, APressMeantForARaiderStartsNoFilm) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitTrainDeadly();
  _player.WaitFor("the offer", [&] { return _player.Sees(Localization::Revive::REVIVE); });
  // The place is taken beforehand so that TapAt can press without the half second that Tap takes
  // to react.
  const Vec2 button = InGame<IViewService>()
                          ->GetView<RevivePanel>(*Container::Game(), ViewName::RevivePanel)
                          ->RewardButton->ButtonRect()
                          .AreaInWindow()
                          .Center();
  // Each tap takes 0.1 seconds, so these go on for about one second, as when someone is still
  // shooting. None of them may accept the offer; a single tap after half a second of rest does.
  for (int tenth = 0; tenth < 10; ++tenth) _player.TapAt(button);
  EXPECT_TRUE(Pending().IsIncomeBlocked());
  _player.Wait(0.5f);
  _player.TapAt(button);
  _player.Wait(0.2f);
  EXPECT_FALSE(Pending().IsIncomeBlocked());
}

TEST_F(ReviveTest, WhoRefusesLosesTheRun) {
  int deaths = 0;
  // Connected before the hit, so that a death confirmed too early would be counted as well.
  Connection onDeath = Pending().OnDeathConfirmed.Connect([&] { ++deaths; });
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitDeadly();
  // The refusal appears later than the offer; Tap waits for it.
  _player.Tap(Localization::Revive::NO_THANKS);
  _player.Wait(0.2f);
  EXPECT_EQ(deaths, 1);
  EXPECT_TRUE(Pending().WasTowerDestroyEffectPlayed());
}

TEST_F(ReviveTest, TheOfferEndsWithItsRun) {
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitDeadly();
  EXPECT_TRUE(_player.Sees(Localization::Revive::REVIVE));
  // Ends the pending death from outside, without an answer from the player. The offer has to close
  // by itself.
  Pending().Disable();
  _player.Wait(0.5f);
  EXPECT_TRUE(_player.NoLongerSees(Localization::Revive::REVIVE));
}

// The stage isn't changed here, so this is the opening battle: the death counts at once as
// pending, but nothing is offered.
TEST_F(ReviveTest, TheFirstBattleHasNone) {
  HitDeadly();
  EXPECT_FALSE(_player.Sees(Localization::Revive::REVIVE));
  EXPECT_TRUE(Pending().IsIncomeBlocked());
}

// Notes the place of each rewarded ad that is asked for and grants it at once.
struct AskedAds final : IAdsService {
  Task<bool> TryShowReward(std::string place, std::function<void()>, std::function<bool()>) override {
    places.push_back(place);
    co_return true;
  }
  void StopRewardLoading() override {}
  bool IsInterstitialAvailable(const std::string&) override { return false; }
  bool TryShowInterstitial(const std::string&, std::function<void()> onClosed) override {
    // Nothing is shown, but whoever waits for the closing must still be told, or he would wait for
    // ever.
    if (onClosed) onClosed();
    return false;
  }

  std::vector<std::string> places;
};

TEST(ReviveAdTest, ItNamesItsPlacement) {
  // Declared before the player, so it is destroyed after him: the game refers to this object and
  // doesn't own it.
  AskedAds ads;
  Player player;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(0.5f);
  Container::Game()->BindExisting<AskedAds, IAdsService>(ads);  // the panel is made when it is first needed
  InGame<ILevelProgressService>()->ChangeStageIndex(1);
  HitTrainDeadly();
  player.Wait(1.5f);
  player.Tap(Localization::Revive::REVIVE);
  player.Wait(0.2f);
  // The whole list is compared, so asking twice would fail too.
  EXPECT_THAT(ads.places, testing::ElementsAre("ad_rewarded_level_revive"));
}

}  // namespace
}  // namespace Game
