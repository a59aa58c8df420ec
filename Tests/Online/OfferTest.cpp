/*
 * Plays through the offer that promises a reward in place of an interstitial ad, and through what
 * surrounds it: consent, skips, the icon form, layouts from the remote document and the
 * developer's menu. The fixture brings a player to the lobby, adjusts the local backend and counts
 * in closings how often a flow has reported its end. A test then asks for an ad, acts through
 * taps, keys and waiting, and compares closings, gems and game speed with what they were before. A
 * setting has to be in place before the ask that should meet it.
 */
#include "Engine/Storage/Files.hpp"
#include "Engine/UI/Seen.hpp"
#include "Features/Stops/AdBreak/AdBreakBalanceConfig.hpp"
#include "MirvexExtensions/LumoBridge.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "MirvexExtensions/Rii/RiiPopups.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Tutorial/TutorialPanel.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Tests/Engine/Net/TestServer.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"
#include "Tests/Online/Published.hpp"
#include "Tests/Play/DeveloperSteps.hpp"

namespace Game {
namespace {

struct OfferTest : testing::Test {
  OfferTest() {
    WaitForLobby(player);
    Get<LocalBackend>().Config().Interstitials = true;
    // Ask uses this place by default. Tests that want the other path ask for "plain", which is not
    // on this list.
    DocumentOf(player.Services()).ads_settings.tovak_config = {.force_placements = {"forced"}};
  }
  template <class T>
  T& Get() {
    return player.Services().Get<T>();
  }
  // The result tells whether a flow began; its end is reported later through the callback, which
  // raises closings.
  bool Ask(const std::string& place = "forced") {
    return Get<Mirvex>().showInterstitial(place, [this] { ++closings; });
  }
  int64_t Gems() { return Get<ICurrencyWallet>().TryGet(CurrencyType::Gem)->Amount(); }
  // Escape closes an ad as soon as it can be closed.
  void CloseAdAfter(float seconds) {
    // The flow must not end by itself during the given seconds. A failed assertion leaves this
    // helper but not the test that called it.
    const int before = closings;
    player.Wait(seconds);
    ASSERT_EQ(closings, before);
    // One press a second, because an ad may refuse to close at first. After ten tries the loop
    // gives up silently, and the caller's own check of closings has to report it.
    for (int second = 0; second < 10 && closings == before; ++second) player.Press(Key::Back), player.Wait(1);
  }
  void WatchToTheEnd() {
    // Call this while the film still runs: an end that came earlier is already part of the count,
    // and the wait would be for another one.
    const int before = closings;
    player.WaitFor("the end of the film", [&] { return closings > before; });
  }
  MirvexRiiPopup& Popup() { return MirvexRiiPopup::GetInstance(Get<MirvexAssets>()); }

