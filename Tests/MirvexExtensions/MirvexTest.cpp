/*
 * Tests Mirvex against a fake backend, and then LocalBackend itself. In the first group the test
 * plays the SDK: it calls the functions that the fake has kept and moves time with world.Frame. In
 * the second a LocalBackend from the container runs on preferences that the test fills, and its
 * Config is changed before or between the calls.
 */
#include "MirvexExtensions/Mirvex.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Tests/MirvexExtensions/FakeBackend.hpp"

namespace Game {
namespace {

struct MirvexTest : testing::Test {
  MirvexTest() {
    // The fake is bound before Mirvex is got, so the calls of Mirvex end in the backend that the
    // tests steer.
    container.BindExisting<FakeBackend, MirvexBackend>(backend);
    container.Bind<Mirvex>();
    mirvex = &container.Get<Mirvex>();
  }
  void ShowRewarded(std::string place = "revive") {
    mirvex->showRewarded(place, [this](bool earned) { answers.push_back(earned); });
  }

  // Members go in reverse order, so the container and the Mirvex in it end before the backend and
  // the world.
  ConsoleRecorder console;
  World world;
  FakeBackend backend;
  Container container{"test"};
  Mirvex* mirvex;
  std::vector<bool> answers;
};

TEST_F(MirvexTest, IsReadyWithTheLastStepAndStartsOnce) {
  mirvex->init();
  // Readiness comes with step 7 itself, not with a number that is high enough: 9 must not do.
  for (int step : {1, 2, 3, 4, 5, 6, 9}) {
    backend.step(step);
    EXPECT_FALSE(mirvex->isInitialized());
  }
  backend.step(7);
  EXPECT_TRUE(mirvex->isInitialized());
  // The second init leaves the state alone and logs one line, which is also the first line of the
  // whole test.
  mirvex->init();
  EXPECT_TRUE(mirvex->isInitialized());
  EXPECT_EQ(console.Lines().at(0).text, "Mirvex Initialize method has already been called.");
}

TEST_F(MirvexTest, AnAdAnswersItsOwnRequestOnce) {
  ShowRewarded("none");
  EXPECT_EQ(answers, std::vector{false});
  ShowRewarded();
  // A copy, because the next ad that is accepted puts its own function into backend.close.
  auto closeFirst = backend.close;
  ShowRewarded();  // while the first is shown
  EXPECT_EQ(answers, (std::vector{false, false}));
  closeFirst(true);
  // The ad has been answered by now, so this second call must add nothing to the three answers.
  closeFirst(true);
  EXPECT_EQ(answers, (std::vector{false, false, true}));

  ShowRewarded();
  // The first ad's function comes while another ad is open. It must not answer for that one, whose
  // answer is still to come from backend.close.
  closeFirst(true);  // late
  EXPECT_EQ(answers.size(), 3u);
  backend.close(false);
  EXPECT_EQ(answers, (std::vector{false, false, true, false}));
}

TEST_F(MirvexTest, ARefusedAdLeavesTheWayFree) {
  backend.refuses = true;
  ShowRewarded();
  // A refused rewarded ad answers false. A refused interstitial just returns false and doesn't
  // call its function, or a true would follow in answers.
  EXPECT_FALSE(mirvex->showInterstitial("break", [this] { answers.push_back(true); }));
  EXPECT_EQ(answers, std::vector{false});
  backend.refuses = false;
  // This would fail if one of the refusals had left an ad marked as shown. No function is passed
  // this time, and closing must cope with that.
  EXPECT_TRUE(mirvex->showInterstitial("break"));
  backend.close(false);
}

TEST_F(MirvexTest, AvailabilityIsAskedAnewAfterHalfASecondForEachPlaceAndKind) {
  EXPECT_FALSE(mirvex->isRewardedAvailable("none"));
  EXPECT_TRUE(mirvex->isRewardedAvailable("revive"));
  EXPECT_TRUE(mirvex->isInterstitialAvailable("revive", 0));
  // Three questions for two places: "revive" is asked once for each kind of ad.
  EXPECT_EQ(backend.questions, 3);
  world.Frame(0.3f);
  // After 0.3 seconds the kept answer serves and the count stays at 3. At 0.6 seconds it is too
  // old, and a fourth question goes out.
  EXPECT_FALSE(mirvex->isRewardedAvailable("none"));
  EXPECT_EQ(backend.questions, 3);
  world.Frame(0.3f);
  mirvex->isRewardedAvailable("none");
  EXPECT_EQ(backend.questions, 4);
}

TEST_F(MirvexTest, WithoutADocumentTheGameConfigIsEmpty) {
  // Document() now returns null, yet gameConfig must still give an object to read from.
  backend.hasDocument = false;
  EXPECT_EQ(mirvex->gameConfig().debug_enabled, 0);
  EXPECT_EQ(mirvex->gameConfig().ab_config, "");
}

struct LocalBackendTest : testing::Test {
  LocalBackendTest() {
    container.BindExisting<Preferences>(preferences);
    container.Bind<LocalBackend>();
  }
  LocalBackend& Start() {
    // Get gives the same backend each time, so a test can change its Config first and call Start
    // afterwards.
    LocalBackend& backend = container.Get<LocalBackend>();
    backend.Start([this](int step) { lastStep = step; });
    return backend;
  }
  Preferences preferences{Preferences::InMemory};
  Container container{"test"};
  int lastStep = 0;
};

TEST_F(LocalBackendTest, IsReadyAtOnceWithTheDocumentThatTheBuildJoined) {
  const RemoteConfig* document = Start().Document();
  // 7 is the step at which Mirvex counts as ready, and it is reported before Start returns.
  EXPECT_EQ(lastStep, 7);
  ASSERT_TRUE(document);
  EXPECT_NE(document->game_settings.ab_config.find("flags"), std::string::npos);
  EXPECT_EQ(document->ads_settings.mv_interstitial_popup_delay, 5);
}

TEST_F(LocalBackendTest, SpeaksOnlyLanguagesThatItHasTextsFor) {
  // There are no texts for "xx", so the backend must settle on a language whose file exists.
  preferences.SetText("Language", "xx");
  LocalBackend& backend = Start();
  EXPECT_TRUE(std::filesystem::exists(Folders::Assets() / "Texts" / (backend.Language() + ".json")));
  // The path leads out of the folder and back to the file of "en", which exists. Looking for the
  // file alone would accept it, so the name itself has to be checked.
  EXPECT_FALSE(backend.OverrideLanguage("../Texts/en"));
  EXPECT_TRUE(backend.OverrideLanguage("en"));
  EXPECT_EQ(preferences.GetText("Language"), "en");
}

TEST_F(LocalBackendTest, SpeaksTheLanguageOfTheLocaleUntilThePlayerChooses) {
  const char* set = std::getenv("LC_ALL");
  // Copied, because setenv may invalidate what getenv returned, and null when the variable isn't
  // set.
  const std::string before = set ? set : "";
  auto languageIn = [&](const char* locale) {
    ::setenv("LC_ALL", locale, 1);
    // A new container for each locale gives a backend that hasn't settled on a language yet. The
    // preferences are shared, so a stored choice would carry over.
    Container fresh{"locale"};
    fresh.BindExisting<Preferences>(preferences);
    fresh.Bind<LocalBackend>();
    LocalBackend& backend = fresh.Get<LocalBackend>();
    backend.Start([](int) {});
    return backend.Language();
  };
  // The part before the underscore or dot decides, except for Chinese, where the region picks the
  // script: CN gives zh-Hans, TW and HK give zh-Hant. Locales without a language here fall back to
  // "en".
  const std::pair<const char*, const char*> cases[] = {
      {"de_AT.UTF-8", "de"},      {"ja", "ja"},         {"ru_RU@euro", "ru"}, {"zh_CN.UTF-8", "zh-Hans"},
      {"zh_TW.UTF-8", "zh-Hant"}, {"zh_HK", "zh-Hant"}, {"kok_IN", "en"},     {"C.UTF-8", "en"}};
  for (auto [locale, language] : cases) EXPECT_EQ(languageIn(locale), language) << locale;
  // A stored choice goes before the locale, so de_DE now gives "ru".
  preferences.SetText("Language", "ru");
  EXPECT_EQ(languageIn("de_DE"), "ru");
  ::setenv("LC_ALL", before.c_str(), 1);
}

TEST_F(LocalBackendTest, AnAddressThatCannotBeOpenedIsNamedAndCountsAsEmpty) {
  // The flag says whether the address can be opened. A web address needs a host after the scheme,
  // a mail address something on both sides of the @ and no space, and other schemes are refused.
  const std::pair<std::string, bool> cases[] = {{"https://example.org/help?game=1", true},
                                                {"http://127.0.0.1:7350/help", true},
                                                {"mailto:help@example.org", true},
                                                {"mailto:help@example.org?subject=Train", true},
                                                {"", false},
                                                {"example.org/help", false},
                                                {"help@example.org", false},
                                                {"https://", false},
                                                {"mailto:", false},
                                                {"mailto:help", false},
                                                {"mailto:help @example.org", false},
                                                {"file:///etc/passwd", false}};
  // Static, so that the function needs no capture and can stay set when the test is over.
  static std::string opened;
  SetBrowser([](const std::string& address) { return opened = address, true; });
  for (const auto& [address, isOpened] : cases) {
    SCOPED_TRACE(address);
    // A new recorder for each address, or a warning about an earlier one could be found again.
    ConsoleRecorder console;
    LocalBackend& backend = container.Get<LocalBackend>();
    // Set before Start, which is when an address that can't be opened is named. An empty one
    // counts as not filled in and brings no warning.
    backend.Config().SupportPage = backend.Config().PrivacyPolicyLink = address;
    Start();
    const std::string expected = isOpened ? address : "";
    EXPECT_EQ(backend.SupportPage(), expected);
    EXPECT_EQ(backend.PrivacyPolicyLink(), expected);
    for (const char* name : {"SupportPage '", "PrivacyPolicyLink '"})
      EXPECT_EQ(console.Has(name + address + "' can't be opened"), !isOpened && !address.empty());
    opened.clear();
    EXPECT_EQ(OpenPageOrMail(address), isOpened);
    EXPECT_EQ(opened, expected);
    // This one goes by the start of the address, so mail links, which OpenPageOrMail takes, are
    // refused here.
    EXPECT_EQ(OpenInBrowser(address), address.starts_with("http")) << "as a server may have sent it";
  }
}

TEST_F(LocalBackendTest, RewardedAdsFollowTheSetting) {
  LocalBackend& backend = Start();
  std::vector<bool> answers;
  std::function<void(bool)> close;
  auto show = [&] {
    return backend.ShowAd(AdKind::Rewarded, "x", [&](bool earned) { answers.push_back(earned); });
  };
  // The screen just keeps onClosed, so the request stays unanswered until the test calls close.
  backend.SetAdScreen([&](AdKind, auto onClosed) { close = onClosed; });
  EXPECT_TRUE(show());
  EXPECT_TRUE(answers.empty());
  close(false);
  backend.Config().RewardedAds = RewardedAds::instant;
  EXPECT_TRUE(show());
  // The false came from the closed screen. The true was there as soon as ShowAd returned, without
  // a screen.
  EXPECT_EQ(answers, (std::vector{false, true}));
  backend.Config().RewardedAds = RewardedAds::none;
  EXPECT_FALSE(show());
  EXPECT_FALSE(backend.IsAdAvailable(AdKind::Interstitial, "x"));
}

}  // namespace
}  // namespace Game
