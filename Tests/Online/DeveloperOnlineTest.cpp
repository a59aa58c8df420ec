/*
 * Plays the developer's menus of the whole game against a server on this machine. Connect waits
 * for the lobby and logs in through the publisher's menu, which stays open, so the tests press
 * Back before they use another row. Taking a save or deleting ends the program, and the tests wait
 * for that and restart it. The results are read from the server's accounts or the restarted game.
 */
#include <gmock/gmock.h>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Modules/Backend/SessionService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Tests/Online/Servers.hpp"
#include "Tests/Play/DeveloperSteps.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {
namespace {

struct DeveloperOnlineTest : testing::Test {
  DeveloperOnlineTest() {
    ServerConfig::Instance().Servers = {
        {.Host = server.Address().substr(7), .Scheme = "http", .Environment = BuildEnvironment::Production}};
    // Switched off through the setup function, so that the login doesn't depend on the keyring of
    // the machine.
    player.emplace([](Container& services) { services.Get<Keyring>().IsUsed = false; }, 500, "",
                   Player::Kind::Developer);
  }
  ~DeveloperOnlineTest() override {
    EXPECT_THAT(player->Errors(), testing::IsEmpty());
    ServerConfig::Instance().Servers.clear();
  }

  void PlayUntil(const std::function<bool()>& condition) {
    // Up to 3000 turns, 30 seconds of game time. The pause of a millisecond gives the server,
    // which runs on threads of its own, real time to answer.
    for (int i = 0; i < 3000 && !condition(); ++i)
      player->Wait(0.01f), std::this_thread::sleep_for(std::chrono::milliseconds(1));
    ASSERT_TRUE(condition());
  }
  void Connect() {
    WaitForLobby(*player);
    TapDebugRow(*player, "Build", "Publisher's menu");
    player->Tap("Connect");
    PlayUntil([&] { return player->Services().Get<ISessionService>().IsAvailable(); });
  }
  void SaveAll() {
    TapDebugRow(*player, "Build", "Save all");
    PlayUntil([&] { return SavedObjects() > 0; });
  }
  // The program ends then.
  void Delete(const std::string& what) {
    TapDebugRow(*player, "Build", "Deletes");
    player->ScrollTo(what);
    player->Tap(what);
    PlayUntil([&] { return player->HasQuit(); });
  }
  size_t SavedObjects() {
    // The server's threads change the accounts while the test counts.
    std::scoped_lock guard(game.lock);
    size_t count = 0;
    for (auto& [id, account] : game.accounts) count += account.objects.size();
    return count;
  }
  size_t Accounts() {
    std::scoped_lock guard(game.lock);
    return game.accounts.size();
  }

  // The player is declared last and so ends first, while the server and its data are still there.
  Online::GameServer game;
  TestServer server{[this](httplib::Server& routes) { game.Route(routes); }};
  std::optional<Player> player;
};

TEST_F(DeveloperOnlineTest, AnOlderCopyOfTheSaveGetsBackWhatWasUploaded) {
  // Looked up at each call, since Kill and Restart replace the services and a kept reference would
  // dangle.
  auto progress = [&]() -> auto& { return player->Services().Get<IGeneralProgressService>(); };
  auto coins = [&]() -> auto& {
    return *player->Services().Get<ICurrencyWallet>().TryGet(CurrencyType::SoftCurrency);
  };
  Connect();
  player->Press(Key::Back);
  progress().SetLevelShowNumber(2);
  coins().SetAmount(777);
  SaveAll();
  // Lowered after the upload, so this device holds the older copy and the cloud's level 2 wins.
  progress().SetLevelShowNumber(1);
  coins().SetAmount(5);

  player->Kill();
  Connect();
  player->Tap("Take the better save");
  PlayUntil([&] { return player->HasQuit(); });
  player->Restart();
  WaitForLobby(*player);
  EXPECT_EQ(progress().LevelShowNumber(), 2);
  EXPECT_EQ(coins().Amount(), 777);
}

TEST_F(DeveloperOnlineTest, TheServerForgetsWhatADeveloperDeletes) {
  Connect();
  player->Press(Key::Back);
  SaveAll();
  Delete("Delete progress");
  EXPECT_EQ(SavedObjects(), 0u);
  // Deleting progress empties the account but keeps it; the second deletion removes the account as
  // well.
  EXPECT_EQ(Accounts(), 1u);

  player->Restart();
  Connect();
  player->Press(Key::Back);
  Delete("Delete account");
  EXPECT_EQ(Accounts(), 0u);
}

}  // namespace
}  // namespace Game
