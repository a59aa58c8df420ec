/*
 * Tests the lobby slot that plays promotional clips, from the server's list through download and
 * decoding to impressions, clicks and store pages. The fixture runs a PromoServer that records
 * what it is asked, and can put a script in the place of ffmpeg by changing PATH. A test calls
 * StandIn and fills promo first, then Start, which points the game at the server and waits for the
 * lobby. Since downloads and decoders run outside the game's clock, PlayUntil moves game time and
 * real time together. One test at the end checks the choice between clip and poster by numbers
 * alone.
 */
#include <sys/wait.h>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/UI/Seen.hpp"
#include "Engine/Video/ChildProcess.hpp"
#include "MirvexExtensions/Promo/CrossPromo.hpp"
#include "Scripts/Modules/Backend/SessionService.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"
#include "Tests/Online/Published.hpp"
#include "Tests/Online/Servers.hpp"

namespace Game {
namespace {

struct PromotionTest : testing::Test {
  // PATH belongs to the whole process, so it has to be restored for the tests that follow, among
  // them the one that uses the real decoder.
  ~PromotionTest() override { ::setenv("PATH", pathBefore.c_str(), 1); }

  // In place of ffmpeg: gives so many black frames of the slot's size.
  void StandIn(int frames) {
    // A frame is 180 × 180 pixels of 4 bytes, 129,600 bytes in all, so 90 frames make 11,664,000.
    // The path of head is written out because PATH will hold nothing but this folder, and exec
    // makes the child head itself and not a shell around it.
    WriteFileSafely(programs / "ffmpeg",
                    fmt::format("#!/bin/sh\nexec /usr/bin/head -c {} /dev/zero\n", frames * 180 * 180 * 4));
    // A freshly written file is not executable.
    std::filesystem::permissions(programs / "ffmpeg", std::filesystem::perms::owner_all);
    ::setenv("PATH", programs.c_str(), 1);
  }
  void Start(std::function<void(Container&)> change = {}) {
    // The settings are made while the game is being set up. The test's own change comes last and
    // can therefore replace them.
    player.emplace([=, this](Container& services) {
      auto& service = services.Get<CrossPromoService>();
      service.Config = {server.Address(), "https://store.invalid/?id="};
      if (change) change(services);
    });
    if (!player->Services().Get<LocalBackend>().AllowsPromotion())
      player->Tap(Localization::Common::OK);  // without agreeing
    WaitForLobby(*player);
  }
  // Other threads and programs take real time.
  bool PlayUntil(const std::function<bool()>& condition) {
    // At most 3000 rounds, which is 30 seconds of game time and at least 6 of real time.
    for (int i = 0; i < 3000 && !condition(); ++i)
      player->Wait(0.01f), std::this_thread::sleep_for(std::chrono::milliseconds(2));
    return condition();
  }
  CrossPromo& Slot() {
    // Looked up on each call and not kept, because tests start the game anew.
    for (auto& root : World::Current().Scenes().Permanent().Roots())
      if (auto* slot = root->FindBelow<CrossPromo>()) return *slot;
    throw std::runtime_error("the lobby has no slot");
  }
  // waitpid gives -1 when there is no child, 0 when one is still running, and the id of one that
  // has ended, which it also clears away.
  static bool HasChild() { return waitpid(-1, nullptr, WNOHANG) >= 0; }

