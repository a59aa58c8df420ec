/*
 * Plays rewarded ads through a simulated player: a film watched to its end pays, one broken off
 * pays nothing, and one asked for from a window that is then left brings up no ad screen later.
 * The first test builds a button of its own; those of LateAdTest start in the lobby and share a
 * player and the ad backend, whose settings some of them change to withhold or delay its answer.
 * ExpectNothingToFollow holds their common course: open a window, ask, leave, let the backend
 * answer and watch the screen.
 */
#include <gmock/gmock.h>

#include "Engine/Scene/Template.hpp"
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Levels/IEndAttemptService.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"
#include "Features/Shop/IShopService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/Features/CoinsForAds/ICoinsForAdsService.hpp"
#include "Scripts/Features/Profile/PlayerProfileController.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Scripts/Modules/ViewSystem/ViewConfig.hpp"
#include "Tests/Play/LessonSteps.hpp"

namespace Game {
namespace {

TEST(AdsTest, AButtonRewardsWhoWatchesToTheEnd) {
  Player player;
  WaitForLobby(player);
  int rewards = 0;
  SceneObject& root = player.Services().Get<IUIFactory>().UIOverlayRoot();
  // The offer hangs below the overlay's root and not in a page of the game, so the count of
  // rewards depends on this button alone.
  Instantiate({"Offer",
               [&](SceneObject& offer) {
                 offer.Add<UIRect>().Fill();
                 RewardButton& button = AddRewardAction(offer, "A gift");
                 button.Top(500);
                 button.OnRewardReceived.Always([&] { ++rewards; });
               }},
              {.Parent = &root, .Services = &player.Services()});

  player.Tap(Localization::Publisher::CUSTOM_REWARD);
  player.Wait(2);
  EXPECT_TRUE(player.Services().Get<TimeScaleService>().IsGamePaused());
  // Back is pressed while the film still pauses the game. It breaks the film off, so the count has
  // to stay at 0.
  player.Press(Key::Back);
  player.Wait(1);
  EXPECT_EQ(rewards, 0);

  player.Tap(Localization::Publisher::CUSTOM_REWARD);
  player.WaitFor("the gift", [&] { return rewards > 0; });
  // The extra second would reveal a reward that is paid twice.
  player.Wait(1);
  EXPECT_EQ(rewards, 1);
  EXPECT_FALSE(player.Services().Get<TimeScaleService>().IsGamePaused());

  EXPECT_TRUE(player.Sees(Localization::Common::FREE));
  // With tickets in hand the same button pays at once: one of the two is spent, the second reward
  // comes without a film, and 1 ticket is left.
  InGame<TicketsCurrencyService>()->SetAmount(2);
  player.Tap("A gift 1");
  EXPECT_EQ(rewards, 2);
  EXPECT_EQ(InGame<TicketsCurrencyService>()->Amount(), 1);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// Comes to each window that offers an ad, asks for one that doesn't come, and goes.
struct LateAdTest : testing::Test {
  LateAdTest() {
    WaitForLobby(player);
    player.Wait(0.5f);
  }

  static LocalBackend& Backend() { return *InGame<LocalBackend>(); }
  void TapAd() {
    std::optional<Vec2> ad;
    player.WaitFor("an ad's button", [&] {
      // When several ad buttons are on the screen, the last one found is kept.
      for (const Tappable& button : FindTappable())
        if (button.object->Find<RewardButton>()) ad = button.place;
      return ad.has_value();
    });
    player.Wait(0.5f);
    player.TapAt(*ad);
  }
  // After a second the ad comes, or it never does and the player would be told.
  void ExpectNothingToFollow(const std::string& where, const std::function<void()>& open,
                             const std::function<void()>& leave) {
    // Each window goes through two rounds that differ only in what the backend does once the
    // player has left.
    for (RewardedAds then : {RewardedAds::none, RewardedAds::screen}) {
      SCOPED_TRACE(where + (then == RewardedAds::none ? ", without ads" : ", with a late one"));
      // No ad may come yet, or the request would be over before the window is left.
      Backend().Config().RewardedAds = RewardedAds::none;
      int waiting = 0;
      // The two signals keep a balance of open requests: 1 after the tap, and back to 0 by the
      // time leave returns. A window that forgot its request would leave it at 1.
      Connection started = InGame<IAdsService>()->OnRewardStarted.Connect([&] { ++waiting; });
      Connection ended = InGame<IAdsService>()->OnRewardEnded.Connect([&] { --waiting; });
      open();
      TapAd();
      EXPECT_EQ(waiting, 1);
      leave();
      EXPECT_EQ(waiting, 0);
      Backend().Config().RewardedAds = then;
      // Eight looks, half a second apart, cover four seconds, well past the second after which an
      // ad would come.
      for (int look = 0; look < 8; ++look) {
        player.Wait(0.5f);
        for (const Tappable& button : FindTappable())
          EXPECT_THAT(button.path, testing::Not(testing::ContainsRegex("AdScreen|BadConnection")));
      }
    }
  }

  Player player;
};

TEST_F(LateAdTest, NothingFollowsWhoClosesAWindowOfTheLobby) {
  auto escape = [&] {
    player.Press(Key::Back);
    player.Wait(0.1f);
  };
  ExpectNothingToFollow("more coins", [] { InGame<IMoreCoinsPopupProvider>()->Show(); }, escape);
  ExpectNothingToFollow(
      "more energy", [] { Engine::Run(InGame<IShopService>()->ShowEnergyKit(), "the kit"); }, escape);
  InGame<IPlayerService>()->SetDisplayName("Ada");
  InGame<IGameUIHolder>()->PreLevelPanel->ProfileButton->Click();
  auto& profile = *InGame<IViewService>()->GetView<PlayerProfilePopUp>(ViewName::PlayerProfilePopUp);
  // The profile is opened once for both rounds. Each escape is meant for the editing of the name,
  // and the one after the rounds for the profile itself.
  auto rename = [&] {
    profile.NameAreaButton->Click();
    player.Wait(0.4f);
    player.Type("Zed");
  };
  ExpectNothingToFollow("a new name", rename, escape);
  escape();
}

TEST_F(LateAdTest, AFilmThatHasEndedPaysWhoeverStillReachesForItsWayOut) {
  auto isFilmThere = [] {
    return std::ranges::any_of(FindTappable(), [](const Tappable& button) {
      return button.path.find("AdScreen") != std::string::npos;
    });
  };
  auto& energy = *InGame<IEnergyService>();
  // Spends all there is, so that any energy at the end can be put down to the film.
  energy.TrySpend(energy.Amount());
  Engine::Run(InGame<IShopService>()->ShowEnergyKit(), "the kit");
  TapAd();
  player.WaitFor("the film", isFilmThere);
  player.WaitFor("its end", [&] { return !isFilmThere(); });
  // The film is already over here, so Back may close the kit but must not cost the reward.
  player.Press(Key::Back);
  player.Wait(1);
  EXPECT_GT(energy.Amount(), 0);
}

TEST_F(LateAdTest, AFilmsWayOutDoesntPauseTheBattleThatGoesOnBelow) {
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(1);
  std::optional<Vec2> wayOut;
  auto isFilmThere = [&] {
    // Also notes where the film's button is, since that place is tapped after the film has gone.
    for (const Tappable& button : FindTappable())
      if (button.path.find("AdScreen") != std::string::npos && button.object->Find<BaseButton>())
        return wayOut = button.place, true;
    return false;
  };
  // Asked of the service directly, so no window of an offer lies between the film and the battle.
  Task<bool> film = InGame<IAdsService>()->TryShowReward("any", {}, {});
  player.WaitFor("the film", isFilmThere);
  player.WaitFor("its end", [&] { return film.IsOver(); });
  auto& time = *InGame<TimeScaleService>();
  // Taps and Back that come right after the film's end must not reach the battle below.
  for (int tries = 0; tries < 3; ++tries) {
    player.TapAt(*wayOut);
    player.Press(Key::Back);
    EXPECT_FALSE(time.IsGamePaused());
  }
  player.Wait(0.2f);
  // The counterproof: a moment later the same place does pause the game. Without it the checks
  // above would also pass if nothing lay below the film's button.
  player.TapAt(*wayOut);
  EXPECT_TRUE(time.IsGamePaused()) << "the pause isn't below it";
}

TEST_F(LateAdTest, NothingFollowsWhoLeavesAPage) {
  InGame<IGeneralProgressService>()->SetLevelShowNumber(4);
  InGame<IPassengerCollectionService>()->Unlock(PassengerType::barman);
  UpgradeTrainToReactor(player.Services());
  player.Tap(Localization::Common::CONTINUE);  // the news of a booster
  auto& pages = *InGame<IToolbarService>();
  auto leave = [&] {
    pages.GoTo(PageId::Battle);
    player.Wait(0.1f);
  };
  ExpectNothingToFollow("the passengers", [&] { pages.GoTo(PageId::Passengers); }, leave);
  ExpectNothingToFollow("the shop", [&] { pages.GoTo(PageId::Store); }, leave);
  // The reactor is opened from the train's page, so the toolbar goes there first and gets time to
  // arrive.
  auto openReactor = [&] {
    pages.GoTo(PageId::TowerUpgrade);
    player.Wait(0.3f);
    InGame<ReactorPanelController>()->Show();
  };
  ExpectNothingToFollow("the reactor", openReactor, [&] {
    player.Press(Key::Back);
    player.Wait(0.1f);
  });
}

// Covers both orders of a paid summon and a free one. The tokens suffice for exactly one summon,
// so the second can only come from the film.
TEST_F(LateAdTest, ASummonEndsTheWaitForAFilmAndOneThatPlaysPays) {
  constexpr int Second = 60;
  InGame<IGeneralProgressService>()->SetLevelShowNumber(4);
  UpgradeTrainToReactor(player.Services());
  player.Tap(Localization::Common::CONTINUE);  // the news of a booster
  InGame<ReactorTokensCurrencyService>()->SetAmount(
      EditTable<ReactorBalanceConfig>(player.Services()).summonX1.price);
  auto& reactor = *InGame<ReactorPanelController>();
  InGame<IToolbarService>()->GoTo(PageId::TowerUpgrade);
  player.Wait(0.3f);
  reactor.Show();
  player.Wait(0.5f);
  Ref<RewardButton> free;
  for (const Tappable& button : FindTappable())
    if (auto* found = button.object->Find<RewardButton>()) free = found;
  ASSERT_TRUE(free);
  // Counts results that were closed, not summons that were begun, so a claim has to be complete
  // before it shows.
  int summons = 0;
  Connection closed = reactor.CraftResultClosed.Connect([&] { ++summons; });
  auto isFilmShown = [] { return InGame<LocalBackend>()->IsAdShown(); };
  auto claimSummon = [&] {
    player.WaitFor("the summon", [&] { return reactor.IsCraftResultShown(); });
    // Two seconds outlast the answer's delay of 60 frames, so a film that was still on its way
    // would be seen by the check below.
    player.Wait(2);
    EXPECT_FALSE(isFilmShown());
    // The condition acts as well as asks: it taps the claim button whenever that can be pressed,
    // until the result has closed.
    player.WaitFor("its end", [&] {
      if (BaseButton* claim = reactor.CraftClaimButton(); claim && claim->IsVisibleAndInteractable())
        player.TapAt(claim->ButtonRect().AreaInWindow().Center());
      return !reactor.IsCraftResultShown();
    });
  };

  Backend().Config().AnswerFrames = Second;
  TapAd();
  // Tapped while the ad's answer is still pending, which must drop the request and let the paid
  // summon through.
  player.TapAt(reactor.SummonX1Button()->ButtonRect().AreaInWindow().Center());
  claimSummon();
  EXPECT_EQ(summons, 1);

  TapAd();
  player.WaitFor("the film", isFilmShown);
  // The button is switched off while its film plays. The reward must not depend on it any more.
  free->SetActiveState(false);
  claimSummon();
  EXPECT_EQ(summons, 2);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST_F(LateAdTest, NothingFollowsWhoLeavesTheRun) {
  // Three windows with two rounds each start six runs, so energy is laid in beforehand.
  InGame<IEnergyService>()->Add(100, false);
  // Left to himself the player might deal with cards and stops, and so close the windows that this
  // test has to leave open.
  player.TakesCards = false;
  player.AtStops.reset();
  auto inRun = [&](const std::function<void()>& open) {
    // The action is captured by value, because the returned function is called after the
    // argument's reference may have expired.
    return [this, open] {
      if (player.Sees(Localization::Common::CONFIRM))
        player.Tap(Localization::Common::CONFIRM);  // the result of the run before
      player.Tap(Localization::MainUI::PLAY);
      player.WaitFor("the run", [] { return InGame<IGameContextService>()->IsInGameplay(); });
      player.Wait(0.5f);
      open();
    };
  };
  auto leave = [&] {
    // Ends the run itself instead of closing the window, so the window's request has to end along
    // with the run.
    InGame<IEndAttemptService>()->EndAttempt();
    player.Wait(0.1f);
  };
  ExpectNothingToFollow("a wagon on the road", inRun([] { DriveToStop(StageKey::block_on_road, 0); }), leave);
  ExpectNothingToFollow(
      "cards", inRun([] { InGame<ICardsRuntimeShowFlow>()->Show(CardChoicePoint::expLevelUp); }), leave);
  ExpectNothingToFollow("a revive", inRun([] {
                          // Stages count from 0, so the train falls in the second one.
                          InGame<ILevelProgressService>()->ChangeStageIndex(1);
                          HitTrainDeadly();
                        }),
                        leave);
}

}  // namespace
}  // namespace Game