  Player player;
  int closings = 0;
};

TEST_F(OfferTest, EveryWayEndsTheFlowOnceAndOnlyWatchingPays) {
  // A speed other than the usual one shows that the end of a flow restores what was set before the
  // pause, and does not simply go back to 1.
  Get<TimeScaleService>().ChangeGameSpeed(2);
  const struct {
    const char* way;
    std::function<void()> play;
    int gems;
  } cases[] = {
      {"watching", [&] { player.Tap(Localization::Publisher::WATCH), WatchToTheEnd(); }, 25},
      {"a film that comes late",
       [&] {
         // The setting belongs to the player that all cases share, so it goes back to 0 before the
         // next case begins.
         Get<LocalBackend>().Config().AnswerFrames = 60;
         player.Tap(Localization::Publisher::WATCH), WatchToTheEnd();
         Get<LocalBackend>().Config().AnswerFrames = 0;
       },
       25},
      {"closing the film early", [&] { player.Tap(Localization::Publisher::WATCH), CloseAdAfter(1); }, 0},
      {"declining", [&] { player.Tap(Localization::Publisher::DECLINE), CloseAdAfter(1); }, 0},
      {"Escape", [&] { player.Press(Key::Back), CloseAdAfter(1); }, 0},
      {"waiting", [&] { CloseAdAfter(9); }, 0},
  };
  // The cases run one after another in the same game, so each one also shows that the flow before
  // it left nothing behind that blocks a new ask.
  for (auto& [way, play, gems] : cases) {
    SCOPED_TRACE(way);
    const int64_t before = Gems();
    closings = 0;
    ASSERT_TRUE(Ask());
    // A second ask is refused while the first is under way. Its callback must stay silent too, or
    // closings would be 2 at the end.
    EXPECT_FALSE(Ask());
    player.Wait(0.2f);
    EXPECT_TRUE(player.Sees("+25 gems") && Get<TimeScaleService>().IsGamePaused());
    play();
    // These seconds give a second report of the same end time to arrive, so that the count of 1
    // below means exactly once.
    player.Wait(3);
    EXPECT_EQ(closings, 1);
    EXPECT_EQ(Gems() - before, gems);
    EXPECT_EQ(Get<TimeScaleService>().GetCurrentSpeed(), 2);
  }
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST_F(OfferTest, AfterAnAdBreakTheGameStandsUntilOfferAndAdAreOver) {
  DocumentOf(player.Services()).ads_settings.tovak_config = {.force_placements = {""}};
  // The configuration service hands out a const object; the cast changes the very one the running
  // game reads.
  const_cast<AdBreakBalanceConfig&>(Get<IConfigService>().Get<AdBreakBalanceConfig>()).showOnlyAfterStage = 2;
  player.Tap(Localization::MainUI::PLAY);
  player.Wait(0.5f);
  Get<ICommonProgress>().Model().IsRateUsShown = true;
  for (bool watches : {true, false}) {
    const int64_t before = Gems();
    DriveToStop(StageKey::death_point, 0);
    // Polls for at most 30 seconds, since the moment at which the offer follows the stop is not
    // fixed here.
    for (int second = 0; second < 30 && !Popup().IsShowing(); ++second) player.Wait(1);
    ASSERT_TRUE(Popup().IsShowing());
    // Taken while the offer is up. Four seconds later the offer has gone and the clock must still
    // show this value, so the pause has to last across the change from offer to ad.
    const double stoodAt = player.World().Clock().GameTime();
    watches ? player.Tap(Localization::Publisher::WATCH) : player.Press(Key::Back);
    player.Wait(4);
    EXPECT_FALSE(Popup().IsShowing());
    EXPECT_EQ(player.World().Clock().GameTime(), stoodAt);
    player.WaitFor("the road", [&] { return !Get<TimeScaleService>().IsGamePaused(); });
    // The gems were counted before the drive, so anything earned on the way would also upset this
    // sum.
    EXPECT_EQ(Gems() - before, watches ? 25 : 0);
  }
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

// The lobby goes on beneath them.
TEST_F(OfferTest, OfferAndAdTakeEscapeBeforeALessonThatBeginsLater) {
  auto& lesson = *Get<IViewService>().GetView<OverlayTutorialPanel>(ViewName::OverlayTutorialPanel);
  ASSERT_TRUE(Ask());
  // The first Escape closes the offer and the second its ad. That the second one arrived is seen
  // from closings, which has to be 1 after the loop.
  for (const char* top : {"the offer", "its ad"}) {
    // Hiding and showing the lesson again makes it the latest to open in each round, so a rule
    // that gives Escape to the newest view would fail here.
    lesson.HideImmediately();
    lesson.ShowImmediately();
    player.Press(Key::Back);
    player.Wait(1);
    EXPECT_FALSE(Popup().IsShowing()) << top;
  }
  EXPECT_EQ(closings, 1);
}

TEST_F(OfferTest, TheResizersTellWhetherABoxIsLargeEnough) {
  UIRect& box = AddBox(Popup(), "box");
  auto& offer = box.Object().Add<RiiBoxResizer>();
  auto& promotion = box.Object().Add<PromoBoxResizer>();
  // Sizes are judged as rounded pixels: 472.5 reads as 472 and misses the 473 of the promotion,
  // while 472.8 reads as 473 and passes. The offer also reports the aspect, width by height: 472.5
  // / 779 is 0.607, the same as its required 270 / 445.
  const struct {
    Vec2 size;
    const char *ofOffer, *ofPromotion;
  } cases[] = {
      {{208, 208}, "Current 208×208 px | Aspect 1.000 (WRONG) | TOO SMALL", "current 208×208 px | TOO SMALL"},
      {{472.5f, 779}, "Current 472×779 px | Aspect 0.607 (OK) | SIZE OK", "current 472×779 px | TOO SMALL"},
      {{472.8f, 473}, "Current 473×473 px | Aspect 1.000 (WRONG) | SIZE OK", "current 473×473 px | OK"}};
  for (auto& [size, ofOffer, ofPromotion] : cases) {
    // The layout has to be done before the resizers recalculate, so that they find the new size.
    box.Size(size).LayOutNow();
    offer.Recalculate(), promotion.Recalculate();
    EXPECT_EQ(offer.status, std::string("Required ≥ 270×445 px | ") + ofOffer);
    EXPECT_EQ(promotion.status, std::string("Ref 1080×2400 (ScreenFit) | need ≥ 473 px | ") + ofPromotion);
  }
  // The demand follows the width of the reference: 630 / 1440 and 472.5 / 1080 are both 0.4375,
  // and 473 is the latter rounded up.
  promotion.overrideReferenceResolution = true;
  promotion.Recalculate();
  EXPECT_THAT(promotion.status, testing::StartsWith("Ref 1440×2960 (override) | need ≥ 630 px"));
}

TEST_F(OfferTest, SkipsAndTimeWithoutAdsAreHonoured) {
  // Leaves the reward set in the backend, and returns once the film has ended and the reward is
  // earned.
  auto earn = [&](RCRiiRewardItemDTO reward) {
    Get<LocalBackend>().Config().OfferReward = reward;
    ASSERT_TRUE(Ask());
    player.Tap(Localization::Publisher::WATCH);
    WatchToTheEnd();
  };
  // Two skips pay for the two asks that follow, one at a place with an offer and one without. Each
  // flow ends within a second with a notice. The next earn needs a real offer to tap, so it also
  // shows that both skips are used up.
  earn({.type = MVRiiRewardType::Skip, .amount = 2});
  for (const char* place : {"forced", "plain"}) {
    closings = 0;
    EXPECT_TRUE(Ask(place));
    player.Wait(1);
    EXPECT_TRUE(closings == 1 && player.Sees(Localization::Publisher::AD_SKIPPED)) << place;
    // Without this pause the notice of the first round could be taken for that of the second.
    player.Wait(2);
  }
  // The 20 seconds run from the end of the film. Until then asks are refused outright, unlike
  // skipped ones, which are accepted and end at once.
  earn({.type = MVRiiRewardType::RemoveAd, .duration = 20});
  EXPECT_FALSE(Ask() || Ask("plain"));
  player.Wait(20);
  EXPECT_TRUE(Ask("plain"));
}

TEST_F(OfferTest, ARewardThatCannotBeReadIsNotGiven) {
  const int64_t before = Gems();
  auto& backend = Get<LocalBackend>();
  // The reward is broken JSON, yet the offer still opens and runs out: its countdown is 3 seconds
  // and the wait is 4.
  backend.OnRewardInsteadInterstitialUiStart(MVRiiUiState::Full, 3, "{", false);
  EXPECT_TRUE(Popup().IsShowing());
  player.Wait(4);
  EXPECT_FALSE(Popup().IsShowing());
  // This one parses, but it is a list and holds no reward.
  backend.OnRewardInsteadInterstitialReceived("[]");
  player.Wait(1);
  EXPECT_EQ(Gems(), before);
}

TEST_F(OfferTest, AnIconOpensAndRunsOutWithoutAnAd) {
  Get<LocalBackend>().Config().OfferBeginsAsIcon = true;
  std::vector<MVRiiPopupState> states;
  // The countdown of 3 seconds goes on from icon to full offer: 0.5 seconds before the tap and 3
  // after it are enough to close it.
  Get<Mirvex>().Ads().ShowInterstitialOrRewarded(
      "any", 3, [&](MVRiiPopupState state) { states.push_back(state); }, [&] { ++closings; }, false);
  player.Wait(0.5f);
  // As an icon the offer leaves the game running, in contrast to the full one.
  EXPECT_FALSE(Get<TimeScaleService>().IsGamePaused());
  player.TapAt(Popup().iconDynamicLayoutBuilder->Object().Get<UIRect>().AreaInWindow().Center());
  player.Wait(3);
  EXPECT_THAT(states, testing::ElementsAre(MVRiiPopupState::Minified, MVRiiPopupState::Full,
                                           MVRiiPopupState::Closed));
  EXPECT_EQ(closings, 1);
}

TEST_F(OfferTest, NoSecondAdOpensAndNoIconLiesOverTheFirst) {
  // The refusal has to come within the call itself. An empty optional does not equal false, so a
  // callback that was not called counts as a failure too.
  auto isRefused = [&] {
    std::optional<bool> isEarned;
    Get<Mirvex>().showRewarded("any", [&](bool earned) { isEarned = earned; });
    return isEarned == false;
  };
  ASSERT_TRUE(Ask());
  player.Tap(Localization::Publisher::WATCH);
  player.Wait(1);
  EXPECT_TRUE(isRefused());
  WatchToTheEnd();

  Get<LocalBackend>().Config().OfferBeginsAsIcon = true;
  // The icon's eight seconds must stand still while the ad covers it. The waits below add up to
  // 11.5 seconds, so without that the icon would have run out by the last check.
  Get<Mirvex>().Ads().ShowInterstitialOrRewarded("any", 8, {}, {}, false);
  auto isIconThere = [&] { return Popup().iconDynamicLayoutBuilder->Object().IsActiveInScene(); };
  player.Wait(0.5f);
  EXPECT_TRUE(isIconThere());
  ASSERT_TRUE(Ask("plain"));
  player.Wait(4);
  EXPECT_FALSE(isIconThere());
  EXPECT_TRUE(isRefused());
  player.Wait(7);  // five and a half of its eight seconds have passed
  EXPECT_TRUE(isIconThere());
}

TEST_F(OfferTest, OneCountdownRunsAtATimeAndEndsThoughItsAdIsGone) {
  int shows = 0;
  // The first callback is for the moment the ad is due, the second for the end of the flow.
  auto count = [&] {
    return Get<Mirvex>().showInterstitialWithPopup("plain", 3, [&] { ++shows; }, [&] { ++closings; });
  };
  EXPECT_TRUE(count());
  EXPECT_FALSE(count());
  // The ad disappears while the countdown runs. After 1.5 of the 3 seconds the remaining 1.5 are
  // shown as 2, and both callbacks must still come, once each.
  Get<LocalBackend>().Config().Interstitials = false;
  player.Wait(1.5f);
  EXPECT_TRUE(player.Sees("2"));
  player.Wait(2);
  EXPECT_EQ(std::pair(shows, closings), std::pair(1, 1));
}

TEST_F(OfferTest, ALayoutRestylesIt) {
  TemporaryFolder folder;
  // Each picture is one pixel high and named after its width, which is the path the server gives
  // it.
  for (int side : {8, 2049})
    WritePng(folder / std::to_string(side), {side, 1, std::vector<uint32_t>(size_t(side))});
  TestServer server([&](httplib::Server& routes) { routes.set_mount_point("/", folder); });
  std::string& layout = DocumentOf(player.Services()).game_settings.rii_config_ui;
  // Opens an offer with the given layout and returns its texts and buttons with one corner of each
  // as strings, so that two layouts can be compared as a whole. With 500 seconds the offer does
  // not run out in between.
  auto show = [&](const std::string& text) {
    Popup().Hide();
    layout = text;
    Get<LocalBackend>().ShowRewardInsteadInterstitial("any", 500, false);
    player.Wait(0.3f);
    std::vector<std::string> seen;
    for (const VisibleText& shown : FindVisibleTexts())
      seen.push_back(fmt::format("{} {} {}", shown.text, shown.written.min.x, shown.written.min.y));
    for (const Tappable& button : FindTappable())
      seen.push_back(fmt::format("{} {} {}", button.path, button.area.max.x, button.area.max.y));
    return seen;
  };
  const auto plain = show("");
  EXPECT_EQ(show(R"({"popup": {"rows": [{"id": "Hint[2]", "is_enabled": false}], "spacing": 5}})"), plain);
  // Exporting the layout and reading it back must change nothing. The export is taken before show
  // hides the popup.
  EXPECT_EQ(show(WriteRiiLayout({.popup = Popup().popupDynamicLayoutBuilder->Export(),
                                 .icon = Popup().iconDynamicLayoutBuilder->Export()})),
            plain);

  // The row that moves changes the ids of those after it.
  show(
      R"({"popup": {"rows": [{"id": "Hint[2]", "position": 0, "blocks": [{"id": "Text[0]", "text": {"text": "Look"}}]},
      {"id": "Amount[1]", "is_enabled": false},
      {"id": "Amount[2]", "blocks": [{"id": "Text[0]", "text": {"text_pattern": "{amount} {$ui/publisher/watch} {$odd}{duration}"}}]},
      {"id": "Timer[3]", "blocks": [{"id": "Timer[0]", "timer": {"text_pattern": "{2}"}}]}]}})");
  // In the amount's pattern {amount} becomes 25, a key after $ becomes its translation, and a key
  // without one stands as its own name, here "odd".
  for (const char* text : {"Look", "25 Watch odd", "s 500"}) EXPECT_TRUE(player.Sees(text)) << text;