  const std::string pathBefore = std::getenv("PATH");
  TemporaryFolder programs;
  // The order of these members matters: the server's handlers use promo, and the player, declared
  // last, is destroyed first, while the server can still answer it.
  Online::PromoServer promo;
  TestServer server{[this](httplib::Server& routes) { promo.Route(routes); }};
  std::optional<Player> player;
};

TEST_F(PromotionTest, VideosTakeTurnsAndEndWithThePage) {
  StandIn(90);
  promo.creatives = {{"a", "film"}, {"b", "film"}};
  // Lines go out in the order of their ids, so this is clip a. The ampersand must reach the
  // store's address as %26 and not begin a new parameter.
  promo.change = [](Online::Json& lines) { lines[0]["app_store_id"] = "a&b"; };
  Start();
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression/a") == 1; }));
  EXPECT_EQ(promo.Count("/impression/b"), 0);
  player->WaitFor("the slot", [] {
    return std::ranges::any_of(
        FindTappable(), [](auto& button) { return button.path.find("promotion") != std::string::npos; });
  });
  player->TapAt(Slot().Object().Get<UIRect>().AreaInWindow().Center());
  // The second impression of a, with one of b in between, shows that the clips take turns and
  // begin again from the start.
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression/a") == 2 && !player->OpenedPages().empty(); }))
      << promo.Count("/impression/a") << " impressions, " << promo.Count("/click") << " clicks";
  EXPECT_EQ(promo.Count("/impression/b"), 1);
  // The click address already has a query, so the id is added with & and not with a second
  // question mark.
  EXPECT_EQ(promo.Count("/click/a?from=train&click_id="), 1);
  EXPECT_THAT(player->OpenedPages(), testing::ElementsAre("https://store.invalid/?id=a%26b"));

  // The decoder is a child process. It runs while the lobby shows the clip and has to be gone
  // within a second of leaving it.
  EXPECT_TRUE(HasChild());
  player->Tap(Localization::MainUI::PLAY);
  player->Wait(1);
  EXPECT_FALSE(HasChild());
  EXPECT_THAT(player->Errors(), testing::IsEmpty());

  // The next start names what it has, and drops what is no longer promoted or was half downloaded.
  promo.creatives.erase("b");
  // The name of a download that was cut short; a finished one has no ".new".
  const auto half = Folders::Data() / "crosspromo_c.mp4.new";
  WriteFileSafely(half, "fi");
  player->Kill();
  ASSERT_TRUE(PlayUntil([&] { return player->Services().Get<CrossPromoService>().IsAvailable(); }));
  // The server counts across both starts, so 1 means that the stored file was used again.
  EXPECT_EQ(promo.Count("/creative/a"), 1);
  EXPECT_FALSE(std::filesystem::exists(Folders::Data() / "crosspromo_b.mp4"));
  EXPECT_FALSE(std::filesystem::exists(half));
}

TEST_F(PromotionTest, AClipThatEndsAtOnceFloodsNobody) {
  StandIn(1);
  promo.creatives = {{"a", "film"}};
  Start();
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression") > 0; }));
  // From the first impression to the fourth there are three gaps. A clip of one frame would fill
  // them almost at once, so more than 2.5 seconds means that repeats are held back.
  const double start = player->World().Clock().GameTime();
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression") > 3; }));
  EXPECT_GT(player->World().Clock().GameTime() - start, 2.5);
}

TEST_F(PromotionTest, AFileThatIsNoVideoLeavesThePlaceEmpty) {
  StandIn(0);
  promo.creatives = {{"a", "no film"}};
  Start();
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression") > 0; }));
  auto isShown = [this] { return Slot().Object().FindBelow<VideoPlayer>() != nullptr; };
  // The impression is sent when the clip begins, before the decoder has turned out to give no
  // frame. After that the slot empties and must not try again in the next 40 seconds.
  EXPECT_TRUE(PlayUntil([&] { return !isShown(); }));
  player->Wait(40);
  EXPECT_FALSE(isShown());
  EXPECT_EQ(promo.Count("/impression"), 1);
  player->Restart();
  // The useless file is not kept, so the next start downloads it again.
  EXPECT_TRUE(PlayUntil([&] { return promo.Count("/creative/a") == 2; }));
}

TEST_F(PromotionTest, NothingIsSentOrShownBetweenTwoConsents) {
  StandIn(90);
  promo.creatives = {{"a", "film"}};
  Start([](Container& services) {
    services.Get<LocalBackend>().Config().AsksForConsent = true;
    services.Get<LocalBackend>().SetConsent(true);
  });
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression") > 0; }));
  auto isShown = [this] { return Slot().Object().FindBelow<VideoPlayer>() != nullptr; };
  EXPECT_TRUE(isShown());
  player->Services().Get<Mirvex>().revokeGdprConsent();
  // No frame runs between the withdrawal and this check: the clip has to vanish within the call.
  EXPECT_FALSE(isShown());
  player->Tap(Localization::Common::OK);
  // Requests already on their way get time to arrive before they are counted.
  player->Wait(1);
  const int before = promo.Count("/");
  player->Wait(40);
  // The 40 seconds above are game time and may pass in an instant, so other threads get some real
  // time as well.
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  EXPECT_EQ(promo.Count("/"), before);
  EXPECT_FALSE(isShown());
  player->Services().Get<Mirvex>().revokeGdprConsent();
  player->Tap(Localization::Publisher::CONSENT_ACCEPT);
  player->Tap(Localization::Common::OK);
  EXPECT_TRUE(PlayUntil([&] { return promo.Count("/") > before && isShown(); }));
}

TEST_F(PromotionTest, AConsentThatIsTakenBackDuringTheDownloadsOnlyDelaysThem) {
  StandIn(90);
  promo.creatives = {{"a", "film"}, {"b", "film"}};
  Start([](Container& services) { services.Get<LocalBackend>().Config().AsksForConsent = true; });
  // Consent is given and withdrawn without a frame in between. The list is still requested, but
  // its answer must not start a download.
  player->Services().Get<LocalBackend>().SetConsent(true);
  player->Services().Get<Mirvex>().revokeGdprConsent();
  player->Tap(Localization::Common::OK);
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/promo") == 1; }));
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  player->Wait(1);
  EXPECT_EQ(promo.Count("/creative/"), 0);
  player->Services().Get<LocalBackend>().SetConsent(true);
  EXPECT_TRUE(PlayUntil([&] { return promo.Count("/impression/") > 0; }));
  // Both clips arrive after the second consent, each fetched once, before the first impression is
  // sent.
  EXPECT_EQ(promo.Count("/creative/"), 2);
}

TEST_F(PromotionTest, NumbersAndTextsStandForEachOther) {
  StandIn(90);
  promo.creatives = {{"a", "film"}, {"b", "film"}};
  // One line has a number where text is usual, the other text where a number is usual. Both must
  // be read, without an error.
  promo.change = [](Online::Json& lines) {
    lines[0]["app_store_id"] = 1234567890123;
    lines[1]["cpm"] = "2.5";
  };
  Start();
  EXPECT_TRUE(PlayUntil([&] { return promo.Count("/creative/") == 2; }));
  EXPECT_THAT(player->Errors(), testing::IsEmpty());
}

TEST_F(PromotionTest, VideoAndPosterCompeteByWhatTheyPay) {
  StandIn(90);
  promo.creatives = {{"a", "film"}};
  promo.change = [](Online::Json& lines) { lines[0]["cpm"] = 2; };
  Start();
  ASSERT_TRUE(PlayUntil([&] { return player->Services().Get<CrossPromoService>().IsAvailable(); }));
  DocumentOf(player->Services()).runtime.inplay_type = 2;
  DocumentOf(player->Services()).ads_settings.inplay_id = "poster";
  // The clip's 2 per thousand views is 0.002 for one. The poster loses with 0.00001 a view and
  // wins with 0.001, although that is less than the clip's, so time on show counts too.
  for (auto [revenue, isVideo] : {std::pair(0.00001, true), {0.001, false}}) {
    player->Services().Get<LocalBackend>().Config().InPlayRevenue = revenue;
    // Showing the slot again makes it choose anew with the changed revenue.
    Slot().Show();
    EXPECT_EQ(Slot().Object().FindBelow<VideoPlayer>() != nullptr, isVideo) << revenue;
  }
}

TEST_F(PromotionTest, HostileLinesWriteNothingAndOpenNothing) {
  StandIn(90);
  promo.creatives = {{"good", "film"}, {"huge", std::string(Http::LargestBody + 1, 'x')}};
  promo.change = [](Online::Json& lines) {
    // A copy, because adding to the list may move its elements. Each bad line differs from this
    // one just in the fields named, so nothing else can explain its refusal.
    const Online::Json good = lines[0];
    for (const std::string& id :
         {std::string("../evil"), std::string("a/b"), std::string(), std::string(101, 'x')})
      lines.emplace_back(good)["external_id"] = id;
    lines.emplace_back(good).update({{"external_id", "local"}, {"creative_url", "file:///etc/passwd"}});
  };
  Start();
  ASSERT_TRUE(PlayUntil([&] { return promo.Count("/impression") > 0; }));
  std::vector<std::string> creatives;
  // Searches subfolders as well. The prefix also matches half downloads, so the oversized clip
  // must not leave one behind.
  for (const auto& file : std::filesystem::recursive_directory_iterator(Folders::Data()))
    if (file.path().filename().string().starts_with("crosspromo_"))
      creatives.push_back(file.path().filename());
  EXPECT_THAT(creatives, testing::ElementsAre("crosspromo_good.mp4"));
  // The lines with bad ids carry the same creative address, so a download for any of them would
  // raise this count.
  EXPECT_EQ(promo.Count("/creative/good"), 1);
}

TEST_F(PromotionTest, NobodyIsAskedWithoutDecoderOrConsentAndThePosterMayStand) {
  promo.creatives = {{"a", "film"}};
  for (bool lacksConsent : {false, true}) {
    ::setenv("PATH", programs.c_str(), 1);
    if (lacksConsent) StandIn(90);
    Start([lacksConsent](Container& services) {
      services.Get<LocalBackend>().Config().AsksForConsent = lacksConsent;
    });
    DocumentOf(player->Services()).runtime.inplay_type = 2;
    DocumentOf(player->Services()).ads_settings.inplay_id = "poster";
    Slot().Show();
    player->Wait(1);
    EXPECT_TRUE(player->Sees(Localization::Publisher::AD_MARK));
    EXPECT_EQ(promo.Count("/"), 0);
  }
}

TEST_F(PromotionTest, TheRealDecoderPlaysAVideoAndRefusesAPlaylist) {
  // This test does not call StandIn, so PATH still leads to the installed programs.
  if (!VideoPlayer::CanPlay()) GTEST_SKIP() << "ffmpeg is not installed";
  const std::filesystem::path video = programs / "film.mp4", playlist = programs / "list.mp4";
  ASSERT_EQ(
      std::system(("ffmpeg -v quiet -f lavfi -i testsrc=duration=0.5:size=64x64 " + video.string()).c_str()),
      0);
  // The name promises a video but the content is a list that refers to one. The player has to
  // refuse it and not follow the reference.
  WriteFileSafely(playlist, "ffconcat version 1.0\nfile film.mp4\n");
  World world;
  auto& screen =
      AddShade(AddCanvas(world.Scenes().Permanent().AddRoot("test"), "test", CanvasKind::Overlay), {})
          .Size({32, 32});
  auto& videoPlayer = screen.Object().Add<VideoPlayer>();
  std::string ending;
  videoPlayer.OnFinished.Always([&] { ending = "played"; });
  videoPlayer.OnError.Always([&](const std::string&) { ending = "refused"; });
  // The two endings differ, so the result of the first file cannot pass for that of the second.
  for (auto [file, expected] : {std::pair(video, "played"), {playlist, "refused"}}) {
    videoPlayer.Play(file);
    ASSERT_TRUE(RunFramesUntil([&] { return !videoPlayer.IsPlaying(); }));
    EXPECT_EQ(ending, expected);
  }
}

TEST_F(PromotionTest, AsShippedTheGameAsksNobodyAndAServerAloneOpensNoSession) {
  Online::GameServer game;
  TestServer gameServer([&](httplib::Server& routes) { game.Route(routes); });
  ServerConfig::Instance().Servers = {{.Host = gameServer.Address().substr(7),
                                       .Scheme = "http",
                                       .Environment = BuildEnvironment::Production}};
  StandIn(90);
  // Started without Start, so the promotion service keeps the settings it ships with.
  player.emplace();
  player->Tap(Localization::MainUI::PLAY);
  player->Wait(10);
  // The list is shared by the whole process and must not reach later tests.
  ServerConfig::Instance().Servers.clear();
  EXPECT_EQ(game.requests, 0);
  EXPECT_FALSE(HasChild());
  // The maps file names the libraries loaded into this process, so libsecret must not even have
  // been loaded.
  EXPECT_EQ(ReadFile("/proc/self/maps").value().find("libsecret"), std::string::npos);
}

TEST(MediationTest, TheBetterPaidWinsTheSlot) {
  using enum InPlayMediationWinner;
  // The same revenue of 0.00003 loses when the poster stands for 20 seconds and wins at 10 or 0.
  // Force gives it the slot even without revenue. When neither pays anything the clip wins, and
  // 1e-9 is enough to turn that round.
  const struct {
    double cpm, revenue;
    int inPlaySeconds;
    bool force;
    InPlayMediationWinner winner;
  } cases[] = {{2, 0.00003, 20, false, CrossPromo}, {2, 0.00003, 10, false, InPlay},
               {2, 0.00003, 0, false, InPlay},      {2, 0, 20, true, InPlay},
               {0, 0, 20, false, CrossPromo},       {0, 1e-9, 20, false, InPlay}};
  for (auto& [cpm, revenue, inPlaySeconds, force, winner] : cases)
    EXPECT_EQ(InPlayMediationCalculator::ChooseWinner(cpm, 10, revenue, inPlaySeconds, 1, force), winner)
        << cpm << " " << revenue;
}

}  // namespace
}  // namespace Game