  auto& icon = Popup()
                   .popupDynamicLayoutBuilder->Object()
                   .FindBelow<CustomizableRewardIcon>()
                   ->Object()
                   .Get<UIPicture>();
  // Pictures may come from the game's resources or from a web address. A path that climbs out of
  // the resources is refused, and so is a picture 2049 pixels wide.
  for (auto [reference, isFound] : {std::pair<std::string, bool>("res:icons/gift", true),
                                    {"../../etc/passwd", false},
                                    {server.Address() + "/8", true},
                                    {server.Address() + "/2049", false}}) {
    // The callback gets a null picture on failure, which is stored as false; empty means that no
    // answer has come yet.
    std::optional<bool> found;
    Get<RIIPopupUtils>().LoadSprite(icon, reference, [&](const Picture* picture) { found = picture; });
    ASSERT_TRUE(RunFramesUntil([&] { return found.has_value(); }));
    EXPECT_EQ(found, isFound) << reference;
  }
}

TEST_F(OfferTest, ARestyledButtonDoesWhatItDidUntilALayoutChangesThatToo) {
  // A new title leaves the button's action alone, so the film plays and pays. A new type replaces
  // the action: nothing is paid and the offer stays open.
  const struct {
    const char* button;
    int gems;
  } cases[] = {{R"({"title": {"text": "Film"}})", 25}, {R"({"type": 0})", 0}};
  for (auto& [button, gems] : cases) {
    SCOPED_TRACE(button);
    DocumentOf(player.Services()).game_settings.rii_config_ui = fmt::format(
        R"({{"popup": {{"rows": [{{"id": "Buttons[4]", "blocks": [{{"id": "Watch[1]", "button": {}}}]}}]}}}})",
        button);
    const int64_t before = Gems();
    ASSERT_TRUE(Ask());
    // The second layout gives no title, yet the button still answers to the one from the first.
    player.Tap("Film");
    if (gems > 0) WatchToTheEnd();
    EXPECT_EQ(Popup().IsShowing(), gems == 0);
    EXPECT_EQ(Gems() - before, gems);
  }
}

TEST(PublisherTest, ConsentIsAskedUntilItIsAnsweredAndAgainWhenItIsRevoked) {
  // The setting is made while the services are being set up, before the game gets as far as
  // asking.
  Player player([](Container& services) { services.Get<LocalBackend>().Config().AsksForConsent = true; });
  player.Tap(Localization::Publisher::CONSENT_ACCEPT);
  player.Tap(Localization::Common::OK);
  // The game starts again after this, so the answer has to come from what was stored.
  player.Kill();
  WaitForLobby(player);
  EXPECT_TRUE(player.NoLongerSees(Localization::Publisher::CONSENT_ACCEPT));
  EXPECT_EQ(player.Services().Get<LocalBackend>().Consent(), true);
  player.Services().Get<Mirvex>().revokeGdprConsent();
  // Confirming without accepting first counts as a refusal.
  player.Tap(Localization::Common::OK);
  EXPECT_EQ(player.Services().Get<LocalBackend>().Consent(), false);
}

TEST(PublisherTest, TheDevelopersMenuShowsEachOfferAndNoticeAndSwitchesAdsOff) {
  Player player({}, 500, {}, Player::Kind::Developer);
  WaitForLobby(player);
  TapDebugRow(player, "Build", "Publisher's menu");
  auto& mirvex = player.Services().Get<Mirvex>();
  auto& popup = MirvexRiiPopup::GetInstance(player.Services().Get<MirvexAssets>());
  // Runs over the enum itself, so a new reward type fails here until the menu has a button named
  // after it.
  for (const EnumMember& reward : MembersOf<MVRiiRewardType>()) {
    player.Tap(fmt::format("Offer: {}", reward.name));
    EXPECT_TRUE(popup.IsShowing()) << reward.name;
    player.Tap(Localization::Publisher::DECLINE);
    player.Tap("SDK");
  }
  for (auto [button, text] : {std::pair("Reward notice", "+25 gems"), {"Skip notice", "Ad skipped"}}) {
    player.Tap(button);
    player.WaitFor(text, [&] { return player.Sees(text); });
    player.Tap("SDK");
  }

  int updates = 0, answers = 0;
  Connection updated = mirvex.config().remoteConfigUpdated.Connect([&] { ++updates; });
  for (const Tappable& button : FindTappable())
    if (button.object->Name == "toggle") player.TapAt(button.place);
  EXPECT_EQ(updates, 1);
  // With ads off, both calls have to answer before they return, as no time passes here. The
  // rewarded one must report true, or the sum would be 1.
  mirvex.showRewarded("any", [&](bool earned) { answers += earned; });
  EXPECT_TRUE(mirvex.showInterstitial("any", [&] { ++answers; }));
  EXPECT_EQ(answers, 2);
  EXPECT_THAT(player.Errors(), testing::IsEmpty());
}

TEST(PublisherTest, SmallHelpersKeepTheirRules) {
  RiiBoxResizer resizer;
  // The width is kept and the height follows the ratio 270 to 445: 300 × 445 / 270 is 494.4,
  // rounded up to 495. Without the ratio the height is raised just to its minimum.
  EXPECT_EQ(resizer.GetTargetSize({300, 300}), (Vec2{300, 495}));
  resizer.keepAspectRatio = false;
  EXPECT_EQ(resizer.GetTargetSize({300, 300}), (Vec2{300, 445}));
  EXPECT_EQ(LumoBridge::DeserializeData<int>("a", LumoBridge::SerializeData(5)), 5);
  // Broken data gives an empty result and does not throw.
  EXPECT_EQ(LumoBridge::DeserializeData<int>("a", "{"), std::nullopt);
}

}  // namespace
}  // namespace Game
